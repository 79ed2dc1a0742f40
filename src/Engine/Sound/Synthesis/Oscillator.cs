namespace Vantor.Engine;

/// <summary>Generates the wave of a note, sample by sample.</summary>
internal struct Oscillator
{
    private readonly Wave _wave;

    /// <summary>Pitch of the overtone of a bell, as a multiple of the note's own.</summary>
    private readonly float _ratio;

    /// <summary>Strength of the overtone when the bell is struck.</summary>
    private readonly float _initialBrightness;

    /// <summary>Strength of the filter that tunes a plucked string.</summary>
    private readonly float _tuning;

    /// <summary>How far <see cref="_phase"/> advances with each sample, as long as <see cref="Bend"/> doesn't change the pitch.</summary>
    private readonly float _step;
    private readonly Random _noise;

    /// <summary>The last wave of a plucked string. It is read again and again, and gets softer each time.</summary>
    private readonly float[] _delayLine = [];

    /// <summary>Position within the current wave, from 0 to 1.</summary>
    private float _phase;
    private float _overtonePhase;

    // Set by Bend for the next samples.
    private float _currentStep;
    private float _brightness;

    // The last results of the filters of a plucked string, and its position in the delay line.
    private float _previousValue;
    private float _previousDamped;
    private float _previousTuned;
    private int _delayIndex;

    public Oscillator(SoundLayer layer, float hz, Random noise)
    {
        (_wave, _step, _noise) = (layer.Wave, hz / Synthesiser.Rate, noise);
        (_ratio, _initialBrightness) = (layer.Ratio, layer.Brightness);
        if (_wave == Wave.Pluck)
        {
            // One wave takes as many samples as the delay line has, plus 0.5 from the damping, plus 0.1 to 1.1 from the tuning filter.
            var length = Synthesiser.Rate / hz;
            _delayLine = new float[Math.Max((int)(length - 0.6f), 2)];
            var remaining = Math.Max(length - 0.5f - _delayLine.Length, 0.1f);
            _tuning = (1 - remaining) / (1 + remaining);
            for (var i = 0; i < _delayLine.Length; i++)
            {
                _delayLine[i] = (noise.NextSingle() * 2) - 1;
            }
        }
    }

    /// <summary>Sets a factor for the pitch of the next samples, and the seconds since the note began.</summary>
    public void Bend(float factor, float time)
    {
        _currentStep = _step * factor;
        _brightness = _wave == Wave.Bell ? _initialBrightness * MathF.Exp(-time * 6) : 0; // overtones fade to a third within a sixth of a second
    }

    /// <summary>Returns the next sample, usually from -1 to 1.</summary>
    public float Next()
    {
        var step = _currentStep;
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
                // The Karplus-Strong algorithm: the string is a delay line that averages neighbouring samples. An all-pass filter adds a delay
                // of less than a sample.
                var value = _delayLine[_delayIndex];
                var damped = (value + _previousValue) * 0.498f; // slightly less than the average, so that the string fades
                _previousTuned = (_tuning * (damped - _previousTuned)) + _previousDamped;
                (_previousValue, _previousDamped) = (value, damped);
                _delayLine[_delayIndex] = _previousTuned;
                _delayIndex = (_delayIndex + 1) % _delayLine.Length;
                return value;
            default: // a bell
                _overtonePhase += step * _ratio;
                _overtonePhase -= _overtonePhase >= 1 ? 1 : 0;
                return MathF.Sin((_phase * 2 * MathF.PI) + (_brightness * MathF.Sin(_overtonePhase * 2 * MathF.PI)));
        }
    }

    /// <summary>Returns a correction that smooths a jump in the wave, known as PolyBLEP. Without it, the jump would cause a whistling sound.</summary>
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
