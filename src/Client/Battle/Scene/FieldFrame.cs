namespace Vantor.Battle;

/// <summary>
/// From where the camera sees what matters on a field, clear of the interface: of the bars along the upper edge, and of what lies in the
/// middle of the lower one.
/// </summary>
/// <param name="Above">Units of the interface.</param>
/// <param name="Below">The height of what lies there, and its breadth.</param>
public readonly record struct FieldFrame(float Above, float Below, float Breadth)
{
    /// <summary>The title with its countdown, and buttons or a line of text.</summary>
    public static readonly FieldFrame Preparation = new(92, 104, float.MaxValue);

    private const float _edge = 16;

    /// <summary>Where two islands meet, in parts of half the picture: a little below the middle.</summary>
    private const float _front = -0.12f;

    /// <summary>Units from the middle of a castle to its side and to its foot.</summary>
    private const float _side = 5.5f;
    private const float _foot = 5;

    private const float _leastHeight = 720;
    private const float _leastWidth = 1280;

    // The camera looks down along the diagonal, whatever shakes it just now.
    private static readonly Vector3 _right = new Vector3(1, 0, -1) / MathF.Sqrt(2);
    private static readonly Vector3 _up = new(0.5f, MathF.Sqrt(0.5f), 0.5f);
    private static readonly Vector3 _forward = new(0.5f, -MathF.Sqrt(0.5f), 0.5f);

    /// <summary>The names and the clock; energy and a card for each hero.</summary>
    public static FieldFrame Fight(int heroes) => new(76, 164, 88 + (122 * heroes));

    /// <summary>The place for the camera that is nearest to the field, within these heights.</summary>
    /// <param name="front">What the fight is about.</param>
    /// <param name="seen">All that must be in the picture.</param>
    public Vector3 PlaceFor(Camera camera, Vector3 front, IReadOnlyList<Vector3> seen, float lowest, float highest)
    {
        const float step = 1;
        for (var distance = lowest; ; distance += step)
        {
            var place = PlaceAt(distance, camera, front, seen, out var isWhole);
            if (place.Y >= lowest && (isWhole || place.Y + step > highest))
            {
                return place;
            }
        }
    }

    /// <summary>Whether the interface leaves a point free.</summary>
    public bool Shows(Camera camera, Vector3 point)
    {
        const float leeway = 20;
        var seen = camera.WorldToViewportPoint(point);
        var height = MathF.Max(_leastHeight, _leastWidth / camera.Aspect);
        var (x, y) = (MathF.Abs(seen.X - 0.5f) * height * camera.Aspect, seen.Y * height);
        return seen.Z > 0 && MathF.Abs(seen.X - 0.5f) < 0.47f && y < height - Above + leeway && y > (x < Breadth / 2 ? Below - leeway : 0);
    }

    /// <param name="isWhole">All finds room.</param>
    private Vector3 PlaceAt(float distance, Camera camera, Vector3 front, IReadOnlyList<Vector3> seen, out bool isWhole)
    {
        var half = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        var unit = 2 * half / MathF.Max(_leastHeight, _leastWidth / camera.Aspect);
        var (right, left) = (float.MinValue, float.MaxValue);
        foreach (var point in seen)
        {
            var (x, _, away) = From(point);
            var room = (half * camera.Aspect * away) - (_edge * unit * away) - _side;
            (right, left) = (MathF.Max(right, x - room), MathF.Min(left, x + room));
        }
        var aside = Nearest(0, right, left);

        var (top, bottom) = (float.MinValue, float.MaxValue);
        foreach (var point in seen)
        {
            var (x, y, away) = From(point);
            var below = MathF.Abs(x - aside) - _side < Breadth / 2 * unit * away ? Below : _edge;
            (top, bottom) = (MathF.Max(top, y - ((half - (Above * unit)) * away)), MathF.Min(bottom, y - _foot + ((half - (below * unit)) * away)));
        }
        isWhole = right <= left && top <= bottom;
        return front + (_right * aside) + (_up * Nearest(_front * -half * distance, top, bottom)) - (_forward * distance);

        // As the camera sees it, before it moves aside.
        (float X, float Y, float Away) From(Vector3 point)
        {
            var way = point - front;
            return (Vector3.Dot(way, _right), Vector3.Dot(way, _up), Vector3.Dot(way, _forward) + distance);
        }
    }

    /// <summary>Where not all finds room, the same is missing on both sides.</summary>
    private static float Nearest(float wish, float from, float to) => from > to ? (from + to) / 2 : Math.Clamp(wish, from, to);
}
