namespace Vantor.Battle.Processing;

/// <summary>Curves from one point to another. Their bends are given as shares of the way, so that long ones rise higher.</summary>
public static class BezierCurve
{
    /// <param name="bend">X along the way, y upwards, z to its left, in lengths of the way.</param>
    public static Vector3 CtrlPointHelp(Vector3 begin, Vector3 end, Vector3 bend)
    {
        var length = Vector3.Distance(begin, end);
        return begin + (Vector3.Transform(new Vector3(-bend.Z, bend.Y, bend.X), Rotations.Look(end - begin, Vector3.UnitY)) * length);
    }

    /// <returns>One point more than there are parts; the last one is the end.</returns>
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
