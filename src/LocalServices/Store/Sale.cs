namespace Vantor.LocalServices;

/// <summary>Results of an order.</summary>
internal enum Sale
{
    /// <summary>The purchase is saved. The player gets it now, or at the next login.</summary>
    Kept,

    /// <summary>The purchase isn't saved yet, so the order has to be repeated.</summary>
    Waits,

    /// <summary>The player has already bought as many as allowed.</summary>
    Refused,
}
