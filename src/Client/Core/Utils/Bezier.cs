namespace Vantor;

/// <summary>
/// A curve that is defined by objects. It is either an open curve that the first four objects control, or a closed loop through
/// all of them. This object can move along a loop.
/// </summary>
public sealed partial class Bezier : Component
{
    public Transform[] points = [];

    /// <summary>Length of the tangents at the points of the loop.</summary>
    public float tangentLengths = 5;

    /// <summary>Speed of this object along the loop, in units per second.</summary>
    public float speed = 1;

    /// <summary>Position of this object on the loop. Whole numbers are the points.</summary>
    public float time;

    public static Vector3 CubicBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var c = Math.Clamp(t, 0, 1);
        var u = 1 - c;
        return (u * u * u * p0) + (3 * u * u * c * p1) + (3 * u * c * c * p2) + (c * c * c * p3);
    }

    /// <summary>Returns the open curve as points, divided into the given number of steps.</summary>
    public Vector3[] GetOpenPts(int count) => Sample(points[0].Position, points[1].Position, points[2].Position, points[3].Position, count);

    /// <summary>Returns a rising curve from the first to the fourth point. It ignores the second and third point.</summary>
    public Vector3[] TestGetOpenPts(int count)
    {
        var from = points[0].Position;
        var to = points[3].Position;
        var size = Vector3.Abs(from - to);
        var rise = new Vector3(0, 0.3f * size.Y, 0);
        return Sample(from, from + rise + new Vector3(0.9f * size.X, 0, 0), from + rise + new Vector3(0.4f * size.X, 0, 0), to, count);
    }

    /// <summary>Returns the point at a position on the loop; see <see cref="time"/>.</summary>
    public Vector3 Plot(float t)
    {
        var segment = (int)t;
        var (leaving, arriving) = GetControlPoints(segment);
        return CubicBezier(GetPoint(segment), leaving, arriving, GetPoint(segment + 1), t - segment);
    }

    /// <summary>Moves this object along the loop for one frame, facing forward. It moves by one segment at most.</summary>
    public void Move()
    {
        const float enough = 0.0001f;
        const float ahead = 0.001f;
        var step = speed * Time.Delta;
        var low = time;
        var high = time + 1;
        while (high - low > enough)
        {
            var middle = (low + high) / 2;
            if (Vector3.DistanceSquared(Plot(middle), Transform.Position) > step * step)
            {
                high = middle;
            }
            else
            {
                low = middle;
            }
        }
        time = (low + high) / 2;
        Transform.Position = Plot(time);
        Transform.LookAt(Plot(time + ahead));
    }

    private static Vector3[] Sample(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, int count)
    {
        var path = new Vector3[count + 1];
        for (var i = 0; i < count; i++)
        {
            path[i] = CubicBezier(p0, p1, p2, p3, (float)i / count);
            Log.Info($"vec:{i} : {path[i] * 1000}");
        }
        path[count] = p3;
        return path;
    }

    /// <summary>Returns the control points of a segment, which lie on the tangents at its two ends.</summary>
    private (Vector3 Leaving, Vector3 Arriving) GetControlPoints(int segment)
    {
        var (before, from, to, after) = (GetPoint(segment - 1), GetPoint(segment), GetPoint(segment + 1), GetPoint(segment + 2));
        var leaving = MathKit.Normalize(MathKit.Normalize(to - from) - MathKit.Normalize(before - from));
        var arriving = MathKit.Normalize(MathKit.Normalize(after - to) - MathKit.Normalize(from - to));
        return (from + (leaving * tangentLengths), to - (arriving * tangentLengths));
    }

    private Vector3 GetPoint(int index) => points[(index + points.Length) % points.Length].Position;
}
