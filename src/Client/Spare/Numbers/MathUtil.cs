namespace Vantor;

/// <summary>Numbers and rectangles.</summary>
public static partial class MathUtil
{
    /// <summary>With limits in the wrong order, the upper one wins over all that lies above the lower.</summary>
    public static long ClampLong(long _value, long _min, long _max) => _value <= _min ? _min : Math.Min(_value, _max);

    public static bool IsEqual(float a, float b) => a >= b - float.Epsilon && a <= b + float.Epsilon;

    public static bool IsZero(float f) => IsEqual(f, 0);

    /// <summary>The points are corners of a rectangle that has an area.</summary>
    public static bool CanRect(Vector2 p1, Vector2 p2) => p1.X != p2.X && p1.Y != p2.Y;

    public static Rect GetRectByTwoPoint(Vector2 p1, Vector2 p2)
    {
        var low = Vector2.Min(p1, p2);
        var size = Vector2.Abs(p1 - p2);
        return new Rect(low.X, low.Y, size.X, size.Y);
    }

    public static Rect GetRectByCenter(float centerX, float centerY, float width, float height) =>
        new(centerX - (width * 0.5f), centerY - (height * 0.5f), width, height);
}
