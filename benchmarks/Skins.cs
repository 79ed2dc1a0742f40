using Vantor.UI.Mgr;

namespace Vantor.Benchmarks;

/// <summary>
/// Measures the main thread's time for a frame of the game's screens. On a PC without a graphics card, the environment variable GALLIUM_NOOP=true leaves
/// out the drawing on the main thread.
/// </summary>
internal static class Skins
{
    /// <param name="options">"window" to draw the screens.</param>
    public static void Run(string[] options)
    {
        using IPlatform platform = options is ["window"] ? new WatchedWindow() : new Headless { WindowSize = new Vector2(1280, 720) };
        platform.TargetFrameRate = 0;
        Loop.Start(platform);
        Starter.Run(() => RunFrame(platform));
        OpenManyControls(() => RunFrame(platform));
        LongList.Scroll(() => RunFrame(platform));
    }

    /// <summary>Runs a frame, and returns the time that the main thread has worked on it, in milliseconds.</summary>
    private static double RunFrame(IPlatform platform)
    {
        var start = ThreadClock.Milliseconds;
        if (platform is WatchedWindow window)
        {
            Loop.Frame();
            return window.FrameEndTime - start;
        }
        ((Headless)platform).RunFrame(1 / 60.0);
        return ThreadClock.Milliseconds - start;
    }

    /// <summary>Opens a screen of 200 controls, and prints how long it takes.</summary>
    private static void OpenManyControls(Func<double> runFrame)
    {
        const int runs = 100;
        const int warmUpRuns = 30; // not measured
        var (openingTimes, firstFrameTimes, secondFrameTimes) = (new double[runs], new double[runs], new double[runs]);
        for (var i = -warmUpRuns; i < runs; i++)
        {
            var start = ThreadClock.Milliseconds;
            var panel = UIMgr.instance.OpenPanel<ManyControlsPanel>();
            var openingTime = ThreadClock.Milliseconds - start;
            var (firstFrameTime, secondFrameTime) = (runFrame(), runFrame());
            if (i >= 0)
            {
                (openingTimes[i], firstFrameTimes[i], secondFrameTimes[i]) = (openingTime, firstFrameTime, secondFrameTime);
            }
            panel.Close(Immediately: true);
            runFrame();
        }
        Measure.Print("200 controls made and looked up", goal: 8, openingTimes);
        Measure.Print("their first frame", goal: 8, firstFrameTimes);
        Measure.Print("their second frame", goal: 8, secondFrameTimes);
    }
}
