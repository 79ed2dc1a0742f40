namespace Vantor.Engine;

/// <summary>Ways for a value to come nearer to another one, frame by frame, and numbers that go round.</summary>
public static class Approach
{
    /// <summary>At most this far, and never past the target.</summary>
    public static float Towards(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + (MathF.Sign(to - from) * step);

    public static Vector3 Towards(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        var length = way.Length();
        return length <= step || length == 0 ? to : from + (way / length * step);
    }

    /// <summary>As if drawn by a damped spring. It takes about the given time; the caller keeps the velocity.</summary>
    public static float Smoothly(float from, float to, ref float velocity, float time, float delta, float maxSpeed = float.PositiveInfinity)
    {
        var speed = new Vector3(velocity, 0, 0);
        var result = Smoothly(new Vector3(from, 0, 0), new Vector3(to, 0, 0), ref speed, time, delta, maxSpeed).X;
        velocity = speed.X;
        return result;
    }

    public static Vector3 Smoothly(Vector3 from, Vector3 to, ref Vector3 velocity, float time, float delta, float maxSpeed = float.PositiveInfinity)
    {
        if (delta <= 0)
        {
            return from;
        }
        var strength = 2 / MathF.Max(time, 0.0001f);
        var x = strength * delta;
        var fading = 1 / (1 + x + (0.48f * x * x) + (0.235f * x * x * x));
        var way = from - to;
        var longest = maxSpeed * time;
        if (way.Length() > longest)
        {
            way = Vector3.Normalize(way) * longest;
        }
        var change = (velocity + (way * strength)) * delta;
        var result = from - way + ((way + change) * fading);
        velocity = (velocity - (change * strength)) * fading;
        if (Vector3.Dot(to - from, result - to) > 0)
        {
            (result, velocity) = (to, Vector3.Zero); // it would swing past
        }
        return result;
    }

    /// <summary>From one angle to another the short way round, -180 to 180 degrees.</summary>
    public static float Turn(float from, float to)
    {
        var turn = Round(to - from, 360);
        return turn > 180 ? turn - 360 : turn;
    }

    /// <summary>The value within 0 and a length, beginning again at every end.</summary>
    public static float Round(float value, float length) => value - (MathF.Floor(value / length) * length);

    /// <summary>The value between 0 and a length, there and back.</summary>
    public static float BackAndForth(float value, float length) => length - MathF.Abs(Round(value, length * 2) - length);

    /// <summary>The angle between two directions, 0 to 180 degrees.</summary>
    public static float Angle(Vector3 from, Vector3 to)
    {
        var lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / lengths, -1, 1)) * 180 / MathF.PI;
    }

    /// <summary>The same, negative when the turn around the axis goes the other way.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Vector3.Dot(axis, Vector3.Cross(from, to)) < 0 ? -Angle(from, to) : Angle(from, to);
}
