namespace GameUtils;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class MonoSingletonProperty<T>
{
    internal static void AddTo(SceneObject place)
    {
        if (mInstance == null)
        {
            mInstance = place.AddComponent<T>();
        }
    }
}
