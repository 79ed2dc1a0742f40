namespace Vantor.LocalServices;

/// <summary>Reasons why something can't be done to an island. The client shows the number; it only has a text for the arena class.</summary>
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
