namespace Vantor.Battle;

/// <summary>From where the camera sees what matters on a field, between the bars above and the cards or buttons below.</summary>
public static class FieldFrame
{
    /// <summary>Units of the interface that it covers, and what keeps clear of it.</summary>
    public const float Bars = 92;
    public const float Cards = 164;
    public const float Buttons = 104;

    /// <summary>Where two islands meet, in parts of half the picture: a little below the middle.</summary>
    private const float _front = -0.12f;

    private const float _beside = 0.96f;

    /// <summary>Units from the middle of a castle to its side and to its foot.</summary>
    private const float _breadth = 5.5f;
    private const float _foot = 0.8f;

    private const float _least = 720;
    private const float _width = 1280;

    // The camera looks down along the diagonal, whatever shakes it just now.
    private static readonly Vector3 _right = new Vector3(1, 0, -1) / MathF.Sqrt(2);
    private static readonly Vector3 _up = new(0.5f, MathF.Sqrt(0.5f), 0.5f);
    private static readonly Vector3 _forward = new(0.5f, -MathF.Sqrt(0.5f), 0.5f);

    /// <summary>The place for the camera that is nearest to the field, within these heights.</summary>
    /// <param name="front">What the fight is about.</param>
    /// <param name="seen">All that must be in the picture.</param>
    /// <param name="below">Units that are covered there.</param>
    public static Vector3 PlaceFor(Camera camera, Vector3 front, IReadOnlyList<Vector3> seen, float below, float lowest, float highest)
    {
        var half = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        var height = MathF.Max(_least, _width / camera.Aspect);
        var (up, down, aside) = (half * (1 - (2 * Bars / height)), half * (1 - (2 * below / height)), half * _beside * camera.Aspect);

        // What is nearer to the camera lies farther from the picture's middle: each point says how far back the camera must be for it.
        var (top, bottom, right, left) = (float.MinValue, float.MaxValue, float.MinValue, float.MaxValue);
        foreach (var point in seen)
        {
            var way = point - front;
            var (x, y, z) = (Vector3.Dot(way, _right), Vector3.Dot(way, _up), Vector3.Dot(way, _forward));
            (top, bottom) = (MathF.Max(top, y - (up * z)), MathF.Min(bottom, y - _foot + (down * z)));
            (right, left) = (MathF.Max(right, x + _breadth - (aside * z)), MathF.Min(left, x - _breadth + (aside * z)));
        }
        var depth = MathF.Min((bottom - top) / (up + down), (left - right) / (2 * aside));
        var place = At(depth);
        for (; place.Y < lowest; place = At(depth))
        {
            depth--;
        }
        for (; place.Y > highest; place = At(depth))
        {
            depth++;
        }
        return front + place;

        Vector3 At(float z) =>
            (_right * Nearest(0, right + (aside * z), left - (aside * z))) + (_up * Nearest(_front * half * z, top + (up * z), bottom - (down * z))) + (_forward * z);
    }

    /// <summary>Whether the interface of a fight leaves a point free.</summary>
    public static bool Shows(Camera camera, Vector3 point)
    {
        var height = MathF.Max(_least, _width / camera.Aspect);
        return camera.WorldToViewportPoint(point) is { X: > 0.03f and < 0.97f, Z: > 0 } seen && seen.Y > (Cards - 20) / height && seen.Y < 1 - (20 / height);
    }

    /// <summary>Where not all finds room, the same is missing on both sides.</summary>
    private static float Nearest(float wish, float from, float to) => from > to ? (from + to) / 2 : Math.Clamp(wish, from, to);
}
