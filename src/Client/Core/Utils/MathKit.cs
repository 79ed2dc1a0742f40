namespace Vantor;

/// <summary>Calculations with lines, planes, segments and rectangles.</summary>
public static partial class MathKit
{
    /// <summary>Length up to which a vector counts as having no direction.</summary>
    private const float _minLength = 1e-5f;

    /// <summary>
    /// Finds the point where the line of a ray meets a plane. The point can also lie behind the ray's origin. Returns false if
    /// the line and the plane are parallel.
    /// </summary>
    public static bool RayPlaneIntersection(out Vector3 intersection, Ray ray, Vector3 planeNormal, Vector3 planePoint) =>
        LinePlaneIntersection(out intersection, ray.Origin, ray.Direction, planeNormal, planePoint);

    /// <param name="lineVec">The line's direction, of length 1.</param>
    public static bool LinePlaneIntersection(out Vector3 intersection, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint)
    {
        intersection = Vector3.Zero;
        var slope = Vector3.Dot(lineVec, planeNormal);
        if (slope == 0)
        {
            return false;
        }
        intersection = linePoint + SetVectorLength(lineVec, Vector3.Dot(planePoint - linePoint, planeNormal) / slope);
        return true;
    }

    /// <summary>Returns the vector with a different length. A negative length reverses its direction.</summary>
    public static Vector3 SetVectorLength(Vector3 vector, float length) => Normalize(vector) * length;

    /// <summary>Returns the vector with a length of 1, or zero if it is too short to have a direction.</summary>
    public static Vector3 Normalize(Vector3 vector)
    {
        var length = vector.Length();
        return length > _minLength ? vector / length : Vector3.Zero;
    }

    /// <summary>
    /// Finds up to two points where a segment crosses the edges of a rectangle, and sets a missing point to zero. Returns false if the segment crosses no
    /// edge. For a segment through two corners, both points can be the same corner.
    /// </summary>
    public static bool LineRectIntersection(Vector2 lineBegin, Vector2 lineEnd, Rect rect, out Vector2 point1, out Vector2 point2)
    {
        point1 = Vector2.Zero;
        point2 = Vector2.Zero;
        ReadOnlySpan<Vector2> corners = [rect.Min, new(rect.Max.X, rect.Y), rect.Max, new(rect.X, rect.Max.Y)];
        var isHit = false;
        for (var i = 0; i < 4; i++)
        {
            if (!LineSegmentsIntersection(lineBegin, lineEnd, corners[i], corners[(i + 1) % 4], out var crossing))
            {
                continue;
            }
            if (isHit)
            {
                point2 = crossing;
                continue;
            }
            isHit = true;
            point1 = crossing;
        }
        return isHit;
    }

    /// <summary>Finds the point where the segments p1-p2 and p3-p4 meet, including their ends. Returns false for parallel segments.</summary>
    public static bool LineSegmentsIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4, out Vector2 intersection)
    {
        intersection = Vector2.Zero;
        var first = p2 - p1;
        var second = p4 - p3;
        var between = p3 - p1;
        var area = Cross(first, second);
        if (area == 0)
        {
            return false;
        }
        var alongFirst = Cross(between, second) / area;
        var alongSecond = Cross(between, first) / area;
        if (alongFirst is < 0 or > 1 || alongSecond is < 0 or > 1)
        {
            return false;
        }
        intersection = p1 + (first * alongFirst);
        return true;
    }

    private static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
}
