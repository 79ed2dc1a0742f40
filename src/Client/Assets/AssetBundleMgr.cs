namespace Vantor.ABManager;

/// <summary>
/// Unloads bundles: that of a screen that is done with, all of them, or those from which nothing was taken for a while.
/// For the last, somebody has to tell of each load and ask for the sweep.
/// </summary>
public sealed class AssetBundleMgr
{
    private const int _never = -1;
    private const int _delay = 30;

    private readonly Dictionary<AssetBundleObjInfo, AssetBundleMgrInfo> BundleList = [];

    /// <summary>An asset was taken: its bundle, and what that depends on, stay for a while longer.</summary>
    public void UpdateLastLoadTime(AssetInfo assetInfo)
    {
        if (AssetBundleObjInfoManager.GetInstance().GetAssetBundleObjInfo(assetInfo.BundleName) is { } bundle)
        {
            UpdateLastLoadTime(bundle, assetInfo);
        }
    }

    public void UpdateLastLoadTime(AssetBundleObjInfo bundle, AssetInfo assetInfo)
    {
        var time = GetUnloadTime(bundle);
        var record = _UpdateLastLoadTime(bundle, time);
        if (!record.AssetInfoList.Contains(assetInfo))
        {
            record.AssetInfoList.Add(assetInfo);
        }
        foreach (var name in bundle.BundleInfo.DependentBundleList)
        {
            if (AssetBundleObjInfoManager.GetInstance().GetAssetBundleObjInfo(name) is { } needed)
            {
                _UpdateLastLoadTime(needed, time);
            }
        }
    }

    /// <summary>Unloads the bundles whose time has come. What was loaded from them stays.</summary>
    public void UnloadUnusedBundle()
    {
        var now = (int)Time.RealNow;
        var due = BundleList.Where(entry => entry.Value.UnloadTime > 0 && entry.Value.UnloadTime <= now).Select(static entry => entry.Key).ToArray();
        foreach (var bundle in due)
        {
            UnloadAssetBundle(bundle, false);
            Log.Info($"UnloadUnusedBundle : {bundle.BundleInfo.bundleName}");
            BundleList.Remove(bundle);
        }
        Bundle.UnloadUnused();
    }

    /// <summary>Unloads a bundle; its assets are loaded anew when somebody wants them.</summary>
    public void UnloadAssetBundle(AssetBundleObjInfo bundle, bool unloadAllLoadedObjects)
    {
        bundle.AssetBundleObj?.Unload(unloadAllLoadedObjects);
        bundle.AssetBundleObj = null;
        if (!BundleList.TryGetValue(bundle, out var record))
        {
            return;
        }
        record.UnloadTime = 0;
        foreach (var asset in record.AssetInfoList)
        {
            GoPoolMgr.GetInstance().GetPool(asset.path).Clear();
            asset.AssetObject = null;
        }
        record.AssetInfoList.Clear();
    }

    /// <summary>A screen won't open again soon: its bundle goes with all that was loaded from it.</summary>
    public void UnloadUI(AssetInfo assetInfo)
    {
        if (AssetBundleObjInfoManager.GetInstance().GetAssetBundleObjInfo(assetInfo.BundleName) is { } bundle)
        {
            BundleList.Remove(bundle);
            UnloadAssetBundle(bundle, true);
        }
    }

    public void Clear()
    {
        BundleList.Clear();
        AssetBundleLoader.GetInstance().UnloadAll(true);
    }

    private static int GetUnloadTime(AssetBundleObjInfo bundle)
    {
        var name = bundle.BundleInfo.bundleName;
        var stays = name.StartsWith("fonts", StringComparison.Ordinal) || name.StartsWith("game_worldmap_", StringComparison.Ordinal) ||
            name.StartsWith("ui_", StringComparison.Ordinal) || name.Contains("shader", StringComparison.Ordinal);
        return stays ? _never : (int)Time.RealNow + _delay;
    }

    private AssetBundleMgrInfo _UpdateLastLoadTime(AssetBundleObjInfo bundle, int time)
    {
        if (!BundleList.TryGetValue(bundle, out var record))
        {
            BundleList[bundle] = record = new AssetBundleMgrInfo();
        }
        if (record.UnloadTime != _never)
        {
            record.UnloadTime = time;
        }
        return record;
    }
}
