namespace Vantor.Game.WorldMap.StateMachine;

/// <summary>A straight part of a path.</summary>
/// <param name="costTime">Duration in seconds. This and the following values are set when the length of the whole path is known.</param>
/// <param name="flag">How the speed changes along the segment.</param>
/// <param name="beginVelocity">Speed at the start. Speeds are in scene units per second.</param>
public readonly record struct PathSegment(
    Vector3 begin, Vector3 end, float length, float costTime = 0, ESpeedFlag flag = ESpeedFlag.Decelerate, float beginVelocity = 0, float endVelocity = 0)
{
    /// <summary>Returns the fraction of the segment, from 0 to 1, that is covered after this many seconds.</summary>
    public float GetFraction(float time)
    {
        if (length == 0)
        {
            return 1;
        }
        var acceleration = (endVelocity - beginVelocity) / costTime;
        var fraction = flag switch
        {
            ESpeedFlag.Uniform => time / costTime,
            ESpeedFlag.Accelerate or ESpeedFlag.Decelerate => ((beginVelocity * time) + (time * time * acceleration * 0.5f)) / length,
            _ => 0,
        };
        return Math.Clamp(fraction, 0, 1);
    }
}
