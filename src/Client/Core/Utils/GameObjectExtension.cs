namespace Vantor;

/// <summary>Additions to <see cref="SceneObject"/>.</summary>
public static partial class GameObjectExtension
{
    /// <summary>Returns the component of this type. Adds it if it is missing.</summary>
    public static T GetOrAddComponent<T>(this SceneObject gameObject) where T : Component, new() =>
        gameObject.TryGetComponent<T>(out var found) ? found : gameObject.AddComponent<T>();
}
