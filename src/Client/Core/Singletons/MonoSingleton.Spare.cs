namespace GameUtils;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class MonoSingleton<T>
{
    /// <summary>Adds the component to an object. Does nothing if there already is an instance.</summary>
    public static void AddComponentToGameObject(SceneObject owner) => MonoSingletonProperty<T>.AddTo(owner);
}
