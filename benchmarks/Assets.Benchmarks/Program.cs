// Measures loading 200 small assets. Also measures taking an object from a pool and returning it.
using System.Collections;
using System.Diagnostics;
using Vantor.ABManager;
using Vantor.Benchmarks;
using Vantor.Engine;
using Vantor.Game;

const int assets = 200;
const int runs = 30;

Log.Enabled = false;
var platform = new Headless { WindowSize = new Vector2(1280, 720) };
Loop.Start(platform);
Scene.Load(static () => MainScene.BuildCameras().AddComponent<Starter>());
// The headless platform runs a frame only when told to, so the routine of Starter advances just
// through this loop. IsReady turns true after the bundle loader has been initialised; the code
// below needs that loader.
while (!Starter.IsReady)
{
    platform.RunFrame(0.02);
}

var loader = AssetBundleLoader.GetInstance();
// Takes assets of skins, without ui_parts (parts of other skins) and ui_look (examples).
var wanted = AssetBundleObjInfoManager.GetInstance().ForeachAssetBundle
    .SelectMany(static bundle => Bundle.Open(Path.Combine(Folders.Shipped, "bundles", bundle.BundleInfo.bundleName))!.AssetNames.Select(name => new AssetInfo(bundle.BundleInfo.bundleName, name)))
    .Where(static asset => asset.BundleName.StartsWith("ui_") && !asset.BundleName.StartsWith("ui_parts") && !asset.BundleName.StartsWith("ui_look"))
    .Where(static (_, i) => i % 3 == 0) // only every third asset, so that they come from more bundles
    .Take(assets)
    .ToArray();
Console.WriteLine($"{wanted.Length} assets of {wanted.Select(static asset => asset.BundleName).Distinct().Count()} closed bundles, goal 100 ms");
// Read before the next line calls Load. The interpolated values are evaluated from left to right,
// so the second reading there comes after the load and the difference covers it.
var work = Environment.CpuUsage.TotalTime;
Console.WriteLine($"    first time {Load():0.0} ms, {(Environment.CpuUsage.TotalTime - work).TotalMilliseconds:0} ms of work on all cores");
// Sorted, so that index 15 of the 30 times is the median and the last one is the slowest.
var times = Enumerable.Range(0, runs).Select(_ => Load()).Order().ToArray();
Console.WriteLine($"    later      {times[runs / 2]:0.0} ms, slowest {times[^1]:0.0} ms");

var card = new AssetInfo("ui_summon.vantor_ab", "Card.prefab");
((SceneObject)ResourcesManager.Instance.Load(card)!).AddComponent<GoPoolItem>(); // makes its copies come from a pool
var parent = new SceneObject("parent").Transform;
// One copy goes through its whole life before the measurement: created, started by a frame, then
// given back. The loops below can then reuse it instead of building a new one.
var first = ResourcesManager.Instance.Instantiate(card, parent);
platform.RunFrame(0.02); // starts the object's components
ResourcesManager.Instance.Destroy(first);
// Warm-up outside the measurement, so that compiling the methods and filling caches isn't counted.
for (var i = 0; i < 1000; i++)
{
    RentAndReturn();
}
const int rents = 100_000;
// Counts this thread only. The variable holds the starting value first, and the difference after
// the loop.
var allocated = GC.GetAllocatedBytesForCurrentThread();
var start = Stopwatch.GetTimestamp();
for (var i = 0; i < rents; i++)
{
    RentAndReturn();
}
var time = Stopwatch.GetElapsedTime(start);
allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
Console.WriteLine($"a pooled object taken and given back: {time.TotalMicroseconds / rents:0.00} µs, {(double)allocated / rents:0.0} bytes, goal 0");

double Load()
{
    // Closes the bundles before the clock starts, so that each run has to open them again and the
    // unloading itself isn't timed.
    loader.UnloadAll(unloadAllLoadedObjects: true);
    var start = Stopwatch.GetTimestamp();
    foreach (var asset in wanted)
    {
        // A failed load ends the program, as skipping the asset would make the run look faster
        // than it is.
        if (loader.SyncLoadAsset(asset) == null)
        {
            throw new InvalidOperationException(asset.path);
        }
    }
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}

void RentAndReturn() => ResourcesManager.Instance.Destroy(ResourcesManager.Instance.Instantiate(card, parent));

namespace Vantor.Benchmarks
{
    /// <summary>Prepares the assets.</summary>
    internal sealed class Starter : Component
    {
        public static bool IsReady { get; private set; }

        protected override void Started() => StartRoutine(Start());

        private static IEnumerator Start()
        {
            // The routine goes on once the initialisation has finished, so IsReady must be set
            // after this line and not before.
            yield return AssetBundleLoader.GetInstance().InitAssetBundleLoader();
            IsReady = true;
        }
    }
}
