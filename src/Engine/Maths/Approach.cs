namespace Vantor.Engine;

/// <summary>Moves values smoothly towards a target, and wraps values into a range.</summary>
public static class Approach
{
    /// <summary>
    /// Returns the next value on the way to a target, as if pulled by a damped spring. More than half of the way is done
    /// after <paramref name="time"/> seconds, nearly all of it after three times as long. The caller stores the velocity between the calls.
    /// </summary>
    /// <param name="delta">Seconds since the last call.</param>
    public static float Smoothly(float from, float to, ref float velocity, float time, float delta)
    {
        var speed = new Vector3(velocity, 0, 0);
        var result = Smoothly(new Vector3(from, 0, 0), new Vector3(to, 0, 0), ref speed, time, delta).X;
        velocity = speed.X;
        return result;
    }

    /// <inheritdoc cref="Smoothly(float, float, ref float, float, float)"/>
    public static Vector3 Smoothly(Vector3 from, Vector3 to, ref Vector3 velocity, float time, float delta)
    {
        if (delta <= 0)
        {
            return from;
        }
        var strength = 2 / MathF.Max(time, 0.0001f);
        var x = strength * delta;
        var fading = 1 / (1 + x + (0.48f * x * x) + (0.235f * x * x * x)); // about e to the power of -x, but faster to calculate
        var offset = from - to;
        var change = (velocity + (offset * strength)) * delta;
        var result = to + ((offset + change) * fading);
        velocity = (velocity - (change * strength)) * fading;
        if (Vector3.Dot(to - from, result - to) > 0)
        {
            (result, velocity) = (to, Vector3.Zero); // prevents overshooting
        }
        return result;
    }

    /// <summary>Wraps a value into the range from 0 up to a length.</summary>
    public static float Wrap(float value, float length) => value - (MathF.Floor(value / length) * length);
}
