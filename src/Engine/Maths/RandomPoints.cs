namespace Vantor.Engine;

/// <summary>Returns random points. For random numbers, use <see cref="Random.Shared"/>.</summary>
public static class RandomPoints
{
    /// <summary>Returns a random point on a sphere of radius 1.</summary>
    public static Vector3 OnSphere()
    {
        var y = (Random.Shared.NextSingle() * 2) - 1;
        var (z, x) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        var radius = MathF.Sqrt(1 - (y * y));
        return new Vector3(x * radius, y, z * radius);
    }

    /// <summary>Returns a random point inside a sphere of radius 1.</summary>
    public static Vector3 InSphere() => OnSphere() * MathF.Cbrt(Random.Shared.NextSingle());

    /// <summary>Returns a random point inside a circle of radius 1.</summary>
    public static Vector2 InCircle()
    {
        var (y, x) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        return new Vector2(x, y) * MathF.Sqrt(Random.Shared.NextSingle());
    }

    /// <summary>Returns a random point in a box of size 1 around the origin.</summary>
    public static Vector3 InBox() =>
        new(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f);
}
