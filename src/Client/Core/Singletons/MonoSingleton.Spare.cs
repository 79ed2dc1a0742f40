namespace GameUtils;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class MonoSingleton<T>
{
    /// <summary>Adds the component to an object. Does nothing if there already is an instance.</summary>
    public static void AddComponentToGameObject(SceneObject owner) => MonoSingletonProperty<T>.AddTo(owner);

    /// <summary>Destroys the component with its object and, in unit tests, with all parents of the object. The next use creates a new component.</summary>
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
}
