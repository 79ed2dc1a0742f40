namespace Vantor.LocalServices;

/// <summary>Results of an order.</summary>
internal enum OrderResult
{
    /// <summary>The purchase is saved. The player gets it now, or at the next login.</summary>
    Saved,

    /// <summary>The purchase isn't saved yet, so the order has to be repeated.</summary>
    NotSavedYet,

    /// <summary>The player can't buy this product now, for example because of a daily limit.</summary>
    Refused,
}
