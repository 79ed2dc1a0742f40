namespace Vantor.Engine;

/// <summary>Creates and converts rotations. The world is left-handed. Angles are in degrees; roll is applied first, then pitch, then yaw.</summary>
public static class Rotations
{
    private const float _degreesPerRadian = 180 / MathF.PI;

    /// <summary>Returns the rotation for a pitch (x), yaw (y) and roll (z) in degrees.</summary>
    public static Quaternion FromEuler(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y / _degreesPerRadian, angles.X / _degreesPerRadian, angles.Z / _degreesPerRadian);

    /// <summary>Returns the rotation for angles in degrees.</summary>
    public static Quaternion FromEuler(float pitch, float yaw, float roll) => FromEuler(new Vector3(pitch, yaw, roll));

    /// <summary>Returns pitch, yaw and roll, each from 0 up to 360.</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        var pitch = MathF.Asin(Math.Clamp(-forward.Y, -1, 1));
        if (MathF.Abs(forward.Y) > 0.99999f)
        {
            // When looking straight up or down, yaw and roll turn around the same axis, so the whole angle is returned as yaw.
            var right = Vector3.Transform(Vector3.UnitX, rotation);
            return ToDegrees(pitch, MathF.Atan2(-right.Z, right.X), 0);
        }
        var yaw = MathF.Atan2(forward.X, forward.Z);
        var remaining = Quaternion.Inverse(Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0)) * rotation;
        return ToDegrees(pitch, yaw, 2 * MathF.Atan2(remaining.Z, remaining.W));
    }

    /// <summary>Returns the rotation by an angle about an axis of any length.</summary>
    public static Quaternion AngleAxis(float degrees, Vector3 axis) =>
        axis.LengthSquared() < 1e-10f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees / _degreesPerRadian);

    /// <summary>
    /// Returns the rotation that turns +z to a direction, and +y as close to <paramref name="up"/> as possible. Returns the
    /// identity if the direction has no length.
    /// </summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        if (forward.LengthSquared() < 1e-10f)
        {
            return Quaternion.Identity;
        }
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-10f)
        {
            return FromTo(Vector3.UnitZ, z);
        }
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        var matrix = new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(matrix));
    }

    /// <summary>Returns the shortest rotation from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        var dot = Vector3.Dot(from, to);
        if (dot < -0.99999f)
        {
            var axis = MathF.Abs(from.X) < 0.9f ? Vector3.Cross(from, Vector3.UnitX) : Vector3.Cross(from, Vector3.UnitY);
            return AngleAxis(180, axis);
        }
        var cross = Vector3.Cross(from, to);
        return Quaternion.Normalize(new Quaternion(cross, 1 + dot));
    }

    private static Vector3 ToDegrees(float pitch, float yaw, float roll) => new(ToDegrees(pitch), ToDegrees(yaw), ToDegrees(roll));

    private static float ToDegrees(float radians)
    {
        var degrees = radians * _degreesPerRadian % 360;
        return degrees < -1e-4f ? degrees + 360 : Math.Max(degrees, 0);
    }
}
