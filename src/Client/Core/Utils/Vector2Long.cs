namespace Vantor;

/// <summary>A pair of whole numbers, such as the current and the full health of a unit.</summary>
public partial record struct Vector2Long(long x, long y)
{
    public static readonly Vector2Long one = new(1, 1);

    public override readonly int GetHashCode() => x.GetHashCode() ^ (y.GetHashCode() << 2);

    public override readonly string ToString() => $"({x}, {y})";
}
