using System.Collections.Concurrent;

namespace Vantor.SDK;

/// <summary>
/// The component on which each <see cref="Timer"/> of the SDK runs. It can also run queued and delayed actions. The game doesn't add any yet; the methods
/// for this are in VantorBehaviour.Spare.cs.
/// </summary>
public partial class VantorBehaviour : Component
{
    private readonly ConcurrentQueue<Action> _runnables = new();
    private readonly ConcurrentQueue<TimerTask> _timerTasks = new();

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

    private sealed record TimerTask(double NextExecutionTime, Action Runnable);
}
