namespace Vantor.Engine;

/// <summary>Adds up all voices for the sound card, which asks on a thread of its own.</summary>
public sealed class Mixer
{
    /// <summary>More than ever play at once.</summary>
    private const int _tooMany = 200;

    private const float _unit = 1f / short.MaxValue;

    private readonly List<Voice> _voices = [];

    /// <summary>Somebody plays what this mixes; otherwise nothing need be made.</summary>
    public bool IsHeard { get; internal set; }

    /// <summary>Fills a buffer with left and right in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (_voices)
        {
            for (var i = _voices.Count - 1; i >= 0; i--)
            {
                Add(_voices[i], output);
                if (_voices[i].IsOver)
                {
                    _voices.RemoveAt(i);
                }
            }
        }
        foreach (ref var sample in output)
        {
            sample = MathF.Tanh(sample); // many at once get denser, not distorted
        }
    }

    internal void Begin(Voice voice)
    {
        voice.Samples = voice.Bank.Samples(voice.Sound);
        lock (_voices)
        {
            if (_voices.Count > _tooMany)
            {
                _voices.RemoveAll(static voice => voice.IsOver); // the sound card has gone, and nobody else does it then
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

    private static void Add(Voice voice, Span<float> output)
    {
        if (voice.Samples is not { IsCompleted: true } made)
        {
            return;
        }
        if (!made.IsCompletedSuccessfully)
        {
            voice.IsOver = true;
            return;
        }
        var samples = made.Result;
        // Volumes go over within the buffer, so that no step is heard, also when the main thread has ended the voice.
        var frames = output.Length / 2;
        var (left, right) = (voice.HeardLeft, voice.HeardRight);
        var (leftEnd, rightEnd) = (voice.Left, voice.Right);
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
            }
            left += leftStep;
            right += rightStep;
            output[i] += samples[voice.Position] * _unit * left;
            output[i + 1] += samples[voice.Position + 1] * _unit * right;
            voice.Position += 2;
        }
        (voice.HeardLeft, voice.HeardRight) = (leftEnd, rightEnd);
    }
}
