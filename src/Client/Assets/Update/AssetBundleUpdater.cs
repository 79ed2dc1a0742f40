using System.Collections;
using System.Globalization;
using System.Text;

namespace Vantor.ABManager;

/// <summary>Downloads the bundles that a newer set has and this device lacks.</summary>
public sealed class AssetBundleUpdater
{
    /// <summary>The ending of files that wait for the rest of their set.</summary>
    private const string Waiting = ".waiting";

    private const string _sizes = "/MapFile.txt";

    private readonly List<string> mAssetNameList = [];
    private readonly List<string> _hashes = [];
    private readonly List<int> FileSizeList = [];
    private bool _isSilent;

    /// <summary>Bytes in all.</summary>
    public int LoadSize { get; private set; }

    /// <summary>Bytes of the files that are done with, well or badly.</summary>
    public int LoadedSize { get; private set; }

    public int DownLoadFailCount { get; private set; }

    /// <summary>The bundle with code is among those that this device lacks.</summary>
    public bool UpdateAssembly { get; private set; }

    /// <summary>Compares the sets, and notes in the server's list where each bundle is or will be.</summary>
    public IEnumerator InitUpdate(List<AssetBundleInfo> local, List<AssetBundleInfo> server)
    {
        var known = local.ToDictionary(static info => info.bundleName);
        foreach (var info in server)
        {
            if (known.TryGetValue(info.bundleName, out var same) && same.GUID == info.GUID)
            {
                info.ABResourcesPathIndex = same.ABResourcesPathIndex;
                continue;
            }
            info.ABResourcesPathIndex = 1;
            UpdateAssembly |= info.bundleName == ABResourcesFolder.GetInstance().Assembly.mtest_txt.BundleName;
            if (IsWaiting(info))
            {
                continue; // an earlier update got this far
            }
            Log.Info($"InitUpdate:{info.bundleName}");
            mAssetNameList.Add(info.bundleName);
            _hashes.Add(info.GUID);
            FileSizeList.Add(0);
        }
        yield return LoadMapFile();
    }

    /// <summary>
    /// One after the other. What fails is counted, and doesn't keep the others from coming, unless the line has gone silent: each would
    /// take as long to fail. What has arrived needn't come again.
    /// </summary>
    public IEnumerator DownLoadAssetBundle()
    {
        for (var i = 0; i < mAssetNameList.Count && !_isSilent; i++)
        {
            yield return DownLoadSingleBundle(mAssetNameList[i], _hashes[i]);
            LoadedSize += FileSizeList[i];
        }
    }

    /// <summary>What still waits now belongs to a set that will never be complete.</summary>
    internal static void DeleteWaiting()
    {
        foreach (var file in Directory.GetFiles(AssetBundlePath.GetInstance().ExternalStorePath, "*" + Waiting))
        {
            File.Delete(file);
        }
    }

    private static string PathOf(string bundle) => Path.Combine(AssetBundlePath.GetInstance().ExternalStorePath, bundle);

    /// <summary>The name decides where the file is written, so it must be that of a bundle and nothing more.</summary>
    private static bool IsPlainName(string name) =>
        name.EndsWith("." + AssetBundlePath.ABExtention, StringComparison.Ordinal) && name.IndexOfAny(['/', '\\', ':', '\0']) < 0;

    /// <summary>Whether the file has arrived that this entry means, and waits for the rest of its set.</summary>
    private static bool IsWaiting(AssetBundleInfo info)
    {
        try
        {
            var file = PathOf(info.bundleName) + Waiting;
            return IsPlainName(info.bundleName) && File.Exists(file) && BundleHash.Of(File.ReadAllBytes(file)) == info.GUID;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Puts the file in its place. False if it hasn't arrived, or waits no longer.</summary>
    internal static bool TakeWaiting(AssetBundleInfo info)
    {
        if (!IsWaiting(info))
        {
            return false;
        }
        File.Move(PathOf(info.bundleName) + Waiting, PathOf(info.bundleName), overwrite: true);
        return true;
    }

    private IEnumerator LoadMapFile()
    {
        using var request = WebRequest.Get(AssetBundlePath.GetInstance().WebServerPathUrl + _sizes);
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
            Log.Warning($"The server names a bundle \"{name}\", which is no name for a file.");
            DownLoadFailCount++;
            yield break;
        }
        using var request = new WebRequest($"{AssetBundlePath.GetInstance().WebServerPathUrl}/{Uri.EscapeDataString(name)}") { IsLarge = true }.Send();
        yield return request;
        if (!request.IsSuccess)
        {
            AssetBundleInfoCacheCreater.LogFailure(request);
            DownLoadFailCount++;
            _isSilent = request.IsTimeout;
        }
        else if (BundleHash.Of(request.Bytes) != hash)
        {
            Log.Warning($"{name} has arrived damaged.");
            DownLoadFailCount++;
        }
        else
        {
            SaveDownLoadedFile(PathOf(name) + Waiting, request.Bytes);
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
