using System.Collections;
using System.Runtime.CompilerServices;
using Vantor.Data.Config;

namespace Vantor.ABManager;

/// <summary>
/// Loads assets out of their bundles, at once or over frames, and newer bundles from the server. A bundle stays loaded until
/// somebody unloads it.
/// </summary>
public sealed partial class AssetBundleLoader : AssetBundle_Singleton<AssetBundleLoader>
{
    private readonly AssetBundleInfoCacheCreater _AssetBundleInfoCacheCreater = new();
    private readonly ConditionalWeakTable<AssetInfo, AssetBundleLoader> _filled = [];
    private bool HasInit;

    /// <summary>Which set of bundles is in use.</summary>
    public ConfigInfo ConfigInfo => _AssetBundleInfoCacheCreater._AssetBundleInfoCache._ConfigInfo;

    /// <summary>Names of bundles that are missing or damaged, and can't be had from the server: the game can't be played.</summary>
    public IReadOnlyList<string> Damaged => [.. _AssetBundleInfoCacheCreater.Damaged.Select(static info => info.bundleName)];

    /// <summary>The server has a newer set.</summary>
    public bool CheckHotupdate => _AssetBundleInfoCacheCreater.IsOutdated;

    /// <summary>Bytes to download, known after <see cref="InitUpdate"/>.</summary>
    public int GetHotUpdateSize => _AssetBundleInfoCacheCreater.aAssetBundleUpdater?.LoadSize ?? 0;

    public int GetHotUpdateLoadedSize => _AssetBundleInfoCacheCreater.aAssetBundleUpdater?.LoadedSize ?? 0;

    /// <summary>The last update was to bring code, whether or not all of it has arrived.</summary>
    public bool GetUpdateAssembly => _AssetBundleInfoCacheCreater.UpdateAssembly;

    /// <summary>Finds out which bundles there are. Before that, no asset can be loaded.</summary>
    public IEnumerator InitAssetBundleLoader()
    {
        if (HasInit)
        {
            yield break;
        }
        HasInit = true;
        yield return _AssetBundleInfoCacheCreater.CreateAssetBundleInfoCache();
        UseSet();
    }

    /// <summary>Finds out what has to be downloaded.</summary>
    public IEnumerator InitUpdate() => _AssetBundleInfoCacheCreater.InitUpdate();

    /// <summary>Downloads the newer set and puts it in use, if all of it has arrived.</summary>
    public IEnumerator HotUpdate()
    {
        var version = _AssetBundleInfoCacheCreater.CurVersionId;
        yield return _AssetBundleInfoCacheCreater.DoHotUpdate();
        if (_AssetBundleInfoCacheCreater.CurVersionId == version)
        {
            yield break;
        }
        UnloadAll(false);
        UseSet();
        // What is on the screen keeps its assets; whoever asks again gets the new ones.
        foreach (var (info, _) in _filled)
        {
            info.AssetObject = null;
        }
        _filled.Clear();
        GoPoolMgr.GetInstance().Clear();
    }

    /// <summary>Null for an unknown bundle. Its <see cref="AssetBundleObjInfo.AssetBundleObj"/> is null if it can't be loaded.</summary>
    public AssetBundleObjInfo? SyncLoadBundle(string bundleName) => Find(bundleName) is { } entry ? SyncLoadBundle(entry) : null;

    /// <summary>An asset may be made of others, so all bundles that it could need come first. It does without those that can't be loaded.</summary>
    public AssetBundleObjInfo SyncLoadBundle(AssetBundleObjInfo entry)
    {
        foreach (var name in entry.BundleInfo.DependentBundleList)
        {
            if (Find(name) is not { } needed)
            {
                break;
            }
            Load(needed);
        }
        Load(entry);
        return entry;
    }

    /// <summary>The asset, or null if there is no such asset.</summary>
    public EngineObject? SyncLoadAsset(AssetInfo info) => SyncLoadAsset<EngineObject>(info);

    /// <summary>The asset as one of the kinds that its file can be, such as a sprite or a texture. Null if it was loaded as another.</summary>
    public T? SyncLoadAsset<T>(AssetInfo info) where T : EngineObject
    {
        if (info.AssetObject == null)
        {
            Keep(info, SyncLoadAsset<T>(info.BundleName, info.AssetName));
        }
        return info.AssetObject as T;
    }

    /// <summary>The asset, which is kept nowhere.</summary>
    public T? SyncLoadAsset<T>(string bundleName, string assetName) where T : EngineObject =>
        SyncLoadBundle(bundleName)?.AssetBundleObj?.Load<T>(assetName);

    /// <summary>The bundles that it depends on stay loaded.</summary>
    public void UnloadAssetBundle(string bundleName, bool unloadAllLoadedObjects)
    {
        if (Find(bundleName) is { AssetBundleObj: { } bundle } entry)
        {
            bundle.Unload(unloadAllLoadedObjects);
            entry.AssetBundleObj = null;
        }
    }

    public void UnloadAll(bool unloadAllLoadedObjects)
    {
        foreach (var entry in AssetBundleObjInfoManager.GetInstance().ForeachAssetBundle)
        {
            entry.AssetBundleObj = null;
        }
        Bundle.UnloadAll(unloadAllLoadedObjects);
    }

    /// <summary>
    /// A bundle is damaged. If it was downloaded, the next start goes back to the program's own set, and until then the program's own
    /// bundle takes its place.
    /// </summary>
    public void DoLoadFail(string BundleName)
    {
        if (Find(BundleName) is not { BundleInfo.ABResourcesPathIndex: not 0 } entry)
        {
            return;
        }
        AssetBundleInfoCacheCreater.DeleteAssetBundleInfoCacheSerializ();
        var own = Path.Combine(AssetBundlePath.GetInstance().ABResourcesPath[0], BundleName);
        if (entry.AssetBundleObj == null && File.Exists(own))
        {
            entry.AssetBundleObj = Bundle.Open(own);
        }
    }

    private static AssetBundleObjInfo? Find(string bundleName) => AssetBundleObjInfoManager.GetInstance().GetAssetBundleObjInfo(bundleName);

    private void UseSet()
    {
        AssetBundleObjInfoManager.GetInstance().Init(_AssetBundleInfoCacheCreater._AssetBundleInfoCache);
        PrefabReader.GetInstance().UseTheme(SyncLoadAsset<TextAsset>("ui.vantor_ab", "theme.xml"));
    }

    private void Keep(AssetInfo info, EngineObject? asset)
    {
        info.AssetObject = asset;
        if (asset != null)
        {
            _filled.TryAdd(info, this);
        }
    }

    private void Load(AssetBundleObjInfo entry)
    {
        if (entry.AssetBundleObj != null)
        {
            return;
        }
        var path = AssetBundlePath.GetInstance().FileOf(entry.BundleInfo);
        try
        {
            entry.AssetBundleObj = IsShipped(entry) && File.Exists(path) ? Bundle.Open(path) : Open(entry, File.ReadAllBytes(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The bundle {path} can't be read: {error.Message}");
        }
        if (entry.AssetBundleObj == null)
        {
            DoLoadFail(entry.BundleInfo.bundleName);
        }
    }

    private static Bundle? Open(AssetBundleObjInfo entry, byte[] file) => IsWhole(entry, file) ? Bundle.Open(entry.BundleInfo.bundleName, file) : null;

    /// <summary>Nobody replaces these files while the game runs, so they needn't be in memory.</summary>
    private static bool IsShipped(AssetBundleObjInfo entry) => entry.BundleInfo.ABResourcesPathIndex == 0;

    /// <summary>Downloaded files lie where anything may happen to them.</summary>
    private static bool IsWhole(AssetBundleObjInfo entry, byte[] file)
    {
        if (IsShipped(entry) || BundleHash.Of(file) == entry.BundleInfo.GUID)
        {
            return true;
        }
        Log.Error($"The downloaded bundle {entry.BundleInfo.bundleName} isn't what it was.");
        return false;
    }
}
