namespace Vantor.LocalServices;

/// <summary>Reasons why the server refuses a request. The client has texts for a few of them, and usually shows the number of the others.</summary>
internal enum Refusal
{
    None = 0,

    /// <summary>No precise reason. For example, a building doesn't exist, or a reward was already claimed.</summary>
    Unspecified = 1,
    NotUnlocked = 2,
    TooMany = 3,
    NoRoom = 4,
    TooExpensive = 5,

    /// <summary>The building is being upgraded, or all builders are busy. For layouts: any building is being upgraded.</summary>
    Busy = 6,

    /// <summary>The building can't be moved or removed.</summary>
    IsFixed = 7,

    /// <summary>There is no higher level.</summary>
    IsHighest = 8,

    /// <summary>
    /// Other buildings must be upgraded or removed first, or the player's level is too low. Also if this kind of building can't be upgraded in the
    /// requested way.
    /// </summary>
    ConditionsNotMet = 9,
    TooEarly = 10,

    /// <summary>The player doesn't have this look of the core yet. It requires a higher arena tier.</summary>
    ArenaTierTooLow = 12,
}
