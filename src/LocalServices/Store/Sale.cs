namespace Vantor.LocalServices;

/// <summary>What becomes of an order.</summary>
internal enum Sale
{
    /// <summary>The player has his goods, or gets them at his next login.</summary>
    Kept,

    /// <summary>It could still be lost: ask again.</summary>
    Waits,

    /// <summary>He has had as many of these as there are.</summary>
    Refused,
}
