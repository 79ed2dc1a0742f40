using System.Collections;
using Vantor.Data.Config;

namespace Vantor.ABManager;

/// <summary>Loads assets out of their bundles, and newer bundles from the server. So far there are no bundles.</summary>
public sealed class AssetBundleLoader : AssetBundle_Singleton<AssetBundleLoader>
{
    /// <summary>Which set of bundles is in use.</summary>
    public ConfigInfo ConfigInfo { get; } = new();

    /// <summary>The server has a newer set.</summary>
    public bool CheckHotupdate => false;

    /// <summary>Bytes to download, known after <see cref="InitUpdate"/>.</summary>
    public int GetHotUpdateSize => 0;

    public int GetHotUpdateLoadedSize => 0;

    public IEnumerator InitAssetBundleLoader()
    {
        yield break;
    }

    /// <summary>Finds out what has to be downloaded.</summary>
    public IEnumerator InitUpdate()
    {
        yield break;
    }

    public IEnumerator HotUpdate()
    {
        yield break;
    }

    /// <summary>Leaves the asset in its <see cref="AssetInfo"/>, or nothing if there is no such asset.</summary>
    public IEnumerator AsyncLoadAsset(AssetInfo info)
    {
        yield break;
    }

    /// <summary>The asset, or null if there is no such asset.</summary>
    public EngineObject? SyncLoadAsset(AssetInfo info) => info.AssetObject;

    /// <summary>A bundle is damaged: one that was downloaded is fetched again at the next start.</summary>
    public void DoLoadFail(string BundleName)
    {
    }

    public void UnloadAssetBundle(string BundleName, bool unloadAllLoadedObjects)
    {
    }

    public void UnloadAll(bool unloadAllLoadedObjects)
    {
    }
}
