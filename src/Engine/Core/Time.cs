namespace Vantor.Engine;

/// <summary>The times of the current frame. They don't change during the frame.</summary>
public static class Time
{
    /// <summary>Maximum number of seconds that a frame counts, so that objects don't jump after the window was stalled.</summary>
    private const double _maxFrame = 1.0 / 3;

    /// <summary>Maximum number of seconds that a frame counts after a call of <see cref="ShortenFrame"/>.</summary>
    private const double _maxShortenedFrame = 1.0 / 30;

    /// <summary>The platform's clock when the engine started.</summary>
    private static double _realStart;
    private static bool _isShortened;

    /// <summary>Seconds of game time since the previous frame: <see cref="UnscaledDelta"/> times <see cref="Scale"/>.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds of real time since the previous frame, at most a third of a second.</summary>
    public static float UnscaledDelta { get; private set; }

    /// <summary><see cref="Delta"/> averaged over about the last five frames.</summary>
    public static float SmoothDelta { get; private set; }

    /// <summary>Seconds of game time from one call of the <c>FixedStep</c> methods to the next, whatever the frame rate.</summary>
    public static float FixedDelta { get; set; } = 0.02f;

    /// <summary>Seconds of game time since the engine started.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds of real time since the engine started, independent of <see cref="Scale"/>.</summary>
    public static double RealNow { get; private set; }

    public static int FrameCount { get; private set; }

    /// <summary>Speed of game time: 1 is as fast as real time, 0 stops it.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>
    /// Limits the next frame's <see cref="Delta"/>. Call this after slow work, so that new animations don't skip their start.
    /// </summary>
    public static void ShortenFrame() => _isShortened = true;

    internal static void Advance(double clock)
    {
        var real = clock - _realStart;
        var delta = Math.Clamp(real - RealNow, 0, _isShortened ? _maxShortenedFrame : _maxFrame);
        _isShortened = false;
        RealNow = real;
        UnscaledDelta = (float)delta;
        Delta = UnscaledDelta * Scale;
        SmoothDelta = FrameCount == 0 ? Delta : SmoothDelta + ((Delta - SmoothDelta) * 0.2f);
        Now += delta * Scale;
        FrameCount++;
    }

    internal static void Reset(double clock)
    {
        _realStart = clock;
        _isShortened = false;
        (Now, RealNow, FrameCount) = (0, 0, 0);
        (Delta, UnscaledDelta, SmoothDelta, FixedDelta, Scale) = (0, 0, 0, 0.02f, 1);
    }
}
