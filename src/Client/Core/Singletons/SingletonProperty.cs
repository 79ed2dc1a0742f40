namespace GameUtils;

/// <summary>Holds the single instance of a class, and creates it at first use. Thread-safe.</summary>
public static class SingletonProperty<T> where T : class, ISingleton
{
    private static readonly Lock mLock = new();
    private static volatile T? mInstance;

    public static T Instance => mInstance ?? Create();

    /// <summary>Drops the instance. The next use creates a new one.</summary>
    public static void Dispose() => mInstance = null;

    private static T Create()
    {
        lock (mLock)
        {
            if (mInstance is { } instance)
            {
                return instance;
            }
            mInstance = SingletonCreator.CreateSingleton<T>();
            ProcessWide.AddReset(Dispose);
            return mInstance;
        }
    }
}
