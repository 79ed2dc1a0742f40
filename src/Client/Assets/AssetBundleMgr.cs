namespace Vantor.ABManager;

/// <summary>
/// Unloads bundles: the bundle of a closed screen, all bundles, or those that have not been used for a while. For the last,
/// callers have to report each use with <c>UpdateLastLoadTime</c> and call <see cref="UnloadUnusedBundle"/> from time to time.
/// </summary>
public sealed class AssetBundleMgr
{
    private const int _never = -1;
    private const int _unloadDelaySeconds = 30;

    private readonly Dictionary<AssetBundleObjInfo, AssetBundleMgrInfo> BundleList = [];

    /// <summary>Reports that an asset was used. Its bundle and the bundles that it depends on stay loaded for a while longer.</summary>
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

    /// <summary>Unloads the bundles that have not been used for a while. Assets that were loaded from them stay.</summary>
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

    /// <summary>Unloads a bundle. Its assets are loaded again when they are needed.</summary>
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

    /// <summary>Unloads a screen's bundle together with all assets that were loaded from it. For screens that won't open again soon.</summary>
    public void UnloadUI(AssetInfo assetInfo)
    {
        if (AssetBundleObjInfoManager.GetInstance().GetAssetBundleObjInfo(assetInfo.BundleName) is { } bundle)
        {
            BundleList.Remove(bundle);
            UnloadAssetBundle(bundle, true);
        }
    }

    /// <summary>Unloads all bundles with all their assets.</summary>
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
        return stays ? _never : (int)Time.RealNow + _unloadDelaySeconds;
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
