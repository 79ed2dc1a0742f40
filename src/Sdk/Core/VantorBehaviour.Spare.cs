using System.Collections.Concurrent;

namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class VantorBehaviour
{
    /// <summary>Queues an action for the main thread. Can be called from any thread.</summary>
    public void AddRunnable(Action runnable) => _runnables.Enqueue(runnable);

    /// <param name="delay">Seconds of real time.</param>
    public void AddTimerTask(Action runnable, float delay) => _timerTasks.Enqueue(new(Time.RealNow + delay, runnable));

    /// <summary>Removes an action that hasn't run yet. If it is queued several times, only the first one is removed.</summary>
    public void RemoveRunnable(Action runnable) => Remove(_runnables, queued => queued == runnable);

    /// <inheritdoc cref="RemoveRunnable"/>
    public void RemoveTimerTask(Action runnable) => Remove(_timerTasks, task => task.Runnable == runnable);

    private static void Remove<T>(ConcurrentQueue<T> queue, Predicate<T> matches)
    {
        var isFound = false;
        for (var remaining = queue.Count; remaining > 0 && queue.TryDequeue(out var item); remaining--)
        {
            if (!isFound && matches(item))
            {
                isFound = true;
                continue;
            }
            queue.Enqueue(item);
        }
    }
}
