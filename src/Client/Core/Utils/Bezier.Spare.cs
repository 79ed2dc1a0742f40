using Vantor.DevTools;

namespace Vantor;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Bezier
{
    private const int _linesPerSegment = 100;

    /// <summary>The kind of curve that the points define.</summary>
    public E_Mode mode;

    /// <summary>Length of the tangents at the points of the loop.</summary>
    public float tangentLengths = 5;

    /// <summary>Speed of this object along the loop, in units per second.</summary>
    public float speed = 1;

    /// <summary>Position of this object on the loop: 0 at the first point, 1 at the second, 1.5 halfway to the third.</summary>
    public float time;

    public enum E_Mode
    {
        /// <summary>A curve from the first to the fourth point. The second and third point control its shape.</summary>
        Open = 0,

        /// <summary>A closed loop through all points.</summary>
        Close = 1,

        /// <summary>A curve from the first to the fourth point, above the line between them.</summary>
        Test = 2,
    }

    /// <summary>
    /// Draws the curve for the given number of seconds. In the mode Open, first moves its ends to (0, 0, 0) and (1, 0, 0). In the mode Test,
    /// first places the second and third point.
    /// </summary>
    public void DrawGuides(float seconds)
    {
        if (mode == E_Mode.Close)
        {
            for (var i = 0; points.Length > 2 && i < points.Length * _linesPerSegment; i++)
            {
                DebugLine.Draw(Plot((float)i / _linesPerSegment), Plot((i + 1f) / _linesPerSegment), Color.White, seconds);
            }
            for (var i = 0; points.Length > 2 && i < points.Length; i++)
            {
                var (leaving, arriving) = GetControlPoints(i);
                DebugLine.Draw(GetPoint(i), leaving, Color.Red, seconds);
                DebugLine.Draw(arriving, GetPoint(i + 1), Color.Green, seconds);
            }
            return;
        }
        if (points.Length <= 3)
        {
            return;
        }
        if (mode == E_Mode.Open)
        {
            (points[0].Position, points[3].Position) = (default, Vector3.UnitX);
        }
        else
        {
            PlaceMiddlePoints();
        }
        var (p0, p1, p2, p3) = (points[0].Position, points[1].Position, points[2].Position, points[3].Position);
        for (var i = 0f; i < _linesPerSegment; i++)
        {
            DebugLine.Draw(CubicBezier(p0, p1, p2, p3, i / _linesPerSegment), CubicBezier(p0, p1, p2, p3, (i + 1) / _linesPerSegment), Color.White, seconds);
        }
    }

    /// <summary>Places the second and third point above the line between the ends.</summary>
    private void PlaceMiddlePoints()
    {
        var (from, to) = (points[0].Position, points[3].Position);
        var line = to - from;
        var right = MathKit.Normalize(Vector3.Cross(Vector3.UnitY, line));
        var rise = MathKit.Normalize(Vector3.Cross(line, right)) * (0.3f * line.Length());
        points[1].Position = from + (0.4f * line) + rise;
        points[2].Position = from + (0.9f * line) + rise;
    }

    /// <summary>
    /// Returns points on a curve that depends only on the first and fourth point. It isn't the curve that <see cref="DrawGuides"/> draws in the mode Test.
    /// </summary>
    /// <param name="count">Number of steps into which the curve is divided.</param>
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
        const float precision = 0.0001f;
        const float lookAhead = 0.001f;
        var step = speed * Time.Delta;
        var low = time;
        var high = time + 1;
        // Finds the object's next position, at the distance of one step from the present one. To find it, halves the range that contains it.
        while (high - low > precision)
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
        Transform.LookAt(Plot(time + lookAhead));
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
