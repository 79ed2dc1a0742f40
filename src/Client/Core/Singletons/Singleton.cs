namespace GameUtils;

/// <summary>The base of managers of which there is one, made at first use. The class keeps its constructor non-public.</summary>
public abstract class Singleton<T> : ISingleton, IDisposable where T : Singleton<T>
{
    protected bool inited;

    public static T singleton => SingletonProperty<T>.Instance;

    /// <summary>The next use makes a new object.</summary>
    public virtual void Dispose()
    {
        SingletonProperty<T>.Dispose();
        inited = false;
        GC.SuppressFinalize(this);
    }

    public virtual void OnSingletonInit() => inited = true;
}
