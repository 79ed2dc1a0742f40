namespace Vantor.Benchmarks;

/// <summary>The game's real window. Records the main thread's CPU time at the end of each frame.</summary>
internal sealed class WatchedWindow : IPlatform
{
    private readonly Desktop _window = new("Benchmark");

    /// <summary>The CPU time that the main thread had used at the end of its last frame, in milliseconds.</summary>
    public double FrameEndTime { get; private set; }

    public double Clock => _window.Clock;

    public bool IsCloseRequested => _window.IsCloseRequested;

    public Vector2 WindowSize
    {
        get => _window.WindowSize;
        set => _window.WindowSize = value;
    }

    public bool IsFullScreen { get => _window.IsFullScreen; set => _window.IsFullScreen = value; }

    public string Clipboard { get => _window.Clipboard; set => _window.Clipboard = value; }

    /// <summary>Whether frames are computed but not drawn.</summary>
    public bool SkipsDrawing { get; set; }

    public Gpu? Gpu => SkipsDrawing ? null : _window.Gpu;

    public int TargetFrameRate { get => _window.TargetFrameRate; set => _window.TargetFrameRate = value; }

    public void FillScreen(int width, int height) => _window.FillScreen(width, height);

    public void SetIcon(Sprite picture) => _window.SetIcon(picture);

    public void ReadInput(InputFeed feed) => _window.ReadInput(feed);

    public void Present()
    {
        FrameEndTime = ThreadClock.Milliseconds;
        _window.Present();
    }

    public void Dispose() => _window.Dispose();
}
