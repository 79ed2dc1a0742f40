namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>How a unit's speed changes along a part of its path.</summary>
public enum ESpeedFlag
{
    Uniform = 0,
    Accelerate = 1,
    Decelerate = 2,
}
