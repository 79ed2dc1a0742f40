namespace Vantor.Engine;

/// <summary>Something on its way in the background, finished on the main thread by the frame that finds it done. A routine can wait for it.</summary>
public sealed class Loading<T> : Wait where T : class
{
    private readonly Task<object?> _reading;
    private readonly Func<object?, T?> _finish;
    private bool _isDone;

    internal Loading(Task<object?> reading, Func<object?, T?> finish) => (_reading, _finish) = (reading, finish);

    public override bool IsOver
    {
        get
        {
            if (!_isDone && _reading.IsCompleted)
            {
                _isDone = true;
                Result = _reading.IsCompletedSuccessfully ? _finish(_reading.Result) : null;
            }
            return _isDone;
        }
    }

    /// <summary>Null while it isn't over, and when there is no such thing.</summary>
    public T? Result { get; private set; }
}
