namespace Vantor.Engine;

/// <summary>What lies between two values of a type; t may pass 0 and 1.</summary>
internal static class Blend<T>
{
    public static readonly Func<T, T, float, T> Between = (Func<T, T, float, T>)Find();

    private static Delegate Find() => default(T) switch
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
