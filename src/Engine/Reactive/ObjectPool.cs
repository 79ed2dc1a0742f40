namespace Vantor.Engine;

/// <summary>Keeps idle scene objects for their next use. The one that has waited longest goes first.</summary>
public abstract class ObjectPool<T> : IDisposable where T : Component
{
    private readonly Queue<T> _idle = new();

    /// <summary>Idle instances.</summary>
    public int Count => _idle.Count;

    protected bool IsDisposed { get; private set; }

    public T Rent()
    {
        Check();
        var instance = _idle.Count > 0 ? _idle.Dequeue() : CreateInstance();
        OnBeforeRent(instance);
        return instance;
    }

    public void Return(T instance)
    {
        Check();
        if (instance == null)
        {
            throw new ArgumentNullException(nameof(instance));
        }
        OnBeforeReturn(instance);
        _idle.Enqueue(instance);
    }

    /// <summary>Makes instances until so many are idle, at most a batch a frame. Ends early with the pool.</summary>
    public async Task PreloadAsync(int count, int batch, CancellationToken cancel = default)
    {
        while (Count < count && !IsDisposed)
        {
            for (var i = 0; i < Math.Max(batch, 1) && Count < count; i++)
            {
                Return(CreateInstance());
            }
            await Tasks.NextFrame(cancel);
        }
    }

    public void Clear()
    {
        while (_idle.TryDequeue(out var instance))
        {
            OnClear(instance);
        }
    }

    public void Dispose()
    {
        if (!IsDisposed)
        {
            Clear();
            IsDisposed = true;
        }
        GC.SuppressFinalize(this);
    }

    protected void Check()
    {
        if (IsDisposed)
        {
            throw new ObjectDisposedException(null, "ObjectPool was already disposed.");
        }
    }

    protected abstract T CreateInstance();

    protected virtual void OnBeforeRent(T instance) => instance.Owner.SetActive(true);

    protected virtual void OnBeforeReturn(T instance) => instance.Owner.SetActive(false);

    protected virtual void OnClear(T instance)
    {
        if (instance != null)
        {
            EngineObject.Destroy(instance.Owner);
        }
    }
}
