using GameUtils;

namespace Vantor.ABManager;

/// <summary>
/// Loads assets and makes scene objects from them, at once or when there is time for it. Objects that are needed again and
/// again come out of pools.
/// </summary>
public sealed partial class ResourcesManager : MonoSingleton<ResourcesManager>
{
    private const float _unloadUnusedAssetCheckTime = 60;

    private readonly Dictionary<string, AssetInfo> m_resource_dict = [];
    private readonly AssetBundleMgr _AssetBundleMgr = new();
    private float m_unloadUnusedAssetTimer;

    /// <summary>The asset, or null if there is no such asset.</summary>
    public EngineObject? Load(AssetInfo assetInfo)
    {
        if (assetInfo.AssetObject == null && AssetBundleLoader.GetInstance().SyncLoadAsset(assetInfo) == null)
        {
            Log.Error($"ResourcesManager - Load: can not load :{assetInfo.path}");
            return null;
        }
        return Register(assetInfo);
    }

    /// <summary>A new object, or one from the asset's pool. Null if there is no such template, or its pool has no more to give.</summary>
    public SceneObject? Instantiate(AssetInfo assetInfo, bool add = false) => Instantiate(assetInfo, null, false);

    /// <param name="add">Makes a pool for a template that doesn't ask for one. The first object then has no parent.</param>
    public SceneObject? Instantiate(AssetInfo assetInfo, Transform? parent, bool add)
    {
        if (Load(assetInfo) is not SceneObject template)
        {
            return null;
        }
        if (!template.TryGetComponent<GoPoolItem>(out _))
        {
            if (!add)
            {
                return SceneObject.Instantiate(template, parent);
            }
            template.AddComponent<GoPoolItem>().Add(assetInfo, template.Transform);
            parent = null;
        }
        return GoPoolMgr.GetInstance().GetPool(assetInfo.path).Spawn(assetInfo, parent);
    }

    /// <summary>An object from a pool goes back there.</summary>
    public void Destroy(SceneObject? obj)
    {
        if (obj != null && obj.TryGetComponent<GoPoolItem>(out var item) && item.poolName != "")
        {
            GoPoolMgr.GetInstance().GetPool(item.poolName).DeSpawn(obj);
            return;
        }
        EngineObject.Destroy(obj);
    }

    /// <summary>A panel that won't open again soon gives its skin back.</summary>
    public void UnloadUI(AssetInfo assetInfo) => _AssetBundleMgr.UnloadUI(assetInfo);

    /// <summary>What nobody has used for a while goes.</summary>
    public void UnloadUnusedBundle() => _AssetBundleMgr.UnloadUnusedBundle();

    public void Clear() => _AssetBundleMgr.Clear();

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        GoPoolMgr.GetInstance().m_handler = Owner;
    }

    protected override void Frame()
    {
        m_unloadUnusedAssetTimer += Time.Delta;
        if (m_unloadUnusedAssetTimer >= _unloadUnusedAssetCheckTime)
        {
            m_unloadUnusedAssetTimer = 0;
            UnloadUnusedAssets();
        }
    }

    /// <summary>The opening story is full of things that never come again.</summary>
    private static void UnloadUnusedAssets()
    {
        if (Sys.Guide.GuideSys.FirstShow)
        {
            GoPoolMgr.GetInstance().TryCleanPool();
            Bundle.UnloadUnused();
        }
    }

    /// <summary>All who name an asset in the same way share the object that was loaded first, as long as it lives.</summary>
    private EngineObject? Register(AssetInfo assetInfo)
    {
        if (m_resource_dict.TryGetValue(assetInfo.path, out var known) && known.AssetObject != null)
        {
            return known.AssetObject;
        }
        m_resource_dict[assetInfo.path] = assetInfo;
        return assetInfo.AssetObject;
    }
}
