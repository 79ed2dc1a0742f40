namespace GameUtils;

/// <summary>
/// Holds the one object of a class, made at first use on whatever thread that is: for the bases below it, and for classes
/// that can't derive from them.
/// </summary>
public static class SingletonProperty<T> where T : class, ISingleton
{
    private static readonly Lock mLock = new();
    private static volatile T? mInstance;

    public static T Instance => mInstance ?? Create();

    /// <summary>The next use makes a new object.</summary>
    public static void Dispose() => mInstance = null;

    private static T Create()
    {
        lock (mLock)
        {
            if (mInstance is { } made)
            {
                return made;
            }
            mInstance = SingletonCreator.CreateSingleton<T>();
            ProcessWide.OnForget(Dispose);
            return mInstance;
        }
    }
}
