using System.Collections;
using System.Text;
using Vantor.Data.Config;
using Vantor.Tools;

namespace Vantor.ABManager;

/// <summary>
/// Chooses the set of bundles that the game uses. Usually, this is the set of the last start. If the program has a newer one, it is the set that came with
/// the program.
/// </summary>
public sealed partial class AssetBundleInfoCacheCreater
{
    private readonly ServerSignature _signature = new();

    /// <summary>Downloads newer sounds, which aren't in bundles.</summary>
    private readonly WwiseHotUpdater aWwiseHotUpdater = new();

    /// <summary>The set of bundles in use.</summary>
    public AssetBundleInfoCache _AssetBundleInfoCache { get; private set; } = CreateEmpty();

    /// <summary>Version of the set in use; -1 if there is none.</summary>
    public int CurVersionId { get; private set; } = -1;

    /// <summary>Version of the server's set; -1 if the server can't be asked, or if its list of bundles belongs to another version.</summary>
    public int WebVersionId { get; private set; } = -1;

    /// <summary>Whether the server has a newer set of bundles than the one in use.</summary>
    public bool IsOutdated => CurVersionId < WebVersionId;

    /// <summary>Whether the set in use contains downloaded bundles.</summary>
    public bool HasDownloads => _AssetBundleInfoCache.AssetBundleInfoList.Exists(static info => info.ABResourcesPathIndex == AssetBundlePath.DownloadFolder);

    /// <summary>The file that says which program has stored or downloaded the bundles in use, see <see cref="IdentifyProgram"/>.</summary>
    private static string OriginFile => CacheFile + ".origin";

    /// <summary>The public key for the signature of updates; empty if they needn't be signed.</summary>
    private static string Key => BuildSettings.Get("BundleKey");

    /// <summary>The file that stores the list of the bundles in use.</summary>
    private static string CacheFile => Path.Combine(AssetBundlePath.GetInstance().ExternalStorePath, AssetBundlePath.ABResourcesManagerSerializ);

    /// <summary>Deletes the stored list of bundles, so that the next start uses the program's own bundles.</summary>
    public static void DeleteAssetBundleInfoCacheSerializ()
    {
        if (File.Exists(CacheFile))
        {
            File.Delete(CacheFile);
            Log.Info("DeleteAssetBundleInfoCache OK");
        }
    }

    /// <summary>Chooses the set of bundles to use, and replaces missing or damaged ones.</summary>
    public IEnumerator CreateAssetBundleInfoCache()
    {
        var path = AssetBundlePath.GetInstance();
        FinishCommit(); // if the last run has downloaded a whole new set, puts it in use
        if (ReadAssetBundleInfoCacheSerializ())
        {
            CurVersionId = _AssetBundleInfoCache._ConfigInfo.ABVersion;
        }
        var checking = FindDamaged(_AssetBundleInfoCache.AssetBundleInfoList); // runs in the background during the following requests
        var shipped = new RoutineResult<ConfigInfo>();
        yield return LoadConfig(path.StreamingAssetPathUrl, shipped);
        var hasLastStartFailed = StartMark.RemoveLeftOver();
        if (shipped.Value is { } config && (hasLastStartFailed || IsReplacedBy(config)))
        {
            var list = new RoutineResult<List<AssetBundleInfo>>();
            yield return LoadMainifestFile(path.StreamingAssetPathUrl, list);
            if (list.Value is { Count: > 0 } bundles)
            {
                if (hasLastStartFailed)
                {
                    Log.Warning("The last start with downloaded assets broke off, so the game uses its own again.");
                    AssetBundleUpdater.SetAside(_AssetBundleInfoCache.AssetBundleInfoList);
                }
                UseShippedSet(config, bundles);
                checking = FindDamaged(bundles);
            }
        }
        if (path.WebServerPathUrl != "")
        {
            // Only asks for the version of the server's set. The set itself is downloaded later.
            var onServer = new RoutineResult<ConfigInfo>();
            yield return LoadConfig(path.WebServerPathUrl, onServer);
            WebConfigInfo = onServer.Value;
            WebVersionId = onServer.Value?.ABVersion ?? -1;
            _webConfigHash = onServer.FileHash;
        }
        while (!checking.IsCompleted)
        {
            yield return null;
        }
        yield return RepairBundles(checking.Result, shipped.Value);
        Log.Info($"WebVersionId:{WebVersionId},StreamVersionId:{shipped.Value?.ABVersion ?? -1},CurVersionId:{CurVersionId}");
    }

    /// <summary>Reads the version of a set of bundles. If the data ends early, the missing values keep their defaults.</summary>
    public static ConfigInfo GetConfigInfo(byte[] bytes)
    {
        var config = new ConfigInfo();
        try
        {
            SerializeClass.GetInstance().Read_ConfigInfo(bytes, config);
        }
        catch (Exception error) when (error is IndexOutOfRangeException or ArgumentException)
        {
            // the data ends early
        }
        return config;
    }

    private static AssetBundleInfoCache CreateEmpty() => new() { _ConfigInfo = new ConfigInfo(), AssetBundleInfoList = [] };

    /// <summary>
    /// Whether the program's own set replaces the set in use: if it is newer, or has changed without a new version. Also if the set in use was packed for
    /// other components or tables, or downloaded by a program with another public key. Publishers use a new key to get rid of a harmful update.
    /// </summary>
    private bool IsReplacedBy(ConfigInfo shipped)
    {
        if (CurVersionId < shipped.ABVersion)
        {
            return true;
        }
        if (!BundleFingerprint.FitsProgram(AssetBundlePath.GetInstance().ExternalStorePath))
        {
            Log.Warning("The downloaded assets aren't used any more, because they were packed from other sources than this program.");
            return true;
        }
        try
        {
            var origin = File.ReadAllText(OriginFile);
            return CurVersionId == shipped.ABVersion ? origin != IdentifyProgram() : !origin.EndsWith(" " + Key, StringComparison.Ordinal);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return CurVersionId == shipped.ABVersion; // the origin is unknown, so only a newer set stays
        }
    }

    /// <summary>Returns a text that identifies the program: the hash of its own set (empty if its manifest is missing), a space, and its public key.</summary>
    private static string IdentifyProgram()
    {
        var manifest = Path.Combine(AssetBundlePath.GetInstance().ABResourcesPath[AssetBundlePath.ShippedFolder], AssetBundlePath.AssetDependentFileBundleName);
        return $"{(File.Exists(manifest) ? BundleHash.Compute(File.ReadAllBytes(manifest)) : "")} {Key}";
    }

    private static void SaveOrigin() => SafeFile.Write(OriginFile, Encoding.UTF8.GetBytes(IdentifyProgram()));

    /// <summary>Switches to the set that came with the program, and deletes downloaded bundles and sounds. Bundles of an unfinished update stay.</summary>
    private void UseShippedSet(ConfigInfo config, List<AssetBundleInfo> bundles)
    {
        _AssetBundleInfoCache = new AssetBundleInfoCache { _ConfigInfo = config, AssetBundleInfoList = bundles };
        CurVersionId = config.ABVersion;
        try
        {
            // Deletes the lists first, so that they never contain deleted bundles.
            File.Delete(CacheFile + _committedSuffix); // the list of a downloaded set that isn't in use yet
            DeleteAssetBundleInfoCacheSerializ();
            aWwiseHotUpdater.ClearHotUpdateFiles();
            ClearAssetBundle();
            SaveAssetBundleInfoCacheSerializ(_AssetBundleInfoCache, CacheFile);
            SaveOrigin();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The list of bundles isn't stored: {error.Message}"); // the next start creates it again
        }
    }

    /// <summary>Deletes the downloaded bundles, except those of an unfinished update, which have another extension.</summary>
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

    /// <summary>Reads the stored list of bundles. Returns false if there is none, or it can't be read.</summary>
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

    /// <summary>Writes the list of bundles. The file is either replaced completely or not changed.</summary>
    private static void SaveAssetBundleInfoCacheSerializ(AssetBundleInfoCache cache, string file)
    {
        var temporaryFile = CacheFile + _temporarySuffix;
        Folders.OpenToWrite(temporaryFile, FileMode.Create).Dispose(); // creates the file for its owner only
        SerializeClass.GetInstance().Save_AssetBundleInfoCache(temporaryFile, cache);
        File.Move(temporaryFile, file, overwrite: true);
    }

    private static AssetBundleInfoCache ReadList(string file)
    {
        var cache = new AssetBundleInfoCache();
        SerializeClass.GetInstance().Read_AssetBundleInfoCache(File.ReadAllBytes(file), cache);
        return cache.AssetBundleInfoList.TrueForAll(static info => info.ABResourcesPathIndex is AssetBundlePath.ShippedFolder or AssetBundlePath.DownloadFolder)
            ? cache
            : throw new ArgumentException("the folder of a bundle is unknown");
    }

    /// <summary>Loads the version of the set of bundles at an address. The result is null if that fails.</summary>
    private IEnumerator LoadConfig(string address, RoutineResult<ConfigInfo> into)
    {
        address += "/" + AssetBundlePath.ConfigBundleName;
        Log.Info($"LoadConfig:{address}");
        var text = new RoutineResult<TextAsset>();
        yield return LoadFromBundle(address, AssetBundlePath.versionConfigAssetName + ".txt", text);
        if (text.Value != null)
        {
            (into.Value, into.FileHash) = (GetConfigInfo(text.Value.Bytes), text.FileHash);
        }
    }

    /// <summary>Loads the list of bundles from the manifest at an address. The result is empty if that fails.</summary>
    private IEnumerator LoadMainifestFile(string address, RoutineResult<List<AssetBundleInfo>> into)
    {
        var manifest = new RoutineResult<BundleManifest>();
        yield return LoadFromBundle($"{address}/{AssetBundlePath.AssetDependentFileBundleName}", AssetBundlePath.AssetDependentFileAssetName, manifest);
        var found = manifest.Value;
        into.Value = found == null ? [] : [.. found.Bundles.Select(name => new AssetBundleInfo(name, found.HashOf(name), [.. found.AllDependencies(name)]))];
        if (into.Value.Count == 0)
        {
            Log.Error("AssetBundleInfoList 为空"); // the list is empty
        }
    }

    /// <summary>Loads one asset from a bundle that isn't needed for anything else. The server's bundles must be signed if the program has a key.</summary>
    private IEnumerator LoadFromBundle<T>(string address, string asset, RoutineResult<T> into) where T : EngineObject
    {
        using var request = new WebRequest(address) { ReadsFiles = true }.Send();
        yield return request;
        if (!request.IsSuccess)
        {
            LogFailure(request);
            yield break;
        }
        if (!address.StartsWith(AssetBundlePath.GetInstance().StreamingAssetPathUrl, StringComparison.Ordinal))
        {
            yield return _signature.Load();
            if (!_signature.Accepts(Path.GetFileName(address), request.Bytes))
            {
                yield break;
            }
            if (!BundleFingerprint.FitsProgram(request.Bytes))
            {
                Log.Warning($"The update at {address} isn't used, because it was packed from other sources than this program.");
                yield break;
            }
        }
        var loading = Bundle.OpenAsync(Path.GetFileName(address), request.Bytes);
        yield return loading;
        (into.Value, into.FileHash) = (loading.Result?.Load<T>(asset), BundleHash.Compute(request.Bytes));
        loading.Result?.Unload(destroyAssets: false);
    }

    internal static void LogFailure(WebRequest request) => Log.Warning($"WebRequest {request.Address} Load Error:{request.Error}");

    /// <summary>Receives the result of a routine, because a routine can't return a value.</summary>
    private sealed class RoutineResult<T> where T : class
    {
        public T? Value { get; set; }

        /// <summary>The hash of the file from which the result was read.</summary>
        public string FileHash { get; set; } = "";
    }
}
