namespace Vantor.Engine;

/// <summary>A box whose sides are parallel to the axes.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static Bounds At(Vector3 center, Vector3 size) => new(center - (size / 2), center + (size / 2));

    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    /// <summary>Returns the smallest box that contains all points.</summary>
    public static Bounds Of(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
        {
            return default;
        }
        var (min, max) = (points[0], points[0]);
        foreach (var point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return new Bounds(min, max);
    }

    /// <summary>Returns the smallest box that contains both boxes.</summary>
    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    public bool Overlaps(Bounds other)
    {
        var (low, high) = (Vector3.Max(Min, other.Min), Vector3.Min(Max, other.Max));
        return Vector3.Min(low, high) == low;
    }

    /// <summary>Returns the box that encloses this box after a transformation.</summary>
    public Bounds Transformed(in Matrix4x4 matrix)
    {
        var half = Size / 2;
        var reach = Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13) * half.X) +
            Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23) * half.Y) +
            Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33) * half.Z);
        var center = Vector3.Transform(Center, matrix);
        return new Bounds(center - reach, center + reach);
    }
}
