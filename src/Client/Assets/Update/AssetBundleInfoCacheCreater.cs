using System.Collections;
using Vantor.Data.Config;

namespace Vantor.ABManager;

/// <summary>
/// Knows which set of bundles is in use, and finds out what the program brought and what the server has. The set is
/// remembered in a file from one start to the next.
/// </summary>
public sealed partial class AssetBundleInfoCacheCreater
{
    /// <summary>In seconds.</summary>
    private const double _usualTime = 30;

    /// <summary>Each start waits for the few bytes that tell whether there is an update. The next one asks again.</summary>
    private const double _patience = 5;

    private readonly WwiseHotUpdater aWwiseHotUpdater = new();

    /// <summary>The set in use.</summary>
    public AssetBundleInfoCache _AssetBundleInfoCache { get; private set; } = Empty();

    /// <summary>-1 while there is no set.</summary>
    public int CurVersionId { get; private set; } = -1;

    /// <summary>-1 when the server can't be asked.</summary>
    public int WebVersionId { get; private set; } = -1;

    public bool IsOutdated => CurVersionId < WebVersionId;

    private static string CacheFile => Path.Combine(AssetBundlePath.GetInstance().ExternalStorePath, AssetBundlePath.ABResourcesManagerSerializ);

    public static void DeleteAssetBundleInfoCacheSerializ()
    {
        if (File.Exists(CacheFile))
        {
            File.Delete(CacheFile);
            Log.Info("DeleteAssetBundleInfoCache OK");
        }
    }

    public IEnumerator CreateAssetBundleInfoCache()
    {
        var path = AssetBundlePath.GetInstance();
        FinishCommit();
        if (ReadAssetBundleInfoCacheSerializ())
        {
            CurVersionId = _AssetBundleInfoCache._ConfigInfo.ABVersion;
        }
        var checking = FindDamaged(_AssetBundleInfoCache.AssetBundleInfoList); // goes on while others are asked, and costs no time
        var shipped = new Fetched<ConfigInfo>();
        yield return LoadConfig(path.StreamingAssetPathUrl, shipped);
        if (shipped.Value is { } config && CurVersionId != config.ABVersion)
        {
            var list = new Fetched<List<AssetBundleInfo>>();
            yield return LoadMainifestFile(path.StreamingAssetPathUrl, list);
            if (list.Value is { Count: > 0 } bundles && (CurVersionId < config.ABVersion || !BuildsOn(bundles)))
            {
                UseShippedSet(config, bundles);
                checking = FindDamaged(bundles);
            }
        }
        if (path.WebServerPathUrl != "")
        {
            var served = new Fetched<ConfigInfo>();
            yield return LoadConfig(path.WebServerPathUrl, served, _patience);
            WebConfigInfo = served.Value;
            WebVersionId = served.Value?.ABVersion ?? -1;
        }
        while (!checking.IsCompleted)
        {
            yield return null;
        }
        yield return MakeWhole(checking.Result, shipped.Value);
        Log.Info($"WebVersionId:{WebVersionId},StreamVersionId:{shipped.Value?.ABVersion ?? -1},CurVersionId:{CurVersionId}");
    }

    /// <summary>What can be read of the configuration; the rest is as in a new one.</summary>
    public static ConfigInfo GetConfigInfo(byte[] bytes)
    {
        var config = new ConfigInfo();
        try
        {
            SerializeClass.GetInstance().Read_ConfigInfo(bytes, config);
        }
        catch (Exception error) when (error is IndexOutOfRangeException or ArgumentException)
        {
            // it ends early
        }
        return config;
    }

    private static AssetBundleInfoCache Empty() => new() { _ConfigInfo = new ConfigInfo(), AssetBundleInfoList = [] };

    /// <summary>
    /// A newer set takes over bundles of the program. After an update of the program itself these may be others, and the set
    /// would be a mixture.
    /// </summary>
    private bool BuildsOn(List<AssetBundleInfo> shipped)
    {
        var hashes = shipped.ToDictionary(static info => info.bundleName, static info => info.GUID);
        return _AssetBundleInfoCache.AssetBundleInfoList.TrueForAll(info => info.ABResourcesPathIndex != 0 || hashes.GetValueOrDefault(info.bundleName) == info.GUID);
    }

    /// <summary>The program has come with newer bundles than are in use: earlier downloads are of no more use.</summary>
    private void UseShippedSet(ConfigInfo config, List<AssetBundleInfo> bundles)
    {
        _AssetBundleInfoCache = new AssetBundleInfoCache { _ConfigInfo = config, AssetBundleInfoList = bundles };
        CurVersionId = config.ABVersion;
        try
        {
            // Without the list nobody looks for the downloads, so it goes first.
            File.Delete(CacheFile + _decided);
            DeleteAssetBundleInfoCacheSerializ();
            aWwiseHotUpdater.ClearHotUpdateFiles();
            ClearAssetBundle();
            SaveAssetBundleInfoCacheSerializ(_AssetBundleInfoCache, CacheFile);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The list of bundles isn't stored: {error.Message}"); // the next start makes it again
        }
    }

    private static void ClearAssetBundle()
    {
        var folder = AssetBundlePath.GetInstance().ExternalStorePath;
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder) : [])
        {
            if (Path.GetExtension(file) == "." + AssetBundlePath.ABExtention)
            {
                File.Delete(file);
            }
        }
    }

    private bool ReadAssetBundleInfoCacheSerializ()
    {
        try
        {
            _AssetBundleInfoCache = ReadList(CacheFile);
            return true;
        }
        catch (Exception error) when (error is FileNotFoundException or DirectoryNotFoundException)
        {
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The list of bundles can't be read: {error.Message}");
            return false;
        }
        catch (Exception error) when (error is IndexOutOfRangeException or ArgumentException)
        {
            Log.Error($"The list of bundles is damaged: {error.Message}");
            DeleteAssetBundleInfoCacheSerializ();
            return false;
        }
    }

    /// <summary>The file is there as a whole, or as it was.</summary>
    private static void SaveAssetBundleInfoCacheSerializ(AssetBundleInfoCache cache, string file)
    {
        SerializeClass.GetInstance().Save_AssetBundleInfoCache(CacheFile + _aside, cache);
        File.Move(CacheFile + _aside, file, overwrite: true);
    }

    private static AssetBundleInfoCache ReadList(string file)
    {
        var cache = new AssetBundleInfoCache();
        SerializeClass.GetInstance().Read_AssetBundleInfoCache(File.ReadAllBytes(file), cache);
        return cache.AssetBundleInfoList.TrueForAll(static info => info.ABResourcesPathIndex is 0 or 1)
            ? cache
            : throw new ArgumentException("a bundle is nowhere");
    }

    /// <summary>The configuration under an address, or null.</summary>
    private static IEnumerator LoadConfig(string address, Fetched<ConfigInfo> into, double timeLimit = _usualTime)
    {
        address += "/" + AssetBundlePath.ConfigBundleName;
        Log.Info($"LoadConfig:{address}");
        var text = new Fetched<TextAsset>();
        yield return LoadFromBundle(address, AssetBundlePath.versionConfigAssetName + ".txt", text, timeLimit);
        if (text.Value != null)
        {
            into.Value = GetConfigInfo(text.Value.Bytes);
        }
    }

    /// <summary>The bundles that the manifest under an address names; none if it can't be had.</summary>
    private static IEnumerator LoadMainifestFile(string address, Fetched<List<AssetBundleInfo>> into)
    {
        var manifest = new Fetched<BundleManifest>();
        yield return LoadFromBundle($"{address}/{AssetBundlePath.AssetDependentFileBundleName}", AssetBundlePath.AssetDependentFileAssetName, manifest);
        var found = manifest.Value;
        into.Value = found == null ? [] : [.. found.Bundles.Select(name => new AssetBundleInfo(name, found.HashOf(name), [.. found.AllDependencies(name)]))];
        if (into.Value.Count == 0)
        {
            Log.Error("AssetBundleInfoList 为空");
        }
    }

    /// <summary>One asset of a bundle that is needed for nothing else.</summary>
    private static IEnumerator LoadFromBundle<T>(string address, string asset, Fetched<T> into, double timeLimit = _usualTime) where T : EngineObject
    {
        using var request = new WebRequest(address) { ReadsFiles = true, TimeLimit = timeLimit }.Send();
        yield return request;
        if (!request.IsSuccess)
        {
            LogFailure(request);
            yield break;
        }
        var loading = Bundle.OpenAsync(Path.GetFileName(address), request.Bytes);
        yield return loading;
        into.Value = loading.Result?.Load<T>(asset);
        loading.Result?.Unload(false);
    }

    internal static void LogFailure(WebRequest request) => Log.Warning($"WebRequest {request.Address} Load Error:{request.Error}");

    /// <summary>What a routine brings back.</summary>
    private sealed class Fetched<T> where T : class
    {
        public T? Value { get; set; }
    }
}
