using System.Collections.Concurrent;

namespace Vantor.SDK;

/// <summary>The SDK's place in the frame: work that other threads hand over runs here, one piece a frame, and work for later when it is due.</summary>
public class VantorBehaviour : Component
{
    private readonly ConcurrentQueue<Action> _runnables = new();
    private readonly ConcurrentQueue<TimerTask> _timerTasks = new();

    /// <summary>May be called on any thread.</summary>
    public void AddRunnable(Action runnable) => _runnables.Enqueue(runnable);

    /// <param name="delay">Seconds of real time.</param>
    public void AddTimerTask(Action runnable, float delay) => _timerTasks.Enqueue(new(Time.RealNow + delay, runnable));

    /// <summary>The first of those that are the same; nothing if it has run.</summary>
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

    /// <summary>One is looked at in each step; the others wait for their turn.</summary>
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

    private static void Remove<T>(ConcurrentQueue<T> queue, Predicate<T> isMeant)
    {
        var isFound = false;
        for (var left = queue.Count; left > 0 && queue.TryDequeue(out var item); left--)
        {
            if (!isFound && isMeant(item))
            {
                isFound = true;
                continue;
            }
            queue.Enqueue(item);
        }
    }

    private sealed record TimerTask(double NextExecutionTime, Action Runnable);
}
