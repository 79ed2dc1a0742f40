using System.Collections;
using System.Runtime.CompilerServices;
using Vantor.Data.Config;

namespace Vantor.ABManager;

/// <summary>Loads assets from their bundles, and downloads newer bundles from the server. A bundle stays loaded until it is unloaded explicitly.</summary>
public sealed partial class AssetBundleLoader : AssetBundle_Singleton<AssetBundleLoader>
{
    /// <summary>Chooses the set of bundles, and updates it.</summary>
    private readonly AssetBundleInfoCacheCreater _AssetBundleInfoCacheCreater = new();

    /// <summary>All <see cref="AssetInfo"/> objects that hold a loaded asset. Only the keys of this table are used.</summary>
    private readonly ConditionalWeakTable<AssetInfo, AssetBundleLoader> _loadedInfos = [];
    private bool HasInit;

    /// <summary>Describes the set of bundles that is in use.</summary>
    public ConfigInfo ConfigInfo => _AssetBundleInfoCacheCreater._AssetBundleInfoCache._ConfigInfo;

    /// <summary>Names of the bundles that are missing or damaged and could not be replaced.</summary>
    public IReadOnlyList<string> Damaged => [.. _AssetBundleInfoCacheCreater.Damaged.Select(static info => info.bundleName)];

    /// <summary>Whether the set in use contains downloaded bundles.</summary>
    public bool HasDownloads => _AssetBundleInfoCacheCreater.HasDownloads;

    /// <summary>Whether the server has a newer set of bundles.</summary>
    public bool CheckHotupdate => _AssetBundleInfoCacheCreater.IsOutdated;

    /// <summary>Number of bytes to download. Known after <see cref="InitUpdate"/>.</summary>
    public int GetHotUpdateSize => _AssetBundleInfoCacheCreater.aAssetBundleUpdater?.LoadSize ?? 0;

    /// <summary>Size in bytes of the bundles that have been downloaded or have failed.</summary>
    public int GetHotUpdateLoadedSize => _AssetBundleInfoCacheCreater.aAssetBundleUpdater?.LoadedSize ?? 0;

    /// <summary>Whether the last update contained code.</summary>
    public bool GetUpdateAssembly => _AssetBundleInfoCacheCreater.UpdateAssembly;

    /// <summary>Determines which bundles exist. No asset can be loaded before.</summary>
    /// <param name="onChosen">Called when the set of bundles is chosen, before anything is read from it. Null for nothing.</param>
    public IEnumerator InitAssetBundleLoader(Action? onChosen = null)
    {
        if (HasInit)
        {
            yield break;
        }
        HasInit = true;
        yield return _AssetBundleInfoCacheCreater.CreateAssetBundleInfoCache();
        onChosen?.Invoke();
        UseSet();
    }

    /// <summary>Determines what has to be downloaded.</summary>
    public IEnumerator InitUpdate() => _AssetBundleInfoCacheCreater.InitUpdate();

    /// <summary>Downloads the newer set of bundles. It is used as soon as it is complete.</summary>
    public IEnumerator HotUpdate()
    {
        var version = _AssetBundleInfoCacheCreater.CurVersionId;
        yield return _AssetBundleInfoCacheCreater.DoHotUpdate();
        if (_AssetBundleInfoCacheCreater.CurVersionId == version)
        {
            yield break;
        }
        UnloadAll(unloadAllLoadedObjects: false);
        UseSet();
        // Objects on the screen keep their assets. Later requests get the new ones.
        foreach (var (info, _) in _loadedInfos)
        {
            info.AssetObject = null;
        }
        _loadedInfos.Clear();
        GoPoolMgr.GetInstance().Clear();
    }

    /// <summary>
    /// Loads a bundle. Returns null if the name is unknown. If the bundle can't be loaded, <see cref="AssetBundleObjInfo.AssetBundleObj"/> is null.
    /// </summary>
    public AssetBundleObjInfo? SyncLoadBundle(string bundleName) => Find(bundleName) is { } entry ? SyncLoadBundle(entry) : null;

    /// <summary>Loads a bundle, and before it all bundles whose assets it uses.</summary>
    public AssetBundleObjInfo SyncLoadBundle(AssetBundleObjInfo entry)
    {
        foreach (var name in entry.BundleInfo.DependentBundleList)
        {
            if (Find(name) is not { } needed)
            {
                break; // the set of bundles is incomplete
            }
            Load(needed);
        }
        Load(entry);
        return entry;
    }

    /// <summary>Loads an asset. Returns null if there is no such asset.</summary>
    public EngineObject? SyncLoadAsset(AssetInfo info) => SyncLoadAsset<EngineObject>(info);

    /// <summary>Loads an asset. Returns null if it is already loaded as another type.</summary>
    public T? SyncLoadAsset<T>(AssetInfo info) where T : EngineObject
    {
        if (info.AssetObject == null)
        {
            SetAsset(info, SyncLoadAsset<T>(info.BundleName, info.AssetName));
        }
        return info.AssetObject as T;
    }

    /// <summary>Loads an asset without storing it in an <see cref="AssetInfo"/>.</summary>
    public T? SyncLoadAsset<T>(string bundleName, string assetName) where T : EngineObject =>
        SyncLoadBundle(bundleName)?.AssetBundleObj?.Load<T>(assetName);

    /// <summary>Unloads a bundle. The bundles that it depends on stay loaded.</summary>
    /// <param name="unloadAllLoadedObjects">Whether the assets that were loaded from the bundle are destroyed, too.</param>
    public void UnloadAssetBundle(string bundleName, bool unloadAllLoadedObjects)
    {
        if (Find(bundleName) is { AssetBundleObj: { } bundle } entry)
        {
            bundle.Unload(unloadAllLoadedObjects);
            entry.AssetBundleObj = null;
        }
    }

    /// <param name="unloadAllLoadedObjects">Whether all assets that were loaded from bundles are destroyed, too.</param>
    public void UnloadAll(bool unloadAllLoadedObjects)
    {
        foreach (var entry in AssetBundleObjInfoManager.GetInstance().ForeachAssetBundle)
        {
            entry.AssetBundleObj = null;
        }
        Bundle.UnloadAll(unloadAllLoadedObjects);
    }

    /// <summary>Replaces a damaged downloaded bundle with the program's own. The next start uses the program's own set again.</summary>
    public void DoLoadFail(string BundleName)
    {
        if (Find(BundleName) is not { BundleInfo.ABResourcesPathIndex: not AssetBundlePath.ShippedFolder } entry)
        {
            return; // not a downloaded bundle
        }
        AssetBundleInfoCacheCreater.DeleteAssetBundleInfoCacheSerializ();
        var shippedFile = Path.Combine(AssetBundlePath.GetInstance().ABResourcesPath[AssetBundlePath.ShippedFolder], BundleName);
        if (entry.AssetBundleObj == null && File.Exists(shippedFile))
        {
            entry.AssetBundleObj = Bundle.Open(shippedFile);
        }
    }

    private static AssetBundleObjInfo? Find(string bundleName) => AssetBundleObjInfoManager.GetInstance().GetAssetBundleObjInfo(bundleName);

    /// <summary>Starts to use the chosen set of bundles, and loads its theme.</summary>
    private void UseSet()
    {
        AssetBundleObjInfoManager.GetInstance().Init(_AssetBundleInfoCacheCreater._AssetBundleInfoCache);
        PrefabReader.GetInstance().UseTheme(SyncLoadAsset<TextAsset>("ui.vantor_ab", "theme.xml"));
    }

    private void SetAsset(AssetInfo info, EngineObject? asset)
    {
        info.AssetObject = asset;
        if (asset != null)
        {
            _loadedInfos.TryAdd(info, this);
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
            // Only downloaded bundles are checked. If the program's own file is missing, ReadAllBytes throws the exception that is logged below.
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

    private static Bundle? Open(AssetBundleObjInfo entry, byte[] file) => IsIntact(entry, file) ? Bundle.Open(entry.BundleInfo.bundleName, file) : null;

    /// <summary>Whether a bundle came with the program. All others were downloaded.</summary>
    private static bool IsShipped(AssetBundleObjInfo entry) => entry.BundleInfo.ABResourcesPathIndex == AssetBundlePath.ShippedFolder;

    /// <summary>Whether a bundle's file is undamaged. Only downloaded files are checked, because other programs can change them.</summary>
    private static bool IsIntact(AssetBundleObjInfo entry, byte[] file)
    {
        if (IsShipped(entry) || BundleHash.Compute(file) == entry.BundleInfo.GUID)
        {
            return true;
        }
        Log.Error($"The downloaded bundle {entry.BundleInfo.bundleName} has been damaged or changed since its download.");
        return false;
    }
}
