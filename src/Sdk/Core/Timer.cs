using System.Collections;

namespace Vantor.SDK;

/// <summary>Runs a task at once and then repeatedly, until <see cref="Cancel"/>. A timer can be started only once.</summary>
public sealed class Timer(VantorBehaviour behaviour)
{
    private bool _isScheduled;
    private bool _isCanceled;

    /// <param name="period">Seconds between two runs.</param>
    public void Schedule(Action task, int period)
    {
        if (!_isScheduled)
        {
            _isScheduled = true;
            behaviour.StartRoutine(Repeat(task, period));
        }
    }

    /// <summary>Prevents all further runs. The task itself can call this.</summary>
    public void Cancel() => _isCanceled = true;

    private IEnumerator Repeat(Action task, int period)
    {
        while (!_isCanceled)
        {
            task();
            yield return Wait.Seconds(period);
        }
    }
}
