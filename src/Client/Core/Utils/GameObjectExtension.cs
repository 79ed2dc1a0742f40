namespace Vantor;

/// <summary>Additions to <see cref="SceneObject"/>.</summary>
public static partial class GameObjectExtension
{
    /// <summary>Returns the component of this type. Adds it if it is missing.</summary>
    public static T GetOrAddComponent<T>(this SceneObject gameObject) where T : Component, new() =>
        gameObject.TryGetComponent<T>(out var found) ? found : gameObject.AddComponent<T>();

    /// <summary>Sets the layer of an object and its descendants, except for branches whose top object has the given name.</summary>
    public static void SetLayerRecursively(this SceneObject gameObject, int layer, string name)
    {
        gameObject.Layer = layer;
        for (var i = 0; i < gameObject.Transform.ChildCount; i++)
        {
            var child = gameObject.Transform.Child(i).Owner;
            if (child.Name != name)
            {
                child.SetLayerRecursively(layer, name);
            }
        }
    }
}
