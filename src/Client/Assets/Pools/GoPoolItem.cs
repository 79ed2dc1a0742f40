using GameUtils;
using Vantor.Render;

namespace Vantor.ABManager;

/// <summary>A component of objects that are reused through a pool. Limits the number of these objects. No template has this component yet.</summary>
[ForContent]
public sealed class GoPoolItem : Component
{
    // Maximum number of objects at each graphics level.
    public int m_max_spawn_number_high = GoPoolMgr.m_default_max_spawn_number;
    public int m_max_spawn_number_medium = GoPoolMgr.m_default_max_spawn_number;
    public int m_max_spawn_number_low = GoPoolMgr.m_default_max_spawn_number;

    private string mPoolName = "";

    /// <summary>The object's scale in the world when it was taken from the pool.</summary>
    private Vector3 scaleCache;

    /// <summary>The name of the pool; empty if the object doesn't belong to a pool.</summary>
    public string poolName => mPoolName;

    /// <summary>Maximum number of objects at the current graphics level; negative for no limit.</summary>
    public int maxSpawnNumber { get; set; } = GoPoolMgr.m_default_max_spawn_number;

    /// <summary>Whether the object is in its pool and not in use.</summary>
    internal bool IsIdle { get; set; }

    /// <summary>
    /// How often the pool had been cleared when it created this object. Objects from before the last <see cref="GoPool.Clear"/> don't count towards the
    /// limit.
    /// </summary>
    internal int Generation { get; set; }

    public void SetPoolName(string name) => mPoolName = name;

    /// <summary>Adds an object to the pool of an asset, as if the pool had created it.</summary>
    /// <param name="node">The object, usually the owner of this component.</param>
    public void Add(AssetInfo asset, Transform node) => GoPoolMgr.GetInstance().GetPool(asset.path).AddSpawn(asset, node.Owner);

    public void OnObjectSpawn() => scaleCache = Transform.WorldScale;

    /// <summary>Restores the scale that the object had before it was used. The parent of idle objects isn't scaled, so local and world scale are equal.</summary>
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
