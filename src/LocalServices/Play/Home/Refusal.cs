namespace Vantor.LocalServices;

/// <summary>Reasons why the server refuses a request. The client shows the number; it only has a text for the arena class.</summary>
internal enum Refusal
{
    None = 0,

    /// <summary>What the request names doesn't exist.</summary>
    Unknown = 1,
    NotUnlocked = 2,
    TooMany = 3,
    NoRoom = 4,
    TooExpensive = 5,

    /// <summary>The building is being upgraded, or all builders are busy.</summary>
    Busy = 6,

    /// <summary>The building can't be moved or removed.</summary>
    IsFixed = 7,

    /// <summary>There is no higher level.</summary>
    IsHighest = 8,

    /// <summary>Other buildings must be upgraded or removed first, or the player's level is too low.</summary>
    ConditionsNotMet = 9,

    /// <summary>The player has to wait before doing this again.</summary>
    TooEarly = 10,

    /// <summary>The player's class in the arena is too low.</summary>
    ArenaClass = 12,
}
