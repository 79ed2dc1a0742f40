using GameUtils;

namespace Vantor.ABManager;

/// <summary>
/// Loads assets and creates scene objects from them. Objects of a template with the component <see cref="GoPoolItem"/> are reused. No template has this
/// component yet.
/// </summary>
public sealed partial class ResourcesManager : MonoSingleton<ResourcesManager>
{
    private const float _unloadIntervalSeconds = 60;

    /// <summary>The loaded assets, by path.</summary>
    private readonly Dictionary<string, AssetInfo> m_resource_dict = [];
    private readonly AssetBundleMgr _AssetBundleMgr = new();
    private float m_unloadUnusedAssetTimer;

    /// <summary>Loads an asset. Returns null if there is no such asset.</summary>
    public EngineObject? Load(AssetInfo assetInfo)
    {
        if (assetInfo.AssetObject == null && AssetBundleLoader.GetInstance().SyncLoadAsset(assetInfo) == null)
        {
            Log.Error($"ResourcesManager - Load: can not load :{assetInfo.path}");
            return null;
        }
        return GetSharedAsset(assetInfo);
    }

    /// <summary>Creates an object without a parent. Returns null if there is no such template or the pool's limit is reached.</summary>
    /// <param name="add">Not used.</param>
    public SceneObject? Instantiate(AssetInfo assetInfo, bool add = false) => Instantiate(assetInfo, null, false);

    /// <summary>
    /// Creates an object from a template, or takes it from the template's pool. Returns null if there is no such template or the pool's limit is reached.
    /// </summary>
    /// <param name="add">Whether a template without a pool gets one. No caller uses this yet.</param>
    public SceneObject? Instantiate(AssetInfo assetInfo, Transform? parent, bool add = false)
    {
        if (Load(assetInfo) is not SceneObject template)
        {
            return null;
        }
        if (template.TryGetComponent<GoPoolItem>(out _))
        {
            return GoPoolMgr.GetInstance().GetPool(assetInfo.path).Spawn(assetInfo, parent);
        }
        return add ? InstantiateWithNewPool(assetInfo, template) : SceneObject.Instantiate(template, parent);
    }

    /// <summary>Destroys an object, or returns it to its pool.</summary>
    public void Destroy(SceneObject? obj)
    {
        if (obj != null && obj.TryGetComponent<GoPoolItem>(out var item) && item.poolName != "")
        {
            GoPoolMgr.GetInstance().GetPool(item.poolName).DeSpawn(obj);
            return;
        }
        EngineObject.Destroy(obj);
    }

    /// <summary>Unloads the bundle with a panel's skin, and all assets that were loaded from it.</summary>
    public void UnloadUI(AssetInfo assetInfo) => _AssetBundleMgr.UnloadUI(assetInfo);

    /// <summary>Frees the memory of assets that nothing uses any more. Unloads no bundles yet, see <see cref="AssetBundleMgr"/>.</summary>
    public void UnloadUnusedBundle() => _AssetBundleMgr.UnloadUnusedBundle();

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        GoPoolMgr.GetInstance().m_handler = Owner; // unused objects of the pools are kept below this one
    }

    protected override void Frame()
    {
        m_unloadUnusedAssetTimer += Time.Delta;
        if (m_unloadUnusedAssetTimer >= _unloadIntervalSeconds)
        {
            m_unloadUnusedAssetTimer = 0;
            UnloadUnusedAssets();
        }
    }

    /// <summary>During the opening story, removes unused objects and assets, which are never needed again.</summary>
    private static void UnloadUnusedAssets()
    {
        if (Sys.Guide.GuideSys.FirstShow)
        {
            GoPoolMgr.GetInstance().TryCleanPool();
            Bundle.UnloadUnused();
        }
    }

    /// <summary>Returns the loaded asset. All callers that use the same path share the asset that was loaded first.</summary>
    private EngineObject? GetSharedAsset(AssetInfo assetInfo)
    {
        if (m_resource_dict.TryGetValue(assetInfo.path, out var known) && known.AssetObject != null)
        {
            return known.AssetObject;
        }
        m_resource_dict[assetInfo.path] = assetInfo;
        return assetInfo.AssetObject;
    }
}
