namespace Vantor.UI;

/// <summary>
/// A short time in which a control ignores clicks. It begins with a click, because the second click of a double click would undo the first one, or hit
/// what it has shown. It also begins when something moves or closes by itself, because the player may be clicking there.
/// </summary>
public struct ClickPause
{
    private const double _seconds = 0.4;

    /// <summary>Minimum duration in frames. When the game is slow, the second click is only noticed some frames after the first.</summary>
    private const int _frames = 3;

    private readonly double _endTime;
    private readonly int _endFrame;

    private ClickPause(double endTime, int endFrame) => (_endTime, _endFrame) = (endTime, endFrame);

    public readonly bool IsOver => Time.RealNow >= _endTime && Time.FrameCount >= _endFrame;

    public static ClickPause Begin(double seconds = _seconds) => new(Time.RealNow + seconds, Time.FrameCount + _frames);

    /// <summary>Returns whether a click counts, because the pause is over. Each click begins the pause again.</summary>
    public bool TakeClick()
    {
        var isOver = IsOver;
        this = Begin();
        return isOver;
    }
}
