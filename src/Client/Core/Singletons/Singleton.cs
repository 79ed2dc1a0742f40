namespace GameUtils;

/// <summary>
/// Base class of managers with a single instance, created at first use. Derived classes need a non-public constructor without parameters.
/// </summary>
public abstract class Singleton<T> : ISingleton, IDisposable where T : Singleton<T>
{
    protected bool inited;

    public static T singleton => SingletonProperty<T>.Instance;

    /// <summary>Drops the instance. The next use creates a new one.</summary>
    public virtual void Dispose()
    {
        SingletonProperty<T>.Dispose();
        inited = false;
        GC.SuppressFinalize(this);
    }

    public virtual void OnSingletonInit() => inited = true;
}
