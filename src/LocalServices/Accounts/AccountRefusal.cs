namespace Vantor.LocalServices;

/// <summary>Reasons why the account services refuse a request. The game only distinguishes the first five.</summary>
internal enum AccountRefusal
{
    /// <summary>There are no agreements to sign.</summary>
    HasNoAgreements = 201,

    /// <summary>The player has already signed all agreements.</summary>
    HasAgreed = 202,

    /// <summary>The access key or web token is unknown or has expired.</summary>
    KeyInvalid = 910,
    Banned = 911,

    /// <summary>The passport, a name with which the player signs in on several devices, is linked to another account.</summary>
    PassportIsTaken = 12204,

    HasNoAccount = 12101,
    PassportInvalid = 12102,

    /// <summary>Another passport is linked to the account.</summary>
    HasOtherPassport = 12103,

    /// <summary>A field of the request is missing or wrong.</summary>
    InvalidRequest = 12104,
}
