namespace GameUtils;

/// <summary>The base of battle systems of which there is one, made at first use and ended with the battle's world.</summary>
public abstract class EcsSysSingleton<T> : ISingleton, ISystem where T : EcsSysSingleton<T>
{
    protected bool inited;

    public static T singleton => SingletonProperty<T>.Instance;

    public virtual void Init()
    {
    }

    public virtual void Run()
    {
    }

    /// <summary>The next use makes a new object.</summary>
    public virtual void Destroy()
    {
        SingletonProperty<T>.Dispose();
        inited = false;
    }

    public virtual void OnSingletonInit() => inited = true;
}
