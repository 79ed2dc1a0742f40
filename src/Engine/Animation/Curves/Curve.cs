namespace Vantor.Engine;

/// <summary>A value over time, with cubic interpolation between its keys.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    private readonly CurveKey[] _keys = [.. keys.OrderBy(static key => key.Time)];

    public IReadOnlyList<CurveKey> Keys => _keys;

    /// <summary>How the curve continues before its first key.</summary>
    public CurveWrap WrapBefore { get; set; }

    /// <summary>How the curve continues after its last key.</summary>
    public CurveWrap WrapAfter { get; set; }

    /// <summary>The last key's time.</summary>
    public float Length => _keys.Length == 0 ? 0 : _keys[^1].Time;

    /// <summary>Creates a straight line.</summary>
    public static Curve Linear(float startTime, float startValue, float endTime, float endValue)
    {
        var slope = (endValue - startValue) / (endTime - startTime);
        return new Curve(new CurveKey(startTime, startValue, slope, slope), new CurveKey(endTime, endValue, slope, slope));
    }

    /// <summary>Creates a smooth curve that is level at both ends.</summary>
    public static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue) =>
        new(new CurveKey(startTime, startValue), new CurveKey(endTime, endValue));

    public float At(float time)
    {
        if (_keys.Length == 0)
        {
            return 0;
        }
        time = Wrap(time);
        var next = 0;
        while (next < _keys.Length && _keys[next].Time <= time)
        {
            next++;
        }
        if (next == 0 || next == _keys.Length)
        {
            return _keys[Math.Max(next - 1, 0)].Value;
        }
        return Interpolate(_keys[next - 1], _keys[next], time);
    }

    private float Wrap(float time)
    {
        var (first, last) = (_keys[0].Time, _keys[^1].Time);
        var length = last - first;
        if ((time >= first && time <= last) || length <= 0)
        {
            return time;
        }
        var repetition = MathF.Floor((time - first) / length);
        var rest = time - first - (repetition * length);
        return (time < first ? WrapBefore : WrapAfter) switch
        {
            CurveWrap.Loop => first + rest,
            CurveWrap.PingPong => repetition % 2 == 0 ? first + rest : last - rest,
            _ => Math.Clamp(time, first, last),
        };
    }

    private static float Interpolate(in CurveKey from, in CurveKey to, float time)
    {
        if (float.IsInfinity(from.OutTangent) || float.IsInfinity(to.InTangent))
        {
            return from.Value;
        }
        var length = to.Time - from.Time;
        var t = (time - from.Time) / length;
        // Between two keys, the curve is a Bézier curve. These are the times of its two inner points, as fractions of the length.
        var (secondTime, thirdTime) = (from.OutWeight, 1 - to.InWeight);
        // With the default weights, t is already right, because time grows evenly along the curve.
        if (from.OutWeight != CurveKey.DefaultWeight || to.InWeight != CurveKey.DefaultWeight)
        {
            t = Solve(secondTime, thirdTime, t);
        }
        return Bezier(from.Value, from.Value + (from.OutTangent * from.OutWeight * length), to.Value - (to.InTangent * to.InWeight * length), to.Value, t);
    }

    /// <summary>Finds the position on a weighted curve for a time by bisection. This works because time only grows along the curve.</summary>
    private static float Solve(float secondTime, float thirdTime, float time)
    {
        const int steps = 20; // each step halves the error
        var (low, high) = (0f, 1f);
        for (var i = 0; i < steps; i++)
        {
            var middle = (low + high) / 2;
            (low, high) = Bezier(0, secondTime, thirdTime, 1, middle) < time ? (middle, high) : (low, middle);
        }
        return (low + high) / 2;
    }

    private static float Bezier(float a, float b, float c, float d, float t)
    {
        var rest = 1 - t;
        return (rest * rest * rest * a) + (3 * rest * rest * t * b) + (3 * rest * t * t * c) + (t * t * t * d);
    }
}
