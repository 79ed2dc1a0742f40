namespace Vantor.Engine;

/// <summary>Keeps unused scene objects for later use.</summary>
public abstract class ObjectPool<T> : IDisposable where T : Component
{
    private readonly Queue<T> _idle = new();

    /// <summary>Number of unused objects.</summary>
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

    /// <summary>
    /// Creates objects until <paramref name="count"/> are unused, at most <paramref name="batch"/> per frame. Ends early if the
    /// pool is disposed.
    /// </summary>
    public async Task PreloadAsync(int count, int batch)
    {
        while (Count < count && !IsDisposed)
        {
            for (var i = 0; i < Math.Max(batch, 1) && Count < count; i++)
            {
                Return(CreateInstance());
            }
            await Tasks.NextFrame();
        }
    }

    /// <summary>Destroys all unused objects.</summary>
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

    /// <summary>Throws an exception if the pool is disposed.</summary>
    protected void Check()
    {
        if (IsDisposed)
        {
            throw new ObjectDisposedException(null, "ObjectPool was already disposed.");
        }
    }

    protected abstract T CreateInstance();

    /// <summary>Called before an object leaves the pool. Activates it.</summary>
    protected virtual void OnBeforeRent(T instance) => instance.Owner.SetActive(true);

    /// <summary>Called before an object goes back into the pool. Deactivates it.</summary>
    protected virtual void OnBeforeReturn(T instance) => instance.Owner.SetActive(false);

    /// <summary>Called by <see cref="Clear"/> for each unused object. Destroys it.</summary>
    protected virtual void OnClear(T instance)
    {
        if (instance != null)
        {
            EngineObject.Destroy(instance.Owner);
        }
    }
}
