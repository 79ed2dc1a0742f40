using System.Collections;
using Vantor.Data.Config;

namespace Vantor.ABManager;

/// <summary>
/// The change to the server's set. Its files wait under other names until all have arrived. From the moment at which its list
/// is written there is no way back: whatever happens then, the next start finishes the change. So there is always one whole
/// set.
/// </summary>
public sealed partial class AssetBundleInfoCacheCreater
{
    private const string _aside = ".new";
    private const string _decided = ".next";

    private ConfigInfo? WebConfigInfo;

    /// <summary>The bundles that the server has.</summary>
    private List<AssetBundleInfo> _AssetBundleInfoList = [];

    /// <summary>The update that is prepared or running.</summary>
    public AssetBundleUpdater? aAssetBundleUpdater { get; private set; }

    /// <summary>The last update was to bring code. Stays so.</summary>
    public bool UpdateAssembly { get; private set; }

    public IEnumerator InitUpdate()
    {
        if (!IsOutdated)
        {
            yield break;
        }
        var served = new Fetched<List<AssetBundleInfo>>();
        yield return LoadMainifestFile(AssetBundlePath.GetInstance().WebServerPathUrl, served);
        _AssetBundleInfoList = served.Value!;
        aAssetBundleUpdater = new AssetBundleUpdater();
        yield return aAssetBundleUpdater.InitUpdate([.. _AssetBundleInfoCache.AssetBundleInfoList.Except(Damaged)], _AssetBundleInfoList);
    }

    /// <summary>Downloads, and changes to the new set if nothing is missing.</summary>
    public IEnumerator DoHotUpdate()
    {
        if (!IsOutdated || aAssetBundleUpdater == null)
        {
            yield break;
        }
        yield return aWwiseHotUpdater.DownLoadPackFile();
        yield return aAssetBundleUpdater.DownLoadAssetBundle();
        if (aAssetBundleUpdater.DownLoadFailCount == 0 && _AssetBundleInfoList.Count > 0)
        {
            Commit(new AssetBundleInfoCache { _ConfigInfo = WebConfigInfo!, AssetBundleInfoList = _AssetBundleInfoList });
        }
        UpdateAssembly = aAssetBundleUpdater.UpdateAssembly;
        aAssetBundleUpdater = null;
    }

    private void Commit(AssetBundleInfoCache cache)
    {
        try
        {
            SaveAssetBundleInfoCacheSerializ(cache, CacheFile + _decided);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The update can't be put in use: {error.Message}");
            return;
        }
        if (FinishCommit())
        {
            _AssetBundleInfoCache = cache;
            CurVersionId = cache._ConfigInfo.ABVersion;
            Damaged = [];
        }
    }

    /// <summary>Puts a decided set in place, as far as that hasn't been done. False if there is none, or it can't be done now.</summary>
    private bool FinishCommit()
    {
        if (!File.Exists(CacheFile + _decided))
        {
            return false;
        }
        try
        {
            foreach (var info in ReadList(CacheFile + _decided).AssetBundleInfoList.Where(static info => info.ABResourcesPathIndex != 0))
            {
                AssetBundleUpdater.TakeWaiting(info);
            }
            aWwiseHotUpdater.UseDownLoaded();
            File.Move(CacheFile + _decided, CacheFile, overwrite: true);
            AssetBundleUpdater.DeleteWaiting();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The update isn't in place yet: {error.Message}");
        }
        catch (Exception error) when (error is IndexOutOfRangeException or ArgumentException)
        {
            Log.Warning($"The update is dropped, its list is damaged: {error.Message}");
            File.Delete(CacheFile + _decided);
        }
        return false;
    }
}
