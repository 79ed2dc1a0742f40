namespace GameUtils;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class MonoSingleton<T>
{
    /// <summary>Puts the component there. Does nothing once there is one.</summary>
    public static void AddComponentToGameObject(SceneObject place) => MonoSingletonProperty<T>.AddTo(place);
}
