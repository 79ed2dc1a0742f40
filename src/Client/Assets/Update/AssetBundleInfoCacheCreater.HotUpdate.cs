using System.Collections;
using Vantor.Data.Config;

namespace Vantor.ABManager;

/// <content>
/// The part that replaces the bundles in use with the server's newer set. Downloaded files have temporary names until all have arrived. Then
/// the list of the new set is written, and the files get their final names. If the game ends in between, the next start completes the change.
/// </content>
public sealed partial class AssetBundleInfoCacheCreater
{
    /// <summary>Suffix of a list of bundles that is still being written.</summary>
    private const string _temporarySuffix = ".new";

    /// <summary>Suffix of the list of a new set, until the change to that set is complete.</summary>
    private const string _committedSuffix = ".next";

    /// <summary>The description of the server's set, with its version; null if the server can't be asked.</summary>
    private ConfigInfo? WebConfigInfo;

    /// <summary>The hash of the file from which <see cref="WebConfigInfo"/> was read; empty if there is none.</summary>
    private string _webConfigHash = "";

    /// <summary>The bundles on the server.</summary>
    private List<AssetBundleInfo> _AssetBundleInfoList = [];

    /// <summary>The update that is being prepared or downloaded; null if there is none.</summary>
    public AssetBundleUpdater? aAssetBundleUpdater { get; private set; }

    /// <summary>Whether the last update contained code.</summary>
    public bool UpdateAssembly { get; private set; }

    /// <summary>Determines what has to be downloaded.</summary>
    public IEnumerator InitUpdate()
    {
        if (!IsOutdated)
        {
            yield break;
        }
        var onServer = new RoutineResult<List<AssetBundleInfo>>();
        yield return LoadMainifestFile(AssetBundlePath.GetInstance().WebServerPathUrl, onServer);
        _AssetBundleInfoList = onServer.Value!;
        if (_AssetBundleInfoList.Exists(info => info.bundleName == AssetBundlePath.ConfigBundleName && info.GUID != _webConfigHash))
        {
            Log.Warning("The server's list of bundles belongs to another version, probably because a cache has an old file. The next start tries again.");
            WebVersionId = -1; // until then, the update isn't offered
            yield break;
        }
        aAssetBundleUpdater = new AssetBundleUpdater();
        // Damaged bundles are downloaded again.
        yield return aAssetBundleUpdater.InitUpdate([.. _AssetBundleInfoCache.AssetBundleInfoList.Except(Damaged)], _AssetBundleInfoList);
    }

    /// <summary>Downloads the new set of bundles, and puts it in use if it is complete.</summary>
    public IEnumerator DoHotUpdate()
    {
        if (!IsOutdated || aAssetBundleUpdater == null)
        {
            yield break;
        }
        if (_AssetBundleInfoList.Count > 0) // 0 if the server's list can't be read
        {
            yield return aWwiseHotUpdater.DownLoadPackFile(_signature); // the sounds, which are checked with the publisher's signature
            yield return aAssetBundleUpdater.DownLoadAssetBundle();
            if (aAssetBundleUpdater.DownLoadFailCount == 0)
            {
                Commit(new AssetBundleInfoCache { _ConfigInfo = WebConfigInfo!, AssetBundleInfoList = _AssetBundleInfoList });
            }
        }
        UpdateAssembly = aAssetBundleUpdater.UpdateAssembly;
        aAssetBundleUpdater = null;
    }

    /// <summary>Writes the list of a new set, and puts the set in use. All of its bundles must have arrived.</summary>
    private void Commit(AssetBundleInfoCache cache)
    {
        try
        {
            SaveOrigin();
            SaveAssetBundleInfoCacheSerializ(cache, CacheFile + _committedSuffix);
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

    /// <summary>Gives the files of a new set their final names. Returns false if no list of a new set has been written, or if this fails.</summary>
    private bool FinishCommit()
    {
        if (!File.Exists(CacheFile + _committedSuffix))
        {
            return false;
        }
        try
        {
            foreach (var info in ReadList(CacheFile + _committedSuffix).AssetBundleInfoList.Where(static info => info.ABResourcesPathIndex != AssetBundlePath.ShippedFolder))
            {
                AssetBundleUpdater.TryPutInUse(info);
            }
            aWwiseHotUpdater.UseDownLoaded();
            File.Move(CacheFile + _committedSuffix, CacheFile, overwrite: true);
            AssetBundleUpdater.DeleteUnusedDownloads();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The update can't be completed yet, the next start tries again: {error.Message}");
        }
        catch (Exception error) when (error is IndexOutOfRangeException or ArgumentException)
        {
            Log.Warning($"The update is dropped because its list of bundles is damaged: {error.Message}");
            File.Delete(CacheFile + _committedSuffix);
        }
        return false;
    }
}
