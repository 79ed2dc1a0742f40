namespace Vantor;

/// <summary>Additions to <see cref="SceneObject"/>.</summary>
public static partial class GameObjectExtension
{
    /// <summary>Returns the component of this type. Adds it if it is missing.</summary>
    public static T GetOrAddComponent<T>(this SceneObject gameObject) where T : Component, new() =>
        gameObject.TryGetComponent<T>(out var found) ? found : gameObject.AddComponent<T>();

    /// <summary>Returns the component of this type. If it is missing, adds it and calls <paramref name="prepare"/> with it.</summary>
    public static T GetOrAddComponent<T>(this SceneObject gameObject, Action<T> prepare) where T : Component, new()
    {
        if (!gameObject.TryGetComponent<T>(out var component))
        {
            component = gameObject.AddComponent<T>();
            prepare(component);
        }
        return component;
    }
}
