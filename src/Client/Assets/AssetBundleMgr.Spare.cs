namespace Vantor.ABManager;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AssetBundleMgr
{
    private const int _never = -1;
    private const int _unloadDelaySeconds = 30;

    /// <summary>Reports that an asset was used. Its bundle and the bundles that it depends on stay loaded for a while longer.</summary>
    public void UpdateLastLoadTime(AssetInfo assetInfo)
    {
        if (AssetBundleObjInfoManager.GetInstance().GetAssetBundleObjInfo(assetInfo.BundleName) is { } bundle)
        {
            UpdateLastLoadTime(bundle, assetInfo);
        }
    }

    /// <summary>Reports that an asset of this bundle was used. The bundle and those that it depends on stay loaded for a while longer.</summary>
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

    /// <summary>Unloads all bundles with all their assets.</summary>
    public void Clear()
    {
        BundleList.Clear();
        AssetBundleLoader.GetInstance().UnloadAll(unloadAllLoadedObjects: true);
    }

    /// <summary>Returns when a bundle can be unloaded after one of its assets was used, in seconds since the program's start; -1 for never.</summary>
    private static int GetUnloadTime(AssetBundleObjInfo bundle)
    {
        var name = bundle.BundleInfo.bundleName;
        var stays = name.StartsWith("fonts", StringComparison.Ordinal) || name.StartsWith("game_worldmap_", StringComparison.Ordinal) ||
            name.StartsWith("ui_", StringComparison.Ordinal) || name.Contains("shader", StringComparison.Ordinal);
        return stays ? _never : (int)Time.RealNow + _unloadDelaySeconds;
    }

    /// <summary>Sets the time at which a bundle can be unloaded, and returns its record. Changes nothing if the time is already "never".</summary>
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
