namespace GameUtils;

/// <summary>Base class of battle systems with a single instance, which is created at first use and destroyed with the battle's world.</summary>
public abstract class EcsSysSingleton<T> : ISingleton, ISystem where T : EcsSysSingleton<T>
{
    /// <summary>Whether <see cref="OnSingletonInit"/> has run. <see cref="Init"/> runs later.</summary>
    protected bool inited;

    public static T singleton => SingletonProperty<T>.Instance;

    public virtual void Init()
    {
    }

    public virtual void Run()
    {
    }

    /// <summary>Drops the instance. The next use creates a new one.</summary>
    public virtual void Destroy()
    {
        SingletonProperty<T>.Dispose();
        inited = false;
    }

    public virtual void OnSingletonInit() => inited = true;
}
