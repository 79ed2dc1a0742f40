namespace Vantor;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class GameObjectExtension
{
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
