using System.Collections;

namespace Vantor.SDK;

/// <summary>Runs a task at once and then repeatedly. After <see cref="Cancel"/>, it can't be started again.</summary>
public sealed class Timer(VantorBehaviour behaviour)
{
    private Routine? _routine;
    private bool _isCanceled;

    /// <param name="period">Seconds between two runs.</param>
    public void Schedule(Action task, int period)
    {
        if (!_isCanceled)
        {
            _routine ??= behaviour.StartRoutine(Repeat(task, period));
        }
    }

    public void Cancel()
    {
        _isCanceled = true;
        _routine?.Stop();
    }

    private static IEnumerator Repeat(Action task, int period)
    {
        while (true)
        {
            task();
            yield return Wait.Seconds(period);
        }
    }
}
