namespace Vantor.Game.WorldMap;

/// <summary>
/// Keeps the tasks of one map until the player enters it. A task is first pushed, and later registered. When the map is entered, registered tasks run
/// once, and all others are dropped.
/// </summary>
public sealed class DelayTaskManager
{
    /// <summary>The tasks that run when the map is entered.</summary>
    private readonly List<IDelayTask> mRegistedDelayTasks = [];

    /// <summary>Tasks that have been pushed but not registered yet.</summary>
    private readonly List<IDelayTask> mCacheDelayTasks = [];

    /// <summary>Values that tasks need, by their <see cref="TaskParamKey{T}"/>.</summary>
    private readonly Dictionary<object, object> mCacheParams = [];

    /// <summary>Stores a value that tasks need. It stays until it is replaced or removed.</summary>
    public void SetCacheParam<T>(TaskParamKey<T> key, T value) where T : notnull => mCacheParams[key] = value;

    /// <summary>Returns a stored value; the default value if there is none.</summary>
    public T? GetCacheParam<T>(TaskParamKey<T> key) => mCacheParams.TryGetValue(key, out var value) ? (T)value : default;

    /// <summary>Returns and removes a stored value; the default value if there is none.</summary>
    public T? TakeCacheParam<T>(TaskParamKey<T> key)
    {
        var value = GetCacheParam<T>(key);
        mCacheParams.Remove(key);
        return value;
    }

    /// <summary>Adds a task that is dropped unless <see cref="RegisterDelayTasks"/> is called before the map is entered.</summary>
    public void PushCacheDelayTask(IDelayTask task) => mCacheDelayTasks.Add(task);

    /// <summary>Removes all tasks of a type. For tasks that are outdated or can't be done any more.</summary>
    public void DropDelayTasks<T>() where T : IDelayTask
    {
        mCacheDelayTasks.RemoveAll(static task => task is T);
        mRegistedDelayTasks.RemoveAll(static task => task is T);
    }

    /// <summary>Registers all pushed tasks, so that they run when the map is entered.</summary>
    public void RegisterDelayTasks()
    {
        mRegistedDelayTasks.AddRange(mCacheDelayTasks);
        mCacheDelayTasks.Clear();
    }

    /// <summary>Runs the registered tasks and drops all others. Called when the map has been entered.</summary>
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
