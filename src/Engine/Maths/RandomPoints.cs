namespace Vantor.Engine;

/// <summary>Points without a pattern. For numbers there is <see cref="Random.Shared"/>; battles have their own, seeded source.</summary>
public static class RandomPoints
{
    /// <summary>On a ball of radius 1: any direction.</summary>
    public static Vector3 OnSphere()
    {
        var y = (Random.Shared.NextSingle() * 2) - 1;
        var (z, x) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        var reach = MathF.Sqrt(1 - (y * y));
        return new Vector3(x * reach, y, z * reach);
    }

    public static Vector3 InSphere() => OnSphere() * MathF.Cbrt(Random.Shared.NextSingle());

    public static Vector2 InCircle()
    {
        var (y, x) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        return new Vector2(x, y) * MathF.Sqrt(Random.Shared.NextSingle());
    }

    /// <summary>In a box of size 1 around the origin.</summary>
    public static Vector3 InBox() =>
        new(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f);
}
