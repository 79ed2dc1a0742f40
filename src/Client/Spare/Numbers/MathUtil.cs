namespace Vantor;

/// <summary>Helper methods for numbers and rectangles.</summary>
public static partial class MathUtil
{
    /// <summary>Limits a value to a range. Unlike <see cref="Math.Clamp(long, long, long)"/>, throws no exception if the limits are in the wrong order.</summary>
    public static long ClampLong(long _value, long _min, long _max) => _value <= _min ? _min : Math.Min(_value, _max);

    /// <summary>Whether two numbers are equal. This is practically the same as ==: even the smallest rounding error makes a difference.</summary>
    public static bool IsEqual(float a, float b) => a >= b - float.Epsilon && a <= b + float.Epsilon;

    public static bool IsZero(float f) => IsEqual(f, 0);

    /// <summary>Whether the two points are opposite corners of a rectangle with an area.</summary>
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
