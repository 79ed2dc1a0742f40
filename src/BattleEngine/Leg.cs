namespace Vantor.BattleEngine;

/// <summary>A straight piece of a unit's way.</summary>
internal struct Leg
{
    public int FromX;
    public int FromY;
    public int ToX;
    public int ToY;
    /// <summary>Milliseconds. 0: the unit stands.</summary>
    public int Time;
    public int Passed;
    /// <summary>Over a gap: it can't be broken off.</summary>
    public bool IsJump;
}
