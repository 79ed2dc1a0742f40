using System.Collections;

namespace Vantor.ABManager;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AssetBundleLoader
{
    /// <summary>Initialises the loader and loads all bundles, one after the other.</summary>
    public IEnumerator InitAssetBundleLoaderAndLoadAll()
    {
        yield return InitAssetBundleLoader();
        foreach (var entry in AssetBundleObjInfoManager.GetInstance().ForeachAssetBundle.ToArray())
        {
            yield return AsyncLoadBundle(entry.BundleInfo.bundleName);
        }
    }

    public EngineObject? SyncLoadAsset(string bundleName, string assetName) => SyncLoadAsset<EngineObject>(bundleName, assetName);

    /// <summary>Logs an error if the condition is true. Throws nothing.</summary>
    public void ThrowException(bool condition, string text)
    {
        if (condition)
        {
            Log.Error(text);
        }
    }
}
