namespace Vantor.Battle.Widgets;

/// <summary>Finds a free position for each number that shows damage or healing above an entity.</summary>
public sealed class NumberPositions
{
    /// <summary>Width of a digit, in world units at the usual distance from the camera.</summary>
    private const float _digitWidth = 1.15f;
    /// <summary>Height of a digit, in world units at the usual distance from the camera.</summary>
    private const float _digitHeight = 1.45f;

    /// <summary>Speed at which numbers rise, in world units per second at the usual distance from the camera.</summary>
    private const float _riseSpeed = 2;

    /// <summary>Seconds until a number has faded or has risen out of the way.</summary>
    private const double _staySeconds = 0.8;

    /// <summary>Distance from the camera at which numbers have the scale 1.</summary>
    private const float _usualDistance = 113;
    private const float _minScale = 0.55f;
    private const float _maxScale = 1.5f;

    /// <summary>Positions to try, as multiples of the number's width and height.</summary>
    private static readonly Vector2[] _candidates =
        [new(0, 0), new(0, 1), new(1, 0.5f), new(-1, 0.5f), new(0, 2), new(1, 1.5f), new(-1, 1.5f), new(0, 3), new(1, 2.5f), new(-1, 2.5f)];

    /// <summary>The visible numbers: when and where each number has appeared, how far the number rises in a second, and half of its size.</summary>
    private readonly List<(double Since, Vector3 Position, Vector3 Rise, Vector2 HalfSize)> _taken = [];

    /// <summary>Returns the position for a new number, and counts it as taken.</summary>
    /// <param name="point">The position above the entity that was hit.</param>
    /// <param name="digits">Number of characters, including the sign.</param>
    /// <param name="scale">The scale of this kind of number.</param>
    /// <param name="distanceScale">A further scale, which makes distant numbers larger so that they stay readable.</param>
    public Vector3 Find(Vector3 point, int digits, float scale, out float distanceScale)
    {
        var now = Time.Now;
        for (var i = _taken.Count - 1; i >= 0; i--)
        {
            if (now - _taken[i].Since > _staySeconds)
            {
                _taken.RemoveAt(i);
            }
        }
        var camera = Camera.Main!.Transform;
        distanceScale = Math.Clamp(Vector3.Distance(camera.Position, point) / _usualDistance, _minScale, _maxScale);
        var halfSize = new Vector2(digits * _digitWidth, _digitHeight) * scale * distanceScale / 2;
        var position = point;
        foreach (var offset in _candidates)
        {
            position = point + (camera.Right * halfSize.X * 2 * offset.X) + (camera.Up * halfSize.Y * 2 * offset.Y);
            if (IsFree(position, halfSize, camera, now))
            {
                break;
            }
        }
        _taken.Add((now, position, camera.Up * _riseSpeed * distanceScale, halfSize));
        return position;
    }

    private bool IsFree(Vector3 position, Vector2 halfSize, Transform camera, double now)
    {
        const float minDistanceShare = 0.95f; // numbers may overlap by 5%
        foreach (var (shownAt, other, rise, otherHalfSize) in _taken)
        {
            var distance = position - other - (rise * (float)(now - shownAt));
            if (MathF.Abs(Vector3.Dot(distance, camera.Right)) < (halfSize.X + otherHalfSize.X) * minDistanceShare &&
                MathF.Abs(Vector3.Dot(distance, camera.Up)) < (halfSize.Y + otherHalfSize.Y) * minDistanceShare)
            {
                return false;
            }
        }
        return true;
    }
}
