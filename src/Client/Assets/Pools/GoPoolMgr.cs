using GameUtils;

namespace Vantor.ABManager;

/// <summary>The pools of <see cref="ResourcesManager"/>, by the path of their template.</summary>
public sealed class GoPoolMgr
{
    /// <summary>Maximum number of objects in a pool without a limit of its own.</summary>
    public const int m_default_max_spawn_number = 9999;

    private static GoPoolMgr? m_instance;

    private readonly Dictionary<string, GoPool> m_poolList = [];

    private GoPoolMgr() => ProcessWide.AddReset(static () => m_instance = null);

    /// <summary>The parent of all idle objects.</summary>
    public SceneObject? m_handler { get; set; }

    /// <summary>Seconds without use after which a pool can be emptied.</summary>
    public float m_clean_pool_time { get; set; } = 60;

    public static GoPoolMgr GetInstance() => m_instance ??= new GoPoolMgr();

    /// <param name="name">Path of the template.</param>
    public GoPool GetPool(string name)
    {
        if (!m_poolList.TryGetValue(name, out var pool))
        {
            m_poolList[name] = pool = new GoPool();
        }
        return pool;
    }

    /// <summary>Destroys the idle objects of pools that have not been used for a while.</summary>
    public void TryCleanPool()
    {
        foreach (var pool in m_poolList.Values)
        {
            pool.TryClean();
        }
    }

    /// <summary>Destroys the idle objects of all pools. Called after the game has downloaded newer templates.</summary>
    public void Clear()
    {
        foreach (var pool in m_poolList.Values)
        {
            pool.Clear();
        }
    }
}
