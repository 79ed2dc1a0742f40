namespace Vantor.Engine;

/// <summary>
/// What other threads read or fetch for the frame loop. Whoever turns the clock by himself lets no time pass until it is done:
/// on a busy machine the game's time would outrun them.
/// </summary>
public static class Background
{
    private static readonly List<Task> _running = [];

    public static bool IsIdle
    {
        get
        {
            lock (_running)
            {
                _running.RemoveAll(static task => task.IsCompleted);
                return _running.Count == 0;
            }
        }
    }

    public static Task Run(Action work) => Watch(Task.Run(work));

    public static Task Run(Func<Task> work) => Watch(Task.Run(work));

    public static Task<T> Run<T>(Func<T> work) => Watch(Task.Run(work));

    /// <summary>What still runs is for nobody any more.</summary>
    internal static void Reset()
    {
        lock (_running)
        {
            _running.Clear();
        }
    }

    private static T Watch<T>(T task) where T : Task
    {
        lock (_running)
        {
            _running.RemoveAll(static known => known.IsCompleted);
            _running.Add(task);
        }
        return task;
    }
}
