using Vantor.ABManager;
using Vantor.Benchmarks;
using Vantor.Engine;
using Vantor.Game;
using Vantor.UI.Mgr;

// Measures the main thread's time for a frame of the game's screens. The screens are only drawn with the argument "window". On a PC without a graphics
// card, the environment variable GALLIUM_NOOP=true leaves out the drawing on the main thread.
const double frame = 1.0 / 60;
using IPlatform platform = args is ["window"] ? new WatchedWindow() : new Headless { WindowSize = new Vector2(1280, 720) };
platform.TargetFrameRate = 0;
Loop.Start(platform);
Scene.Load(static () => MainScene.BuildCameras().AddComponent<Starter>());
while (UIMgr.instance == null)
{
    RunFrame();
}
MeasureManyControls();
LongList.Measure(RunFrame); // scrolls through 10,000 rows

// Runs a frame, and returns the time that the main thread has worked on it, in milliseconds.
double RunFrame()
{
    var start = ThreadClock.Milliseconds;
    if (platform is WatchedWindow window)
    {
        Loop.Frame();
        return window.FrameEndTime - start;
    }
    ((Headless)platform).RunFrame(frame);
    return ThreadClock.Milliseconds - start;
}

// Opens a screen of 200 controls, and prints how long it takes. The goal for each time is 8 milliseconds.
void MeasureManyControls()
{
    const int runs = 100;
    const int warmUpRuns = 30; // not measured
    var (openingTimes, firstFrameTimes, secondFrameTimes) = (new double[runs], new double[runs], new double[runs]);
    for (var i = -warmUpRuns; i < runs; i++)
    {
        var start = ThreadClock.Milliseconds;
        var panel = UIMgr.instance.OpenPanel<ManyControlsPanel>();
        var openingTime = ThreadClock.Milliseconds - start;
        var (firstFrameTime, secondFrameTime) = (RunFrame(), RunFrame());
        if (i >= 0)
        {
            (openingTimes[i], firstFrameTimes[i], secondFrameTimes[i]) = (openingTime, firstFrameTime, secondFrameTime);
        }
        panel.Close(Immediately: true);
        RunFrame();
    }
    Report.Write("200 controls made and looked up", openingTimes);
    Report.Write("their first frame", firstFrameTimes);
    Report.Write("their second frame", secondFrameTimes);
}

/// <summary>Prepares the assets and then the panels.</summary>
internal sealed class Starter : Component
{
    protected override void Started() => StartRoutine(Start());

    private System.Collections.IEnumerator Start()
    {
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
        AddComponent<UIMgr>();
    }
}
