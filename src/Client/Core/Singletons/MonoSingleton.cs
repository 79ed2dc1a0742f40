namespace GameUtils;

/// <summary>
/// Base class of components with a single instance. The first use finds the component in the scene, or creates it on its own
/// object, which survives scene changes.
/// </summary>
public abstract partial class MonoSingleton<T> : Component, ISingleton where T : MonoSingleton<T>, new()
{
    protected bool inited;

    public static T Instance => MonoSingletonProperty<T>.Instance;

    public virtual void OnSingletonInit() => inited = true;

    /// <summary>
    /// Destroys the component with its object; the next use creates a new one. In unit test mode, all parent objects are destroyed too, immediately.
    /// </summary>
    public virtual void Dispose()
    {
        if (!MonoSingletonCreator.IsUnitTestMode)
        {
            Destroy(Owner);
            return;
        }
        for (var current = Transform; current != null;)
        {
            var above = current.Parent;
            DestroyNow(current.Owner);
            current = above;
        }
    }

    protected override void Started()
    {
        if (!inited)
        {
            OnSingletonInit();
        }
    }
}
