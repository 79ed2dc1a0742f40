namespace GameUtils;

/// <summary>Base class of components with a single instance. The first use finds the component in the scene, or creates it.</summary>
public abstract partial class MonoSingleton<T> : Component, ISingleton where T : MonoSingleton<T>, new()
{
    protected bool inited;

    public static T Instance => MonoSingletonProperty<T>.Instance;

    public virtual void OnSingletonInit() => inited = true;

    protected override void Started()
    {
        if (!inited)
        {
            OnSingletonInit();
        }
    }
}
