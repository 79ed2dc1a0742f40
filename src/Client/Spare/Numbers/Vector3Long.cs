namespace Vantor;

/// <summary>A vector of three 64-bit integers, like <see cref="Vector2Long"/>.</summary>
public record struct Vector3Long(long x, long y, long z)
{
    public static explicit operator Vector3Long(Vector2Long v) => new(v.x, v.y, 0);
}
