using System.Collections;

namespace Vantor.SDK;

/// <summary>Does something now, and again some seconds after each time. Once cancelled, it has ended for good.</summary>
public sealed class Timer(VantorBehaviour behaviour)
{
    private Routine? _routine;

    /// <param name="period">Seconds.</param>
    public void Schedule(Action task, int period) => _routine ??= behaviour.StartRoutine(Repeat(task, period));

    public void Cancel() => _routine?.Stop();

    private static IEnumerator Repeat(Action task, int period)
    {
        while (true)
        {
            task();
            yield return Wait.Seconds(period);
        }
    }
}
