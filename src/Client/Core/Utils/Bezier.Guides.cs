using Vantor.DevTools;

namespace Vantor;

/// <summary>Guide lines that show the curve to a designer who moves its points.</summary>
public sealed partial class Bezier
{
    private const int _steps = 100;

    /// <summary>The kind of curve that the points define.</summary>
    public E_Mode mode;

    public enum E_Mode
    {
        /// <summary>
        /// A curve from the first to the fourth point, drawn with a length of one unit. The second and third point control its shape.
        /// </summary>
        Open = 0,

        /// <summary>A closed loop through all points.</summary>
        Close = 1,

        /// <summary>A rising curve from the first to the fourth point. The second and third point are placed automatically.</summary>
        Test = 2,
    }

    /// <summary>Draws the curve for the given number of seconds, and the tangents of a loop. The modes Open and Test move points.</summary>
    public void DrawGuides(float seconds)
    {
        if (mode == E_Mode.Close)
        {
            for (var i = 0; points.Length > 2 && i < points.Length * _steps; i++)
            {
                DebugLine.Draw(Plot((float)i / _steps), Plot((i + 1f) / _steps), Color.White, seconds);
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
        var (from, first, second, to) = (points[0].Position, points[1].Position, points[2].Position, points[3].Position);
        for (var i = 0f; i < _steps; i++)
        {
            DebugLine.Draw(CubicBezier(from, first, second, to, i / _steps), CubicBezier(from, first, second, to, (i + 1) / _steps), Color.White, seconds);
        }
    }

    /// <summary>Places the second and third point at 40% and 90% of the line between the ends, and raises them by 30% of its length.</summary>
    private void PlaceMiddlePoints()
    {
        var (from, to) = (points[0].Position, points[3].Position);
        var line = to - from;
        var right = MathKit.Normalize(Vector3.Cross(Vector3.UnitY, line));
        var rise = MathKit.Normalize(Vector3.Cross(line, right)) * (0.3f * line.Length());
        points[1].Position = from + (0.4f * line) + rise;
        points[2].Position = from + (0.9f * line) + rise;
    }
}
