using System.Collections;

namespace Vantor.SDK;

/// <summary>Runs a task once after a delay. Until then, further tasks are ignored. After <see cref="Cancel"/>, no task runs any more.</summary>
public sealed class Delayer(VantorBehaviour behaviour)
{
    private bool _isScheduling;
    private bool _isCanceled;

    /// <param name="delay">Seconds until the task runs.</param>
    public void Schedule(Action task, int delay)
    {
        if (!_isScheduling && !_isCanceled)
        {
            _isScheduling = true;
            behaviour.StartRoutine(Run(task, delay));
        }
    }

    /// <summary>Cancels the task. All later ones are ignored.</summary>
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
