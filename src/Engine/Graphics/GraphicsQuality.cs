namespace Vantor.Engine;

/// <summary>How much drawing may cost. See also <see cref="Screen.WorldScale"/> and <see cref="Bloom"/>.</summary>
public static class GraphicsQuality
{
    private static readonly PropertyId _reflection = "_Reflection";

    /// <summary>A frame of 30 a second, and a little more.</summary>
    private const float _slow = 0.036f;
    private const int _watched = 60;

    /// <summary>Times in a row that frames must have been fast before the machine is tried with more samples again: at first, and at most.</summary>
    private const int _soon = 5;
    private const int _late = 80;

    private static int _slowFrames;
    private static int _frames;
    private static int _fastTimes;
    private static int _patience = _soon;

    /// <summary>How often the machine couldn't keep up, and got fewer samples.</summary>
    private static int _halvings;

    /// <summary>0, without shadows, to 5.</summary>
    public static int Level
    {
        get;
        set => (field, _halvings, _patience) = (value, field == value ? _halvings : 0, field == value ? _patience : _soon);
    } = 3;

    public static bool HasShadows => Level > 0;

    /// <summary>Samples a pixel, for smooth edges. They cost most, so they go first when frames take too long, and come back when they are fast.</summary>
    public static int Samples => Math.Max(1, SamplesOf(Level) >> _halvings);

    /// <summary>The last frame was drawn with several samples. One that was slow without them isn't helped by fewer.</summary>
    internal static bool HasSamples { get; set; } = true;

    /// <summary>The sky shows in the sea.</summary>
    public static bool WaterReflects
    {
        get => Shader.Globals.GetFloat(_reflection) > 0;
        set => Shader.Globals.SetFloat(_reflection, value ? 1 : 0);
    }

    /// <summary>A frame is over. One that takes long now and then is no matter; most of them are.</summary>
    internal static void Watch(float seconds)
    {
        _slowFrames += seconds > _slow ? 1 : 0;
        if (++_frames < _watched)
        {
            return;
        }
        if (_slowFrames > _watched * 0.8f)
        {
            _fastTimes = 0;
            if (Samples > 1 && HasSamples)
            {
                _halvings++;
                _patience = Math.Min(_patience * 2, _late);
            }
        }
        else if (_halvings > 0 && _slowFrames < _watched * 0.1f && ++_fastTimes >= _patience)
        {
            _halvings--;
            _fastTimes = 0;
        }
        (_frames, _slowFrames) = (0, 0);
    }

    private static int SamplesOf(int level) => level switch
    {
        >= 4 => 8,
        3 => 4,
        2 => 2,
        _ => 1,
    };

    internal static void Reset()
    {
        (Level, WaterReflects, HasSamples) = (3, true, true);
        (_halvings, _patience, _fastTimes, _frames, _slowFrames) = (0, _soon, 0, 0, 0);
    }
}
