namespace Vantor;

/// <summary>A curve whose shape depends on the positions of four objects.</summary>
public sealed partial class Bezier : Component
{
    /// <summary>The objects that define the curve: its start, two control points, and its end. Only closed curves use further objects.</summary>
    public Transform[] points = [];

    public static Vector3 CubicBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var c = Math.Clamp(t, 0, 1);
        var u = 1 - c;
        return (u * u * u * p0) + (3 * u * u * c * p1) + (3 * u * c * c * p2) + (c * c * c * p3);
    }

    /// <summary>Returns the open curve as points, divided into the given number of steps.</summary>
    public Vector3[] GetOpenPts(int count) => Sample(points[0].Position, points[1].Position, points[2].Position, points[3].Position, count);

    private static Vector3[] Sample(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, int count)
    {
        var path = new Vector3[count + 1];
        for (var i = 0; i < count; i++)
        {
            path[i] = CubicBezier(p0, p1, p2, p3, (float)i / count);
            Log.Info($"vec:{i} : {path[i] * 1000}"); // in thousandths of a unit
        }
        path[count] = p3;
        return path;
    }
}
