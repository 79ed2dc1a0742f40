namespace Vantor.Engine;

/// <summary>
/// Settings that balance the look of the game against drawing time. See also <see cref="Screen.WorldScale"/> and
/// <see cref="Bloom"/>.
/// </summary>
public static class GraphicsQuality
{
    /// <summary>Shader value that is 1 if the sea reflects the sky, and otherwise 0.</summary>
    private static readonly PropertyId _reflection = "_Reflection";

    /// <summary>A frame counts as slow if it takes this many times longer than it should.</summary>
    private const double _slowFrameFactor = 1.2;

    /// <summary>Number of frames after which <see cref="Samples"/> can change.</summary>
    private const int _framesPerPeriod = 60;

    // Limits of _retryPeriods.
    private const int _minRetryPeriods = 5;
    private const int _maxRetryPeriods = 80;

    // Frames of the current period.
    private static int _slowFrames;
    private static int _frames;

    /// <summary>Number of fast periods since the last slow one, or since the number of samples was last raised.</summary>
    private static int _fastPeriods;

    /// <summary>Number of fast periods after which more samples are tried again. Doubles each time the number of samples is halved.</summary>
    private static int _retryPeriods = _minRetryPeriods;

    /// <summary>How many times the number of samples is currently halved, because frames took too long.</summary>
    private static int _halvings;

    /// <summary>Quality from 0 to 5. Level 0 has no shadows.</summary>
    public static int Level
    {
        get;
        set
        {
            if (field != value)
            {
                (field, _halvings, _retryPeriods) = (value, 0, _minRetryPeriods);
            }
        }
    } = 3;

    public static bool HasShadows => Level > 0;

    /// <summary>
    /// Samples per pixel, for smooth edges. They take the most drawing time, so their number is reduced when frames take too long, and raised again when
    /// frames are fast.
    /// </summary>
    public static int Samples => Math.Max(1, SamplesOf(Level) >> _halvings);

    /// <summary>Whether the last frame was drawn with several samples per pixel. If not, fewer samples can't make frames faster.</summary>
    internal static bool IsFrameMultisampled { get; set; } = true;

    /// <summary>Whether the sea reflects the sky.</summary>
    public static bool WaterReflects
    {
        get => Shader.Globals.GetFloat(_reflection) > 0;
        set => Shader.Globals.SetFloat(_reflection, value ? 1 : 0);
    }

    /// <summary>Called after each frame, to adapt the number of samples to the device.</summary>
    /// <param name="seconds">The time that the frame took, without the pause before the next one.</param>
    /// <param name="frameRate">The number of frames per second that should be reached.</param>
    /// <param name="isIdle">Whether the graphics card has rested before the frame. A fast frame then doesn't mean that there is time for more samples.</param>
    internal static void AdaptSamples(double seconds, double frameRate, bool isIdle)
    {
        _slowFrames += seconds > _slowFrameFactor / frameRate ? 1 : 0;
        if (++_frames < _framesPerPeriod)
        {
            return;
        }
        var isSlowPeriod = _slowFrames > _framesPerPeriod * 0.8f;
        var isFastPeriod = _slowFrames < _framesPerPeriod * 0.1f;
        if (isSlowPeriod)
        {
            _fastPeriods = 0;
            if (Samples > 1 && IsFrameMultisampled)
            {
                _halvings++;
                _retryPeriods = Math.Min(_retryPeriods * 2, _maxRetryPeriods);
            }
        }
        else if (_halvings > 0 && isFastPeriod && !isIdle && ++_fastPeriods >= _retryPeriods)
        {
            _halvings--;
            _fastPeriods = 0;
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
        (Level, WaterReflects, IsFrameMultisampled) = (3, true, true);
        (_halvings, _retryPeriods, _fastPeriods, _frames, _slowFrames) = (0, _minRetryPeriods, 0, 0, 0);
    }
}
