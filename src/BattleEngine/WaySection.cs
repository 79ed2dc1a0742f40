namespace Vantor.BattleEngine;

/// <summary>A straight section of a unit's way. Positions are in thousandths of a world unit.</summary>
internal struct WaySection
{
    public int FromX;
    public int FromY;
    public int ToX;
    public int ToY;
    /// <summary>Duration in milliseconds; 0 while the unit stands still.</summary>
    public int Time;
    /// <summary>Milliseconds since the unit began this section.</summary>
    public int TimePassed;
    /// <summary>Whether the unit jumps. A jump can't be interrupted.</summary>
    public bool IsJump;
}
