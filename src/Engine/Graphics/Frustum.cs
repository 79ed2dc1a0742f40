namespace Vantor.Engine;

/// <summary>The part of the world that a camera can see: the space between six planes.</summary>
internal readonly struct Frustum
{
    // The planes. The first three numbers are the normal, which points to the visible side; the fourth is the offset.
    private readonly Vector4 _left;
    private readonly Vector4 _right;
    private readonly Vector4 _bottom;
    private readonly Vector4 _top;
    private readonly Vector4 _near;
    private readonly Vector4 _far;

    public Frustum(in Matrix4x4 worldToClip)
    {
        var m = Matrix4x4.Transpose(worldToClip);
        var (x, y, z, w) = (Row(m, 0), Row(m, 1), Row(m, 2), Row(m, 3));
        (_left, _right, _bottom, _top, _near, _far) = (w + x, w - x, w + y, w - y, z, w - z);
    }

    /// <summary>Whether any part of a box may be visible.</summary>
    public bool Sees(in Bounds bounds)
    {
        var (center, half) = (bounds.Center, bounds.Size / 2);
        return IsInFront(_left, center, half) && IsInFront(_right, center, half) && IsInFront(_bottom, center, half) &&
            IsInFront(_top, center, half) && IsInFront(_near, center, half) && IsInFront(_far, center, half);
    }

    /// <summary>Whether any part of a box is on the visible side of a plane. <paramref name="half"/> is half the size of the box.</summary>
    private static bool IsInFront(Vector4 plane, Vector3 center, Vector3 half)
    {
        var normal = plane.AsVector3();
        return Vector3.Dot(normal, center) + plane.W + Vector3.Dot(Vector3.Abs(normal), half) >= 0;
    }

    private static Vector4 Row(in Matrix4x4 m, int row) => new(m[row, 0], m[row, 1], m[row, 2], m[row, 3]);
}
