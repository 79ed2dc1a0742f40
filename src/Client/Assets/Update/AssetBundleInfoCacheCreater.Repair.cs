using System.Collections;
using System.Collections.Concurrent;
using Vantor.Data.Config;

namespace Vantor.ABManager;

/// <content>
/// The part that checks for missing and damaged bundles at each start. They are downloaded again. If the server doesn't have them, another
/// complete set is used: the program's own, or the server's newer one.
/// </content>
public sealed partial class AssetBundleInfoCacheCreater
{
    /// <summary>Modification times of the files that were found undamaged, by path and hash. Later checks don't read these files again.</summary>
    private static readonly ConcurrentDictionary<(string Path, string Hash), DateTime> _intactFiles = [];

    /// <summary>Missing or damaged bundles of the current set that could not be replaced.</summary>
    public List<AssetBundleInfo> Damaged { get; private set; } = [];

    /// <summary>Replaces damaged bundles: downloads them, or changes to the program's own set, or to the server's.</summary>
    /// <param name="damaged">The missing or damaged bundles of the set in use.</param>
    /// <param name="shipped">The description of the program's own set; null if it can't be read.</param>
    private IEnumerator RepairBundles(List<AssetBundleInfo> damaged, ConfigInfo? shipped)
    {
        Damaged = damaged;
        if (_AssetBundleInfoCache.AssetBundleInfoList.Count == 0)
        {
            // The program's own set of bundles is damaged, too.
            var unreadable = shipped == null ? AssetBundlePath.ConfigBundleName : AssetBundlePath.AssetDependentFileBundleName;
            Damaged = [new AssetBundleInfo(unreadable, "", [])];
        }
        if (Damaged.Count == 0)
        {
            yield break;
        }
        Log.Warning($"Missing or damaged: {string.Join(", ", Damaged.Select(static info => info.bundleName))}");
        if (WebVersionId >= 0) // the server can be reached
        {
            yield return DownloadDamaged();
        }
        if (Damaged.Count > 0 && shipped != null)
        {
            var shippedBundles = new RoutineResult<List<AssetBundleInfo>>();
            yield return LoadMainifestFile(AssetBundlePath.GetInstance().StreamingAssetPathUrl, shippedBundles);
            var checking = FindDamaged(shippedBundles.Value!);
            yield return Wait.Until(() => checking.IsCompleted);
            if (shippedBundles.Value!.Count > 0 && checking.Result.Count == 0)
            {
                UseShippedSet(shipped, shippedBundles.Value);
                Damaged = [];
            }
        }
        if (Damaged.Count > 0)
        {
            yield return InitUpdate();
            yield return DoHotUpdate();
        }
    }

    private static Task<List<AssetBundleInfo>> FindDamaged(List<AssetBundleInfo> bundles)
    {
        var path = AssetBundlePath.GetInstance();
        return Background.Run(() => bundles.FindAll(info => !IsIntact(path.FileOf(info), info.GUID)));
    }

    private static bool IsIntact(string path, string hash)
    {
        try
        {
            var changeTime = File.GetLastWriteTimeUtc(path);
            if (_intactFiles.TryGetValue((path, hash), out var knownChangeTime) && knownChangeTime == changeTime)
            {
                return true;
            }
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, 64 << 10);
            if (BundleHash.Compute(file) != hash)
            {
                return false;
            }
            _intactFiles[(path, hash)] = changeTime;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException) // ArgumentException: an invalid name
        {
            return false;
        }
    }

    /// <summary>Downloads the damaged bundles again, if the server still has the same versions of them.</summary>
    private IEnumerator DownloadDamaged()
    {
        var onServer = new RoutineResult<List<AssetBundleInfo>>();
        yield return LoadMainifestFile(AssetBundlePath.GetInstance().WebServerPathUrl, onServer);
        var updater = new AssetBundleUpdater();
        var replacements = onServer.Value!.FindAll(info => Damaged.Exists(damaged => damaged.bundleName == info.bundleName && damaged.GUID == info.GUID));
        yield return updater.InitUpdate(local: [], replacements);
        yield return updater.DownLoadAssetBundle();
        try
        {
            foreach (var info in Damaged.FindAll(AssetBundleUpdater.TryPutInUse))
            {
                info.ABResourcesPathIndex = AssetBundlePath.DownloadFolder;
                Damaged.Remove(info);
            }
            SaveAssetBundleInfoCacheSerializ(_AssetBundleInfoCache, CacheFile);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The downloaded bundles can't be stored: {error.Message}"); // the next start downloads them again
        }
    }
}
