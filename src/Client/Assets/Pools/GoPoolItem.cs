using GameUtils;
using Vantor.Render;

namespace Vantor.ABManager;

/// <summary>Marks a template whose objects come from a pool, and says how many there may be.</summary>
public sealed class GoPoolItem : Component
{
    public int m_max_spawn_number_high = GoPoolMgr.m_default_max_spawn_number;
    public int m_max_spawn_number_medium = GoPoolMgr.m_default_max_spawn_number;
    public int m_max_spawn_number_low = GoPoolMgr.m_default_max_spawn_number;

    private string mPoolName = "";
    private Vector3 scaleCache;

    /// <summary>Empty for an object that belongs to no pool.</summary>
    public string poolName => mPoolName;

    /// <summary>The limit at the present graphics level; below 0 there is none.</summary>
    public int maxSpawnNumber { get; set; } = GoPoolMgr.m_default_max_spawn_number;

    /// <summary>It waits in its pool.</summary>
    internal bool IsIdle { get; set; }

    /// <summary>The pool's count in which it takes a place.</summary>
    internal int Round { get; set; }

    public void SetPoolName(string name) => mPoolName = name;

    /// <summary>Counts an object as made by the pool of an asset, whatever this item belongs to.</summary>
    public void Add(AssetInfo asset, Transform node) => GoPoolMgr.GetInstance().GetPool(asset.path).AddSpawn(asset, node.Owner);

    public void OnObjectSpawn() => scaleCache = Transform.WorldScale;

    /// <summary>However it was scaled while in use, it looks as it did before.</summary>
    public void OnObjectDespawn() => Transform.LocalScale = scaleCache;

    protected override void Created() => UpdateMaxSpawnNumber();

    protected override void Destroyed()
    {
        if (mPoolName != "")
        {
            GoPoolMgr.GetInstance().GetPool(mPoolName).OnDestroyed(this);
        }
    }

    private void UpdateMaxSpawnNumber() => maxSpawnNumber = Singleton<QualitySettingMgr>.singleton.GetQualityLevel() switch
    {
        EQualityLevel.HIGH => m_max_spawn_number_high,
        EQualityLevel.MEDIUM => m_max_spawn_number_medium,
        _ => m_max_spawn_number_low,
    };
}
