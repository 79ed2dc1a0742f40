namespace Vantor.Engine;

/// <summary>The frame's times, in seconds. Set once at the start of a frame, so that all of the frame agrees on them.</summary>
public static class Time
{
    /// <summary>A frame never counts as longer, so that a stalled window doesn't make the world jump.</summary>
    private const double _longestFrame = 1.0 / 3;

    /// <summary>The most that a frame counts after one that was excused.</summary>
    private const double _usualFrame = 1.0 / 30;

    private static double _realStart;
    private static bool _isExcused;

    /// <summary>Length of this frame in game time, that is times <see cref="Scale"/>.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary><see cref="Delta"/> averaged over about the last five frames.</summary>
    public static float SmoothDelta { get; private set; }

    /// <summary>Length of a fixed step.</summary>
    public static float FixedDelta { get; set; } = 0.02f;

    /// <summary>Game time since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Real time since the start, which no scale slows.</summary>
    public static double RealNow { get; private set; }

    public static int FrameCount { get; private set; }

    public static float Scale { get; set; } = 1;

    /// <summary>This frame makes something large. Its length doesn't count, so that whatever begins to move is seen from its beginning.</summary>
    public static void ExcuseFrame() => _isExcused = true;

    internal static void Advance(double clock)
    {
        var real = clock - _realStart;
        var delta = Math.Clamp(real - RealNow, 0, _isExcused ? _usualFrame : _longestFrame);
        _isExcused = false;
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
        _isExcused = false;
        (Now, RealNow, FrameCount) = (0, 0, 0);
        (Delta, UnscaledDelta, SmoothDelta, FixedDelta, Scale) = (0, 0, 0, 0.02f, 1);
    }
}
