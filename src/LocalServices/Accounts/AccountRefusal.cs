namespace Vantor.LocalServices;

/// <summary>Reasons why the account service refuses a request. The game handles the first five; it only logs the others.</summary>
internal enum AccountRefusal
{
    HasNoAgreements = 201,
    HasAgreed = 202,

    /// <summary>The access key is unknown or has expired.</summary>
    KeyInvalid = 910,
    Banned = 911,
    PassportIsTaken = 12204,

    HasNoAccount = 12101,
    PassportInvalid = 12102,
    HasOtherPassport = 12103,
    InvalidRequest = 12104,
}
