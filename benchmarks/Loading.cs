using Vantor.ABManager;

namespace Vantor.Benchmarks;

/// <summary>Measures loading 200 small assets. Also measures taking an object from a pool and returning it.</summary>
internal static class Loading
{
    private const int _count = 200;
    private const int _rents = 1000;

    public static void Run()
    {
        Log.Enabled = false;
        var platform = new Headless { WindowSize = new Vector2(1280, 720) };
        Loop.Start(platform);
        Starter.Run(() => platform.RunFrame(0.02));

        // Takes assets of skins, without ui_parts (parts of other skins) and ui_look (examples).
        var assets = AssetBundleObjInfoManager.GetInstance().ForeachAssetBundle
            .SelectMany(static bundle => Bundle.Open(Path.Combine(Folders.Shipped, "bundles", bundle.BundleInfo.bundleName))!.AssetNames.Select(name => new AssetInfo(bundle.BundleInfo.bundleName, name)))
            .Where(static asset => asset.BundleName.StartsWith("ui_") && !asset.BundleName.StartsWith("ui_parts") && !asset.BundleName.StartsWith("ui_look"))
            .Where(static (_, i) => i % 3 == 0) // only every third asset, so that they come from more bundles
            .Take(_count)
            .ToArray();
        Console.WriteLine($"{assets.Length} assets of {assets.Select(static asset => asset.BundleName).Distinct().Count()} closed bundles");
        Console.WriteLine($"loaded the first time: {Load(assets):0.0} ms");
        Measure.Print("loaded later", goal: 100, [.. Enumerable.Range(0, 30).Select(_ => Load(assets))]);

        var card = new AssetInfo("ui_summon.vantor_ab", "Card.prefab");
        ((SceneObject)ResourcesManager.Instance.Load(card)!).AddComponent<GoPoolItem>(); // makes its copies come from a pool
        var parent = new SceneObject("parent").Transform;
        var first = ResourcesManager.Instance.Instantiate(card, parent);
        platform.RunFrame(0.02); // starts the object's components
        ResourcesManager.Instance.Destroy(first);
        Measure.Report($"a pooled object taken and returned {_rents} times", goal: null, () =>
        {
            for (var i = 0; i < _rents; i++)
            {
                ResourcesManager.Instance.Destroy(ResourcesManager.Instance.Instantiate(card, parent));
            }
        });
    }

    /// <summary>Loads assets whose bundles are closed. Returns the time in milliseconds.</summary>
    private static double Load(AssetInfo[] assets)
    {
        AssetBundleLoader.GetInstance().UnloadAll(unloadAllLoadedObjects: true);
        var start = Stopwatch.GetTimestamp();
        foreach (var asset in assets)
        {
            if (AssetBundleLoader.GetInstance().SyncLoadAsset(asset) == null)
            {
                throw new InvalidOperationException(asset.path);
            }
        }
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
