namespace Vantor.LocalServices;

/// <summary>Why something can't be done to a base. The client shows the number; it has a text of its own for the arena class.</summary>
internal enum Refusal
{
    None = 0,
    Unknown = 1,
    NotUnlocked = 2,
    TooMany = 3,
    NoRoom = 4,
    TooExpensive = 5,
    Busy = 6,
    StaysWhereItIs = 7,
    IsHighest = 8,
    OthersComeFirst = 9,
    TooEarly = 10,
    ArenaClass = 12,
}
