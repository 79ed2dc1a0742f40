namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>How fast a unit goes along a part of its path.</summary>
public enum ESpeedFlag
{
    Uniform = 0,
    Accelerate = 1,
    Decelerate = 2,
}
