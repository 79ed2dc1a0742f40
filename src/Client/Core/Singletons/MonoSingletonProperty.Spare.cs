namespace GameUtils;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class MonoSingletonProperty<T>
{
    /// <summary>Creates the instance as a component of an object. Does nothing if there is an instance already.</summary>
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
