namespace Vantor;

/// <content>Ready for use, called by nothing yet.</content>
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
}
