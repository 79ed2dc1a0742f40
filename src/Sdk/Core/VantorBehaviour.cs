using System.Collections.Concurrent;

namespace Vantor.SDK;

/// <summary>Runs the SDK's work on the main thread: queued actions, one per frame, and delayed actions when they are due.</summary>
public class VantorBehaviour : Component
{
    private readonly ConcurrentQueue<Action> _runnables = new();
    private readonly ConcurrentQueue<TimerTask> _timerTasks = new();

    /// <summary>Queues an action for the main thread. Can be called from any thread.</summary>
    public void AddRunnable(Action runnable) => _runnables.Enqueue(runnable);

    /// <param name="delay">Seconds of real time.</param>
    public void AddTimerTask(Action runnable, float delay) => _timerTasks.Enqueue(new(Time.RealNow + delay, runnable));

    /// <summary>Removes an action that hasn't run yet. If it is queued several times, only the first one is removed.</summary>
    public void RemoveRunnable(Action runnable) => Remove(_runnables, queued => queued == runnable);

    /// <inheritdoc cref="RemoveRunnable"/>
    public void RemoveTimerTask(Action runnable) => Remove(_timerTasks, task => task.Runnable == runnable);

    protected override void Started() => UniformLogger.Info(nameof(VantorBehaviour), "Start");

    protected override void Frame()
    {
        if (_runnables.TryDequeue(out var runnable))
        {
            runnable();
        }
    }

    /// <summary>Checks one delayed action in each step, in turn, and runs it if it is due.</summary>
    protected override void FixedStep()
    {
        if (!_timerTasks.TryDequeue(out var task))
        {
            return;
        }
        if (task.NextExecutionTime < Time.RealNow)
        {
            task.Runnable();
            return;
        }
        _timerTasks.Enqueue(task);
    }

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

    private sealed record TimerTask(double NextExecutionTime, Action Runnable);
}
