namespace GameUtils;

/// <summary>
/// The base of components of which there is one. The first use takes the one that stands in the scene, or makes it on an
/// object of its own that outlives scene changes.
/// </summary>
public abstract partial class MonoSingleton<T> : Component, ISingleton where T : MonoSingleton<T>, new()
{
    protected bool inited;

    public static T Instance => MonoSingletonProperty<T>.Instance;

    public virtual void OnSingletonInit() => inited = true;

    /// <summary>Ends the component with its object; the next use makes a new one. In tests of single components all above it ends too, at once.</summary>
    public virtual void Dispose()
    {
        if (!MonoSingletonCreator.IsUnitTestMode)
        {
            Destroy(Owner);
            return;
        }
        for (var place = Transform; place != null;)
        {
            var above = place.Parent;
            DestroyNow(place.Owner);
            place = above;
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
