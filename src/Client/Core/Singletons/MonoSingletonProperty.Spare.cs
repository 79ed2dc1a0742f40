namespace GameUtils;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class MonoSingletonProperty<T>
{
    internal static void AddTo(SceneObject owner)
    {
        if (mInstance == null)
        {
            mInstance = owner.AddComponent<T>();
        }
    }
}
