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

    /// <summary>Destroys the component with its object. The next use creates a new one.</summary>
    public static void Dispose()
    {
        if (mInstance == null)
        {
            return;
        }
        if (MonoSingletonCreator.IsUnitTestMode)
        {
            EngineObject.DestroyNow(mInstance.Owner);
            return;
        }
        EngineObject.Destroy(mInstance.Owner);
    }
}
