namespace Vantor.Engine;

/// <summary>An object that is being loaded in the background. The last step is done on the main thread, when <see cref="IsOver"/> is read.</summary>
public sealed class Loading<T> : Wait where T : class
{
    private readonly Task<object?> _reading;

    /// <summary>Makes the object from what was read. Called on the main thread.</summary>
    private readonly Func<object?, T?> _finish;
    private bool _isOver;

    internal Loading(Task<object?> reading, Func<object?, T?> finish) => (_reading, _finish) = (reading, finish);

    public override bool IsOver
    {
        get
        {
            if (!_isOver && _reading.IsCompleted)
            {
                _isOver = true;
                Result = _reading.IsCompletedSuccessfully ? _finish(_reading.Result) : null;
            }
            return _isOver;
        }
    }

    /// <summary>The loaded object. Null until <see cref="IsOver"/> has returned true, or if the object is missing or damaged.</summary>
    public T? Result { get; private set; }
}
