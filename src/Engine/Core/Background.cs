namespace Vantor.Engine;

/// <summary>
/// Runs work on other threads. Code that controls the clock itself, such as a test, must wait until <see cref="IsIdle"/> is true
/// before it advances the clock. Otherwise game time would overtake the work on a busy device.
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

    public static Task Run(Action work) => Track(Task.Run(work));

    public static Task Run(Func<Task> work) => Track(Task.Run(work));

    public static Task<T> Run<T>(Func<T> work) => Track(Task.Run(work));

    /// <summary>Stops tracking the work that is still running, since its results are no longer needed.</summary>
    internal static void Reset()
    {
        lock (_running)
        {
            _running.Clear();
        }
    }

    private static T Track<T>(T task) where T : Task
    {
        lock (_running)
        {
            _running.RemoveAll(static other => other.IsCompleted);
            _running.Add(task);
        }
        return task;
    }
}
