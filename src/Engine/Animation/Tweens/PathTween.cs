namespace Vantor.Engine;

/// <summary>Moves an object from its position through points in the world. Apart from the easing curve, the speed is constant.</summary>
public sealed class PathTween : Tween
{
    private const int _samplesPerSegment = 10;
    private const float _lookAheadFraction = 0.01f;

    private readonly Transform _transform;
    private readonly IReadOnlyList<Vector3> _points;

    /// <summary>Whether the path is a curve. Otherwise it consists of straight lines.</summary>
    private readonly bool _isSmooth;

    /// <summary>Points on the path, each with the length of the path up to it.</summary>
    private (Vector3 Point, float Distance)[] _samples = [];
    private bool _facesAhead;
    private Vector3? _facedPoint;

    internal PathTween(Transform transform, IReadOnlyList<Vector3> points, bool isSmooth, float seconds) : base(seconds)
    {
        (_transform, _points, _isSmooth) = (transform, points, isSmooth);
        SetTarget(transform);
    }

    /// <summary>Turns the object in the direction in which it moves.</summary>
    public PathTween FaceAhead()
    {
        _facesAhead = true;
        return this;
    }

    /// <summary>Turns the object towards a point during the whole movement.</summary>
    public PathTween Face(Vector3 point)
    {
        _facedPoint = point;
        return this;
    }

    protected override void Begin()
    {
        Vector3[] points = [_transform.Position, .. _points];
        var steps = _isSmooth ? _samplesPerSegment : 1;
        _samples = new (Vector3, float)[((points.Length - 1) * steps) + 1];
        _samples[0] = (points[0], 0);
        for (var i = 1; i < _samples.Length; i++)
        {
            var segment = (i - 1) / steps;
            var point = GetCurvePoint(points, segment, (i - (segment * steps)) / (float)steps);
            _samples[i] = (point, _samples[i - 1].Distance + Vector3.Distance(point, _samples[i - 1].Point));
        }
    }

    protected override void ShowStart() => _transform.Position = _samples[0].Point;

    protected override void Show(float time, int earlierRuns)
    {
        var fraction = Eased(time);
        _transform.Position = At(fraction);
        if (_facedPoint is { } point)
        {
            _transform.LookAt(point);
        }
        else if (_facesAhead && fraction < 1)
        {
            _transform.LookAt(At(Math.Min(fraction + _lookAheadFraction, 1)));
        }
    }

    private Vector3 At(float fraction)
    {
        var distance = fraction * _samples[^1].Distance;
        var next = 1;
        while (next < _samples.Length - 1 && _samples[next].Distance < distance)
        {
            next++;
        }
        if (next >= _samples.Length)
        {
            return _samples[0].Point; // the path has no points to move to
        }
        var (from, to) = (_samples[next - 1], _samples[next]);
        return to.Distance <= from.Distance ? to.Point : Vector3.Lerp(from.Point, to.Point, (distance - from.Distance) / (to.Distance - from.Distance));
    }

    /// <summary>
    /// Returns a point on a smooth curve through all points. At each point, the curve is parallel to the line between the points
    /// before and after.
    /// </summary>
    private static Vector3 GetCurvePoint(Vector3[] points, int segment, float t)
    {
        if (t >= 1)
        {
            return points[segment + 1];
        }
        var (a, b) = (points[segment], points[segment + 1]);
        var before = segment > 0 ? points[segment - 1] : a - (b - a);
        var after = segment + 2 < points.Length ? points[segment + 2] : b + (b - a);
        return 0.5f * ((2 * a) + ((b - before) * t) + (((2 * before) - (5 * a) + (4 * b) - after) * t * t) +
            (((3 * a) - before - (3 * b) + after) * t * t * t));
    }
}
