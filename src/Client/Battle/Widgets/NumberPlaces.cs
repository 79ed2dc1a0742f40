namespace Vantor.Battle.Widgets;

/// <summary>Finds a free position for each number above the field, so that numbers don't overlap when a target is hit several times.</summary>
public sealed class NumberPlaces
{
    /// <summary>Size of a digit, in units at the usual distance.</summary>
    private const float _width = 1.15f;
    private const float _height = 1.45f;

    /// <summary>Speed at which numbers rise, in units per second. It is the same for all, so that they don't overlap later.</summary>
    private const float _riseSpeed = 2;

    /// <summary>Seconds until a number has faded or has risen out of the way.</summary>
    private const double _staySeconds = 0.8;

    /// <summary>Distance from the camera at which numbers have the scale 1. It changes with the distance, from _minScale to _maxScale.</summary>
    private const float _usualDistance = 113;
    private const float _minScale = 0.55f;
    private const float _maxScale = 1.5f;

    /// <summary>Positions to try: above the head first, then a row higher, then to the sides.</summary>
    private static readonly Vector2[] _candidates = [new(0, 0), new(0, 1), new(1, 0.5f), new(-1, 0.5f), new(0, 2), new(1, 1.5f), new(-1, 1.5f), new(0, 3), new(1, 2.5f), new(-1, 2.5f)];

    private readonly List<(double Since, Vector3 Place, Vector3 Rise, Vector2 Half)> _taken = [];

    /// <param name="point">The position above the entity that was hit.</param>
    /// <param name="digits">Number of characters, including the sign.</param>
    /// <param name="growth">The scale of this kind of number.</param>
    /// <param name="size">The scale that makes up for the distance.</param>
    public Vector3 Find(Vector3 point, int digits, float growth, out float size)
    {
        var now = Time.Now;
        for (var i = _taken.Count - 1; i >= 0; i--)
        {
            if (now - _taken[i].Since > _staySeconds)
            {
                _taken.RemoveAt(i);
            }
        }
        var eye = Camera.Main!.Transform;
        size = Math.Clamp(Vector3.Distance(eye.Position, point) / _usualDistance, _minScale, _maxScale);
        var half = new Vector2(digits * _width, _height) * growth * size / 2;
        var position = point;
        foreach (var step in _candidates)
        {
            position = point + (eye.Right * half.X * 2 * step.X) + (eye.Up * half.Y * 2 * step.Y);
            if (IsFree(position, half, eye, now))
            {
                break;
            }
        }
        _taken.Add((now, position, eye.Up * _riseSpeed * size, half));
        return position;
    }

    private bool IsFree(Vector3 position, Vector2 half, Transform eye, double now)
    {
        const float minDistanceShare = 0.95f;
        foreach (var (since, other, rise, room) in _taken)
        {
            var way = position - other - (rise * (float)(now - since));
            if (MathF.Abs(Vector3.Dot(way, eye.Right)) < (half.X + room.X) * minDistanceShare && MathF.Abs(Vector3.Dot(way, eye.Up)) < (half.Y + room.Y) * minDistanceShare)
            {
                return false;
            }
        }
        return true;
    }
}
