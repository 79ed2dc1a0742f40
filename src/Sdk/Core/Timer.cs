using System.Collections;

namespace Vantor.SDK;

/// <summary>Runs a task at once and then repeatedly. After <see cref="Cancel"/>, it can't be started again.</summary>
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
