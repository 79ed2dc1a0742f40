#pragma warning disable IDE0005 // other benchmarks, which have this file too, know the engine anyway
using Vantor.Engine;
#pragma warning restore IDE0005

namespace Vantor.Benchmarks;

/// <summary>The game's real window, which tells when the main thread was done with a frame: waiting for the screen doesn't count.</summary>
internal sealed class WatchedWindow : IPlatform
{
    private readonly Desktop _window = new("Benchmark");

    public double Done { get; private set; }

    public double Clock => _window.Clock;

    public bool IsCloseRequested => _window.IsCloseRequested;

    public Vector2 WindowSize
    {
        get => _window.WindowSize;
        set => _window.WindowSize = value;
    }

    /// <summary>Nothing is drawn any more.</summary>
    public bool IsBlind { get; set; }

    public Gpu? Gpu => IsBlind ? null : _window.Gpu;

    public int TargetFrameRate { get => _window.TargetFrameRate; set => _window.TargetFrameRate = value; }

    public void FillScreen(int width, int height) => _window.FillScreen(width, height);

    public void ReadInput(InputFeed feed) => _window.ReadInput(feed);

    public void Present()
    {
        Done = ThreadClock.Milliseconds;
        _window.Present();
    }

    public void Dispose() => _window.Dispose();
}
