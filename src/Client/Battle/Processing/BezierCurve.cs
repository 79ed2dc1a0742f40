namespace Vantor.Battle.Processing;

/// <summary>Calculates curves between two points. Longer curves rise higher.</summary>
public static class BezierCurve
{
    /// <summary>Returns a control point for a curve between two points.</summary>
    /// <param name="bend">
    /// Offset of the control point from the start: x towards the end, y upwards, z to the left. 1 is the distance from start to end.
    /// </param>
    public static Vector3 CtrlPointHelp(Vector3 begin, Vector3 end, Vector3 bend)
    {
        var length = Vector3.Distance(begin, end);
        return begin + (Vector3.Transform(new Vector3(-bend.Z, bend.Y, bend.X), Rotations.Look(end - begin, Vector3.UnitY)) * length);
    }

    /// <summary>Returns the points that divide a curve into parts, including its start and end.</summary>
    /// <param name="first">The control point for the first half.</param>
    /// <param name="second">The control point for the second half.</param>
    public static Vector3[] GetBezierPath(Vector3 begin, Vector3 first, Vector3 second, Vector3 end, int parts)
    {
        parts = Math.Max(parts, 0);
        var points = new Vector3[parts + 1];
        for (var i = 0; i < parts; i++)
        {
            points[i] = CubicBezier(begin, first, second, end, i / (float)parts);
        }
        points[parts] = end;
        return points;
    }

    private static Vector3 CubicBezier(Vector3 begin, Vector3 first, Vector3 second, Vector3 end, float t)
    {
        var u = 1 - t;
        return (u * u * u * begin) + (3 * u * u * t * first) + (3 * u * t * t * second) + (t * t * t * end);
    }
}
