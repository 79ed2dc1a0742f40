using System.Collections;

namespace Vantor.SDK;

/// <summary>Does something now, and again some seconds after each time. Once cancelled, it has ended for good.</summary>
public sealed class Timer(VantorBehaviour behaviour)
{
    private Routine? _routine;
    private bool _isCanceled;

    /// <param name="period">Seconds.</param>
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
