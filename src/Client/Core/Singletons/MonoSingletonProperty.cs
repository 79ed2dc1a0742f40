namespace GameUtils;

/// <summary>Holds the single instance of a component class: the component that is already in the scene, or a new one.</summary>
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
}
