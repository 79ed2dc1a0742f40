using System.Collections;
using System.Globalization;
using System.Text;

namespace Vantor.ABManager;

/// <summary>Downloads new bundles from the server, and replaces missing or damaged ones. A set is one version of all bundles.</summary>
public sealed class AssetBundleUpdater
{
    /// <summary>Suffix of downloaded files whose set isn't complete yet.</summary>
    private const string _waitingSuffix = ".waiting";

    /// <summary>The server's file with the sizes of bundles in bytes, as "name,size;name,size".</summary>
    private const string _mapFile = "/MapFile.txt";

    /// <summary>Names of the bundles to download.</summary>
    private readonly List<string> mAssetNameList = [];

    /// <summary>Hashes of the bundles to download, in the order of <see cref="mAssetNameList"/>.</summary>
    private readonly List<string> _hashes = [];

    /// <summary>Sizes in bytes of the bundles to download, in the order of <see cref="mAssetNameList"/>; 0 if unknown.</summary>
    private readonly List<int> FileSizeList = [];

    /// <summary>Whether a download has timed out, which ends the update.</summary>
    private bool _hasTimedOut;

    /// <summary>Number of bytes to download, without the bundles whose size is unknown.</summary>
    public int LoadSize { get; private set; }

    /// <summary>Size in bytes of the files that have been downloaded or have failed.</summary>
    public int LoadedSize { get; private set; }

    /// <summary>Number of bundles that couldn't be downloaded.</summary>
    public int DownLoadFailCount { get; private set; }

    /// <summary>Whether the game has to start again after the update, because the bundle for program code has changed.</summary>
    public bool UpdateAssembly { get; private set; }

    /// <summary>Lists the bundles to download, and sets the folder of each bundle in <paramref name="server"/>.</summary>
    public IEnumerator InitUpdate(List<AssetBundleInfo> local, List<AssetBundleInfo> server)
    {
        var localBundles = local.ToDictionary(static info => info.bundleName);
        foreach (var info in server)
        {
            if (localBundles.TryGetValue(info.bundleName, out var present) && present.GUID == info.GUID)
            {
                info.ABResourcesPathIndex = present.ABResourcesPathIndex;
                continue;
            }
            info.ABResourcesPathIndex = AssetBundlePath.DownloadFolder;
            UpdateAssembly |= info.bundleName == ABResourcesFolder.GetInstance().Assembly.mtest_txt.BundleName; // mtest.txt is meant for program code
            if (IsWaiting(info))
            {
                continue; // already downloaded by an earlier update that was not completed
            }
            Log.Info($"InitUpdate:{info.bundleName}");
            mAssetNameList.Add(info.bundleName);
            _hashes.Add(info.GUID);
            FileSizeList.Add(0);
        }
        yield return LoadMapFile();
    }

    /// <summary>Downloads the bundles one after the other. Only a timeout ends the update, because the other downloads would time out too.</summary>
    public IEnumerator DownLoadAssetBundle()
    {
        for (var i = 0; i < mAssetNameList.Count && !_hasTimedOut; i++)
        {
            yield return DownLoadSingleBundle(mAssetNameList[i], _hashes[i]);
            LoadedSize += FileSizeList[i];
        }
    }

    /// <summary>Deletes the bundles of sets that were never completed. Called when a newer set has been put in use.</summary>
    internal static void DeleteUnusedDownloads()
    {
        foreach (var file in Directory.GetFiles(AssetBundlePath.GetInstance().ExternalStorePath, "*" + _waitingSuffix))
        {
            File.Delete(file);
        }
    }

    /// <summary>Takes downloaded bundles out of use, but keeps them. If the player accepts the same update again, they aren't downloaded again.</summary>
    internal static void SetAside(List<AssetBundleInfo> bundles)
    {
        try
        {
            foreach (var file in bundles.Where(static info => info.ABResourcesPathIndex == AssetBundlePath.DownloadFolder).Select(static info => PathOf(info.bundleName)).Where(File.Exists))
            {
                File.Move(file, file + _waitingSuffix, overwrite: true);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Downloaded assets can't be kept: {error.Message}");
        }
    }

    private static string PathOf(string bundle) => Path.Combine(AssetBundlePath.GetInstance().ExternalStorePath, bundle);

    /// <summary>Whether a name is the file name of a bundle, without a path. With a path, the server could write files into other folders.</summary>
    private static bool IsPlainName(string name) =>
        name.EndsWith("." + AssetBundlePath.ABExtention, StringComparison.Ordinal) && name.IndexOfAny(['/', '\\', ':', '\0']) < 0;

    /// <summary>Whether a bundle has been downloaded but isn't in use yet.</summary>
    private static bool IsWaiting(AssetBundleInfo info)
    {
        try
        {
            var file = PathOf(info.bundleName) + _waitingSuffix;
            return IsPlainName(info.bundleName) && File.Exists(file) && BundleHash.Compute(File.ReadAllBytes(file)) == info.GUID;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Puts a downloaded bundle in use. Returns false if it has not been downloaded, or is already in use.</summary>
    internal static bool TryPutInUse(AssetBundleInfo info)
    {
        if (!IsWaiting(info))
        {
            return false;
        }
        File.Move(PathOf(info.bundleName) + _waitingSuffix, PathOf(info.bundleName), overwrite: true);
        return true;
    }

    /// <summary>Loads the sizes of the bundles. Without them, the progress of the download is unknown.</summary>
    private IEnumerator LoadMapFile()
    {
        using var request = WebRequest.Get(AssetBundlePath.GetInstance().WebServerPathUrl + _mapFile);
        yield return request;
        if (!request.IsSuccess)
        {
            AssetBundleInfoCacheCreater.LogFailure(request);
            yield break;
        }
        foreach (var entry in Encoding.UTF8.GetString(request.Bytes).Split(';'))
        {
            var parts = entry.Split(',');
            var index = parts.Length == 2 ? mAssetNameList.IndexOf(parts[0]) : -1;
            if (index >= 0)
            {
                FileSizeList[index] = int.TryParse(parts[1], CultureInfo.InvariantCulture, out var size) ? size : 0;
                LoadSize += FileSizeList[index];
            }
        }
    }

    private IEnumerator DownLoadSingleBundle(string name, string hash)
    {
        if (!IsPlainName(name))
        {
            Log.Warning($"The server's list has a bundle \"{name}\", which isn't a valid file name.");
            DownLoadFailCount++;
            yield break;
        }
        using var request = new WebRequest($"{AssetBundlePath.GetInstance().WebServerPathUrl}/{Uri.EscapeDataString(name)}") { IsLarge = true }.Send(); // without a time limit while it makes progress
        yield return request;
        if (!request.IsSuccess)
        {
            AssetBundleInfoCacheCreater.LogFailure(request);
            DownLoadFailCount++;
            _hasTimedOut = request.IsTimeout;
        }
        else if (BundleHash.Compute(request.Bytes) != hash)
        {
            Log.Warning($"The downloaded bundle {name} is damaged.");
            DownLoadFailCount++;
        }
        else
        {
            SaveDownLoadedFile(PathOf(name) + _waitingSuffix, request.Bytes);
        }
    }

    private void SaveDownLoadedFile(string path, byte[] bytes)
    {
        Log.Info($"SaveDownLoadedFile {path},size {bytes.Length}");
        try
        {
            SafeFile.Write(path, bytes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} can't be written: {error.Message}");
            DownLoadFailCount++;
        }
    }
}
