using System.Diagnostics;
using Vantor.Engine;
using Vantor.Engine.Benchmarks;

// Measures the interface toolkit with a screen of 500 controls at 1280 x 720, without a graphics card. For each case, prints the median of
// 200 runs, the time that only one run in twenty exceeds, and the memory that a run allocates. With a file name as argument, only saves a picture
// of the screen there.
var platform = new Headless { WindowSize = new Vector2(1280, 720) };
Loop.Start(platform);
var screen = new CrowdedScreen();
platform.RunFrame(0.02);
var memorySurface = new MemorySurface(1280, 720);
var nullSurface = new NullSurface(1280, 720);
var changeCount = 0; // makes each change differ from the previous one

if (args is [var path])
{
    InterfaceRenderer.Draw(null, memorySurface);
    memorySurface.SavePng(path);
    return;
}
Measure("first picture, everything drawn", prepare: ChangeScale, () => InterfaceRenderer.Draw(null, memorySurface));
Measure("unchanged screen, drawn in memory", prepare: null, () => InterfaceRenderer.Draw(null, memorySurface));
InterfaceRenderer.Draw(null, nullSurface);
Measure("unchanged screen, toolkit's own time", prepare: null, () => InterfaceRenderer.Draw(null, nullSurface));
Measure("one text changed, part redrawn", ChangeText, () => InterfaceRenderer.Draw(null, nullSurface));
Measure("layout of all 500 controls", prepare: null, () => Layout.Rebuild(screen.Panel));
Measure("layout after one text has changed", () => screen.Labels[changeCount % 500].Text = $"{changeCount++}", () => platform.RunFrame(0.02));
Measure("a growing window, everything moved", () => screen.Panel.LocalScale = new Vector3(0.8f + (changeCount++ % 10 * 0.02f)), () => InterfaceRenderer.Draw(null, nullSurface));

// Changes the size of the screen a little, so that everything has to be drawn again.
void ChangeScale() => screen.Panel.LocalScale = new Vector3(changeCount++ % 2 == 0 ? 1 : 0.999f);

void ChangeText()
{
    screen.Labels[changeCount % 500].Text = $"{changeCount++}";
    platform.RunFrame(0.02);
}

static void Measure(string name, Action? prepare, Action run)
{
    var times = new double[200];
    var allocated = 0L;
    // The first 50 runs only warm up.
    for (var i = -50; i < times.Length; i++)
    {
        prepare?.Invoke();
        var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        run();
        if (i >= 0)
        {
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            allocated += GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
    }
    Array.Sort(times);
    Console.WriteLine($"{name,-40} {times[100],7:0.000} ms {times[190],7:0.000} ms {allocated / times.Length,8} bytes");
}
