namespace Vantor.Game.WorldMap;

/// <summary>
/// What was asked for while a map wasn't shown. Registered tasks run once, when the map is entered next; those that were only
/// pushed until then are dropped.
/// </summary>
public sealed class DelayTaskManager
{
    private readonly List<IDelayTask> mRegistedDelayTasks = [];
    private readonly List<IDelayTask> mCacheDelayTasks = [];
    private readonly Dictionary<string, object> mCacheParams = [];

    /// <summary>Something that tasks will want to know. It stays until it is set anew.</summary>
    public void SetCacheParam(string key, object value) => mCacheParams[key] = value;

    public T? GetCacheParam<T>(string key) => mCacheParams.TryGetValue(key, out var value) && value is T known ? known : default;

    public T? TakeCacheParam<T>(string key)
    {
        var value = GetCacheParam<T>(key);
        mCacheParams.Remove(key);
        return value;
    }

    public void PushCacheDelayTask(IDelayTask task) => mCacheDelayTasks.Add(task);

    /// <summary>What they wait for doesn't come, or something else is wanted by now.</summary>
    public void DropDelayTasks<T>() where T : IDelayTask
    {
        mCacheDelayTasks.RemoveAll(static task => task is T);
        mRegistedDelayTasks.RemoveAll(static task => task is T);
    }

    public void RegisterDelayTasks()
    {
        mRegistedDelayTasks.AddRange(mCacheDelayTasks);
        mCacheDelayTasks.Clear();
    }

    /// <summary>The map is there.</summary>
    public void ExecuteDelayTasks()
    {
        var tasks = mRegistedDelayTasks.ToArray();
        ClearDelayTasks();
        foreach (var task in tasks)
        {
            task.Execute();
        }
    }

    public void ClearDelayTasks()
    {
        mRegistedDelayTasks.Clear();
        mCacheDelayTasks.Clear();
    }
}
