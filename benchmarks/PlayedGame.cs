using Vantor.Game;
using Vantor.LocalServices;

namespace Vantor.Benchmarks;

/// <summary>The whole game in its window after login, with local servers and a data folder of its own.</summary>
internal sealed class PlayedGame : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("vantor-benchmark-").FullName;
    private readonly WatchedWindow _window = new();
    private readonly LocalServers _servers;

    public PlayedGame()
    {
        Folders.Data = _folder;
        _servers = new LocalServers(Path.Combine(_folder, "server"), new() { Log = Log.Warning });
        _servers.Game.HasTutorial = false; // the tutorial would cover the screen
        LocalSettings.Set(_servers);
        Loop.Start(_window);
        InitializeOnLoad.Initialize("");
        RunUntil(static () => Scene.Find("Canvas_Main(Clone)") != null);
        RunFor(5);
    }

    /// <summary>Runs one frame and returns the milliseconds that the main thread worked on it.</summary>
    /// <param name="skipsDrawing">Whether the frame is computed but not drawn.</param>
    public double RunFrame(bool skipsDrawing = false)
    {
        (_window.TargetFrameRate, _window.SkipsDrawing) = (0, skipsDrawing); // a rate of 0 stands for no limit
        var start = ThreadClock.Milliseconds;
        Loop.Frame();
        return _window.FrameEndTime - start;
    }

    public void RunFor(double seconds)
    {
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < seconds)
        {
            RunFrame();
        }
    }

    public void RunUntil(Func<bool> condition)
    {
        var start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            RunFrame();
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > 60)
            {
                throw new TimeoutException("The condition wasn't met within a minute.");
            }
        }
    }

    public void Dispose()
    {
        Loop.Stop();
        _servers.Dispose();
        _window.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
