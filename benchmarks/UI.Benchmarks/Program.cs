using System.Diagnostics;
using Vantor.ABManager;
using Vantor.Benchmarks;
using Vantor.Engine;
using Vantor.Game;
using Vantor.UI.Mgr;

// Opening a screen of 200 controls at 1280 x 720, up to its first picture: the median and the slowest twentieth of 100 runs,
// and the memory that one run allocates. The goal is 8 ms, but for the picture, which in the game is the graphics card's work.
var platform = new Headless { WindowSize = new Vector2(1280, 720) };
Loop.Start(platform);
Scene.Load(static () => MainScene.BuildCameras().AddComponent<Starter>());
while (UIMgr.instance == null)
{
    platform.Turn(0.02);
}
var view = UIMgr.instance.GetUICamera();
var card = new NoPixels(1280, 720);
if (args is [var picture])
{
    UIMgr.instance.OpenPanel<ManyPanel>();
    platform.Turn(0.3);
    platform.Turn(0.3);
    using var memory = new MemorySurface(1280, 720);
    InterfaceRenderer.Draw(view, memory);
    memory.SavePng(picture);
    return;
}

const int runs = 100;
var names = new[] { "made, controls looked up", "first frame: layout", "first picture, in memory" };
var times = names.Select(static _ => new double[runs]).ToArray();
var allocated = 0L;
for (var i = -30; i < runs; i++)
{
    var bytes = GC.GetAllocatedBytesForCurrentThread();
    var start = Stopwatch.GetTimestamp();
    var panel = UIMgr.instance.OpenPanel<ManyPanel>();
    var opened = Stopwatch.GetTimestamp();
    platform.Turn(0.02);
    var arranged = Stopwatch.GetTimestamp();
    InterfaceRenderer.Draw(view, card);
    var drawn = Stopwatch.GetTimestamp();
    if (i >= 0)
    {
        allocated += GC.GetAllocatedBytesForCurrentThread() - bytes;
        (times[0][i], times[1][i], times[2][i]) = (Milliseconds(start, opened), Milliseconds(opened, arranged), Milliseconds(arranged, drawn));
    }
    panel.Close(true);
    platform.Turn(0.02);
}
for (var i = 0; i < names.Length; i++)
{
    Array.Sort(times[i]);
    Console.WriteLine($"{names[i],-28} {times[i][runs / 2],7:0.00} ms {times[i][runs * 95 / 100],7:0.00} ms");
}
Console.WriteLine($"{allocated / runs / 1024} KB a run");

// Scrolling a list; the goal is 2 ms a frame, and no memory while nothing new comes into view.
LongList.Measure(platform, view, card);

static double Milliseconds(long from, long to) => Stopwatch.GetElapsedTime(from, to).TotalMilliseconds;

/// <summary>Makes the assets ready, then the panels.</summary>
internal sealed class Starter : Component
{
    protected override void Started() => StartRoutine(Start());

    private System.Collections.IEnumerator Start()
    {
        yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
        AddComponent<UIMgr>();
    }
}
