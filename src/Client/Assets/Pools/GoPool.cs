namespace Vantor.ABManager;

/// <summary>A pool of objects that are created from one template. Objects that are no longer needed are kept and reused.</summary>
public sealed partial class GoPool
{
    /// <summary>The idle objects.</summary>
    private readonly Stack<SceneObject> m_pool = [];

    /// <summary>Number of existing objects that the pool has created since it was last cleared.</summary>
    private int m_spawn_number;

    /// <summary>Maximum number of objects; negative for no limit.</summary>
    private int m_max_spawn_number = GoPoolMgr.m_default_max_spawn_number;

    /// <summary>How often the pool has been cleared. Objects from before the last clearing don't count towards the limit.</summary>
    private int _generation;

    /// <summary>The template's asset.</summary>
    public AssetInfo? assetInfo { get; set; }

    /// <summary>
    /// Time at which an object was last given back, in seconds since the program's start. The largest possible value if an
    /// object has been taken since then.
    /// </summary>
    public float lastDespawnTime { get; set; } = float.MaxValue;

    /// <inheritdoc cref="Spawn(Transform)"/>
    /// <param name="item">The template's asset. Ignored if the pool already has one.</param>
    public SceneObject? Spawn(AssetInfo item, Transform? parent)
    {
        assetInfo ??= item;
        return Spawn(parent);
    }

    /// <summary>Returns an object under the given parent, or null if the template is missing or the pool's limit is reached.</summary>
    public SceneObject? Spawn(Transform? parent)
    {
        lastDespawnTime = float.MaxValue;
        while (m_pool.TryPop(out var idle))
        {
            if (idle != null && idle.TryGetComponent<GoPoolItem>(out var item))
            {
                item.IsIdle = false;
                idle.Transform.SetParent(parent);
                idle.SetActive(true);
                item.OnObjectSpawn();
                return idle;
            }
        }
        if (m_max_spawn_number >= 0 && m_spawn_number >= m_max_spawn_number)
        {
            Log.Info("GoPool Spawn null");
            return null;
        }
        if (ResourcesManager.Instance.Load(assetInfo!) is not SceneObject template)
        {
            return null;
        }
        var spawned = SceneObject.Instantiate(template, parent);
        AddSpawn(assetInfo!, spawned);
        return spawned;
    }

    /// <summary>Counts an object as created by this pool.</summary>
    public void AddSpawn(AssetInfo item, SceneObject newObject)
    {
        var poolItem = newObject.GetComponent<GoPoolItem>()!;
        poolItem.SetPoolName(item.path);
        poolItem.Generation = _generation;
        poolItem.OnObjectSpawn();
        m_max_spawn_number = poolItem.maxSpawnNumber;
        m_spawn_number++;
    }

    /// <summary>Takes an object back into the pool.</summary>
    public void DeSpawn(SceneObject obj)
    {
        lastDespawnTime = (float)Time.RealNow;
        var item = obj.GetComponent<GoPoolItem>()!;
        if (item.IsIdle)
        {
            Log.Warning($"GoPool: Despawn object already in stack = {obj.Name}");
            return;
        }
        var holder = GoPoolMgr.GetInstance().m_handler;
        if (holder == null)
        {
            Log.Warning(" GoPoolMgr.GetInstance().m_handler.transform  is null ");
        }
        obj.Transform.SetParent(holder == null ? null : holder.Transform);
        item.OnObjectDespawn();
        item.IsIdle = true;
        obj.SetActive(false);
        m_pool.Push(obj);
    }

    /// <summary>Destroys the idle objects if the pool has not been used for a while.</summary>
    public void TryClean()
    {
        if (Time.RealNow - lastDespawnTime >= GoPoolMgr.GetInstance().m_clean_pool_time)
        {
            Clear();
        }
    }

    /// <summary>Destroys the idle objects and starts counting again. Objects in use can still be given back.</summary>
    public void Clear()
    {
        _generation++;
        m_spawn_number = 0;
        while (m_pool.TryPop(out var idle))
        {
            EngineObject.Destroy(idle);
        }
    }

    /// <summary>Called when an object is destroyed. Another object can then be created.</summary>
    internal void OnDestroyed(GoPoolItem item)
    {
        if (item.Generation == _generation)
        {
            m_spawn_number--;
        }
    }
}
