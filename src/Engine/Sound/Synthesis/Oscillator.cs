namespace Vantor.Engine;

/// <summary>Gives a note's wave, sample by sample.</summary>
internal struct Oscillator
{
    private readonly Wave _wave;
    private readonly float _step;
    private readonly Random _noise;
    private readonly float[] _string = [];
    private float _phase;
    private float _strike;
    private float _bent;
    private float _brightness;
    private int _place;

    public Oscillator(Wave wave, float hz, Random noise)
    {
        (_wave, _step, _noise) = (wave, hz / Synthesiser.Rate, noise);
        if (wave == Wave.Pluck)
        {
            _string = new float[Math.Max((int)(Synthesiser.Rate / hz), 2)];
            for (var i = 0; i < _string.Length; i++)
            {
                _string[i] = (noise.NextSingle() * 2) - 1;
            }
        }
    }

    /// <summary>From now on: a factor on the pitch, and the seconds since the note began.</summary>
    public void Bend(float factor, float time)
    {
        _bent = _step * factor;
        _brightness = _wave == Wave.Bell ? 2.5f * MathF.Exp(-time * 6) : 0;
    }

    public float Next()
    {
        var step = _bent;
        _phase += step;
        _phase -= _phase >= 1 ? 1 : 0;
        switch (_wave)
        {
            case Wave.Sine:
                return MathF.Sin(_phase * 2 * MathF.PI);
            case Wave.Triangle:
                return (4 * MathF.Abs(_phase - 0.5f)) - 1;
            case Wave.Square:
                return (_phase < 0.5f ? 1 : -1) + Smooth(_phase, step) - Smooth((_phase + 0.5f) % 1, step);
            case Wave.Saw:
                return (2 * _phase) - 1 - Smooth(_phase, step);
            case Wave.Noise:
                return (_noise.NextSingle() * 2) - 1;
            case Wave.Pluck:
                // A string is a delay line whose neighbours wear each other down.
                var next = (_place + 1) % _string.Length;
                var value = _string[_place];
                _string[_place] = (value + _string[next]) * 0.498f;
                _place = next;
                return value;
            default:
                _strike += step * 3.51f;
                _strike -= _strike >= 1 ? 1 : 0;
                return MathF.Sin((_phase * 2 * MathF.PI) + (_brightness * MathF.Sin(_strike * 2 * MathF.PI)));
        }
    }

    /// <summary>Rounds a jump of the wave, which would whistle otherwise.</summary>
    private static float Smooth(float phase, float step)
    {
        if (phase < step)
        {
            var t = phase / step;
            return t + t - (t * t) - 1;
        }
        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return (t * t) + t + t + 1;
        }
        return 0;
    }
}
