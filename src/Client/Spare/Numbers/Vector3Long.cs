namespace Vantor;

/// <summary>Three whole numbers of 64 bits.</summary>
public record struct Vector3Long(long x, long y, long z)
{
    public static explicit operator Vector3Long(Vector2Long v) => new(v.x, v.y, 0);
}
