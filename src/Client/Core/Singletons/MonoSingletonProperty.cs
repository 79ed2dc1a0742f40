namespace GameUtils;

/// <summary>The same as <see cref="SingletonProperty{T}"/> for components: the one that stands in the scene, or a new one.</summary>
public static partial class MonoSingletonProperty<T> where T : Component, ISingleton, new()
{
    private static T? mInstance;

    public static T Instance
    {
        get
        {
            if (mInstance == null)
            {
                mInstance = MonoSingletonCreator.CreateMonoSingleton<T>();
            }
            return mInstance;
        }
    }

    /// <summary>Ends the component with its object; the next use makes a new one.</summary>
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
