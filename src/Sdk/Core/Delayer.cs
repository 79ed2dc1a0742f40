using System.Collections;

namespace Vantor.SDK;

/// <summary>Does something once, some seconds from now. Asked again before that is done, it does nothing more. Once cancelled, it has ended for good.</summary>
public sealed class Delayer(VantorBehaviour behaviour)
{
    private bool _isScheduling;
    private bool _isCanceled;

    /// <param name="delay">Seconds.</param>
    public void Schedule(Action task, int delay)
    {
        if (!_isScheduling && !_isCanceled)
        {
            _isScheduling = true;
            behaviour.StartRoutine(Run(task, delay));
        }
    }

    public void Cancel() => _isCanceled = true;

    private IEnumerator Run(Action task, int delay)
    {
        yield return Wait.Seconds(delay);
        if (!_isCanceled)
        {
            task();
        }
        _isScheduling = false;
    }
}
