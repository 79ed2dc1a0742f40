namespace Vantor.Engine;

/// <summary>
/// Interpolates between two values of a type. The fraction t may be less than 0 or more than 1. Types without values in between,
/// such as texts, change at the end.
/// </summary>
internal static class Blend<T>
{
    public static readonly Func<T, T, float, T> Between = (Func<T, T, float, T>)FindFunction();

    /// <summary>Interpolates between angles in degrees, the shorter way round: 350 is next to 0.</summary>
    public static readonly Func<T, T, float, T> Turning = (Func<T, T, float, T>)(default(T) switch
    {
        float => static (float a, float b, float t) => a + (GetShortestTurn(a, b) * t),
        Vector3 => static (Vector3 a, Vector3 b, float t) =>
            a + (new Vector3(GetShortestTurn(a.X, b.X), GetShortestTurn(a.Y, b.Y), GetShortestTurn(a.Z, b.Z)) * t),
        _ => FindFunction(),
    });

    private static float GetShortestTurn(float from, float to) => MathF.IEEERemainder(to - from, 360);

    private static Delegate FindFunction() => default(T) switch
    {
        float => static (float a, float b, float t) => a + ((b - a) * t),
        int => static (int a, int b, float t) => (int)Math.Round(a + (((double)b - a) * t)),
        Vector2 => static (Vector2 a, Vector2 b, float t) => a + ((b - a) * t),
        Vector3 => static (Vector3 a, Vector3 b, float t) => a + ((b - a) * t),
        Vector4 => static (Vector4 a, Vector4 b, float t) => a + ((b - a) * t),
        Quaternion => static (Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, t),
        Color => static (Color a, Color b, float t) =>
            new Color(a.R + ((b.R - a.R) * t), a.G + ((b.G - a.G) * t), a.B + ((b.B - a.B) * t), a.A + ((b.A - a.A) * t)),
        _ => static (T a, T b, float t) => t < 1 ? a : b,
    };
}
