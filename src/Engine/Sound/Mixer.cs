namespace Vantor.Engine;

/// <summary>Mixes all playing sounds (voices) for the sound card, which asks for samples on its own thread.</summary>
public sealed class Mixer
{
    /// <summary>
    /// Number of voices above which <see cref="Begin"/> removes the finished ones. Usually <see cref="Mix"/> does that, but it isn't called without a
    /// sound card.
    /// </summary>
    private const int _cleanupThreshold = 200;

    /// <summary>Converts samples of 16 bits to numbers from -1 to 1.</summary>
    private const float _sampleScale = 1f / short.MaxValue;

    private readonly List<Voice> _voices = [];

    /// <summary>Whether a sound card plays the mixed samples. If not, no samples need to be made.</summary>
    public bool HasSoundCard { get; internal set; }

    /// <summary>Whether endless sounds are paused: music, and those of the surroundings. Other sounds go on.</summary>
    internal bool IsMusicPaused { get; set; }

    /// <summary>Fills a buffer with the next samples, left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (_voices)
        {
            for (var i = _voices.Count - 1; i >= 0; i--)
            {
                MixVoice(_voices[i], output);
                if (_voices[i].IsOver)
                {
                    _voices.RemoveAt(i);
                }
            }
        }
        foreach (ref var sample in output)
        {
            sample = MathF.Tanh(sample); // keeps the sum of many voices between -1 and 1, without a hard cut that would distort it
        }
    }

    /// <summary>Starts a voice. It is silent until its samples have been made.</summary>
    internal void Begin(Voice voice)
    {
        voice.Samples = voice.Bank.GetSamples(voice.Sound);
        lock (_voices)
        {
            if (_voices.Count > _cleanupThreshold)
            {
                _voices.RemoveAll(static voice => voice.IsOver);
            }
            _voices.Add(voice);
        }
    }

    internal void Clear()
    {
        lock (_voices)
        {
            _voices.Clear();
        }
    }

    /// <summary>Adds the next samples of a voice to the buffer.</summary>
    private void MixVoice(Voice voice, Span<float> output)
    {
        if (voice.Samples is not { IsCompleted: true } loading)
        {
            return;
        }
        if (!loading.IsCompletedSuccessfully)
        {
            voice.IsOver = true;
            return;
        }
        var isPaused = IsMusicPaused && voice.IsLooping;
        if (isPaused && voice is { CurrentLeft: 0, CurrentRight: 0 })
        {
            return;
        }
        var samples = loading.Result;
        // Volumes change gradually over the buffer, also when the main thread ends the voice. A sudden change would be heard as a click.
        var frames = output.Length / 2;
        var (left, right) = (voice.CurrentLeft, voice.CurrentRight);
        var (leftEnd, rightEnd) = isPaused ? (0, 0) : (voice.Left, voice.Right);
        var (leftStep, rightStep) = ((leftEnd - left) / frames, (rightEnd - right) / frames);
        for (var i = 0; i < output.Length; i += 2)
        {
            if (voice.Position >= samples.Length)
            {
                if (!voice.IsLooping)
                {
                    voice.IsOver = true;
                    break;
                }
                voice.Position = 0;
                voice.Rounds++;
            }
            left += leftStep;
            right += rightStep;
            output[i] += samples[voice.Position] * _sampleScale * left;
            output[i + 1] += samples[voice.Position + 1] * _sampleScale * right;
            voice.Position += 2;
        }
        (voice.CurrentLeft, voice.CurrentRight) = (leftEnd, rightEnd);
    }
}
