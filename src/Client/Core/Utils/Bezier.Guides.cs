using Vantor.DevTools;

namespace Vantor;

/// <summary>What a designer sees of the curve while he moves its points.</summary>
public sealed partial class Bezier
{
    private const int _steps = 100;

    /// <summary>Which curve the points describe.</summary>
    public E_Mode mode;

    public enum E_Mode
    {
        /// <summary>From the first point to the fourth, drawn over one unit: the two between give it its shape.</summary>
        Open = 0,

        /// <summary>Through all points and back to the first.</summary>
        Close = 1,

        /// <summary>From the first point to the fourth; the two between are put where it rises by itself.</summary>
        Test = 2,
    }

    /// <summary>Draws the curve of the mode, for so many seconds, and how the points of a loop pull at it. Open and Test move points.</summary>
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
                var (leaving, arriving) = Handles(i);
                DebugLine.Draw(At(i), leaving, Color.Red, seconds);
                DebugLine.Draw(arriving, At(i + 1), Color.Green, seconds);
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
            Raise();
        }
        var (from, first, second, to) = (points[0].Position, points[1].Position, points[2].Position, points[3].Position);
        for (var i = 0f; i < _steps; i++)
        {
            DebugLine.Draw(CubicBezier(from, first, second, to, i / _steps), CubicBezier(from, first, second, to, (i + 1) / _steps), Color.White, seconds);
        }
    }

    /// <summary>Two fifths and nine tenths of the way, and three tenths of it above the line between the ends.</summary>
    private void Raise()
    {
        var (from, to) = (points[0].Position, points[3].Position);
        var way = to - from;
        var right = MathKit.Normalize(Vector3.Cross(Vector3.UnitY, way));
        var rise = MathKit.Normalize(Vector3.Cross(way, right)) * (0.3f * way.Length());
        points[1].Position = from + (0.4f * way) + rise;
        points[2].Position = from + (0.9f * way) + rise;
    }
}
