namespace Vantor.LocalServices;

/// <summary>Why the account service refuses. The game knows the meaning of the first five, the others are for its log.</summary>
internal enum AccountRefusal
{
    HasNoAgreements = 201,
    HasAgreed = 202,

    /// <summary>The access key isn't good, or no more.</summary>
    KeyInvalid = 910,
    Banned = 911,
    PassportIsTaken = 12204,

    HasNoAccount = 12101,
    PassportInvalid = 12102,
    HasOtherPassport = 12103,
    Nonsense = 12104,
}
