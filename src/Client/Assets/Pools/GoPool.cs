namespace Vantor.ABManager;

/// <summary>Objects made from one template. Those that are done with wait here for their next use; the last one in goes first.</summary>
public sealed class GoPool
{
    private readonly Stack<SceneObject> m_pool = [];
    private int m_spawn_number;
    private int m_max_spawn_number = GoPoolMgr.m_default_max_spawn_number;
    private int _round;

    /// <summary>The template.</summary>
    public AssetInfo? assetInfo { get; set; }

    /// <summary>In seconds since the start; the largest number while objects are being taken.</summary>
    public float lastDespawnTime { get; set; } = float.MaxValue;

    public int avaliableCount => m_pool.Count;

    public SceneObject? Spawn(AssetInfo item, Transform? parent)
    {
        assetInfo ??= item;
        return Spawn(parent);
    }

    /// <summary>An object under this parent, or null when the template's limit is reached.</summary>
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
        var made = SceneObject.Instantiate(template, parent);
        AddSpawn(assetInfo!, made);
        return made;
    }

    /// <summary>Counts an object as made by this pool.</summary>
    public void AddSpawn(AssetInfo item, SceneObject made)
    {
        var poolItem = made.GetComponent<GoPoolItem>()!;
        poolItem.SetPoolName(item.path);
        poolItem.Round = _round;
        poolItem.OnObjectSpawn();
        m_max_spawn_number = poolItem.maxSpawnNumber;
        m_spawn_number++;
    }

    /// <summary>Takes an object back.</summary>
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

    /// <summary>Empties the pool if nobody has used it for a while.</summary>
    public void TryClean()
    {
        if (Time.RealNow - lastDespawnTime >= GoPoolMgr.GetInstance().m_clean_pool_time)
        {
            Clear();
        }
    }

    /// <summary>Destroys the idle objects and begins to count anew. Those in use can still come back.</summary>
    public void Clear()
    {
        _round++;
        m_spawn_number = 0;
        while (m_pool.TryPop(out var idle))
        {
            EngineObject.Destroy(idle);
        }
    }

    /// <summary>An object has gone with what it stood in: its place is free again.</summary>
    internal void OnDestroyed(GoPoolItem item)
    {
        if (item.Round == _round)
        {
            m_spawn_number--;
        }
    }
}
