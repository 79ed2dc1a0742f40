namespace Vantor;

/// <summary>Three whole numbers: a <see cref="Vector2Long"/> with a third one.</summary>
public record struct Vector3Long(long x, long y, long z)
{
    public static explicit operator Vector3Long(Vector2Long v) => new(v.x, v.y, 0);
}
