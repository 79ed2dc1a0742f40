namespace Vantor;

public static class GameObjectExtension
{
    /// <summary>The component of this kind, added when it is missing.</summary>
    public static T GetOrAddComponent<T>(this SceneObject gameObject) where T : Component, new() =>
        gameObject.TryGetComponent<T>(out var found) ? found : gameObject.AddComponent<T>();

    public static SceneObject Show(this SceneObject selfObj)
    {
        selfObj.SetActive(true);
        return selfObj;
    }

    public static SceneObject Hide(this SceneObject selfObj)
    {
        selfObj.SetActive(false);
        return selfObj;
    }

    public static T Show<T>(this T selfComponent) where T : Component
    {
        selfComponent.Owner.Show();
        return selfComponent;
    }

    /// <summary>Sets the layer of an object and all below it, but for the branches of this name.</summary>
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
