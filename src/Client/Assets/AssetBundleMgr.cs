namespace Vantor.ABManager;

/// <summary>
/// Unloads bundles. Unused bundles are only found if callers report each use with <see cref="UpdateLastLoadTime(AssetInfo)"/>, which none does yet.
/// </summary>
public sealed partial class AssetBundleMgr
{
    /// <summary>The bundles whose use was reported.</summary>
    private readonly Dictionary<AssetBundleObjInfo, AssetBundleMgrInfo> BundleList = [];

    /// <summary>Unloads the bundles whose last reported use was a while ago. Assets that are still in use keep working.</summary>
    public void UnloadUnusedBundle()
    {
        var now = (int)Time.RealNow;
        var due = BundleList.Where(entry => entry.Value.UnloadTime > 0 && entry.Value.UnloadTime <= now).Select(static entry => entry.Key).ToArray();
        foreach (var bundle in due)
        {
            UnloadAssetBundle(bundle, unloadAllLoadedObjects: false);
            Log.Info($"UnloadUnusedBundle : {bundle.BundleInfo.bundleName}");
            BundleList.Remove(bundle);
        }
        Bundle.UnloadUnused(); // frees the memory of assets that nothing uses any more
    }

    /// <summary>Unloads a bundle. Its assets are loaded again when they are needed.</summary>
    /// <param name="unloadAllLoadedObjects">Whether assets that are in use are unloaded too.</param>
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
            asset.AssetObject = null; // only forgets the asset, so that the next use loads it again
        }
        record.AssetInfoList.Clear();
    }

    /// <summary>Unloads a screen's bundle together with all assets that were loaded from it.</summary>
    public void UnloadUI(AssetInfo assetInfo)
    {
        if (AssetBundleObjInfoManager.GetInstance().GetAssetBundleObjInfo(assetInfo.BundleName) is { } bundle)
        {
            BundleList.Remove(bundle);
            UnloadAssetBundle(bundle, unloadAllLoadedObjects: true);
        }
    }
}
