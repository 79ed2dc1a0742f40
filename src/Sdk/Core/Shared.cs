namespace Vantor.SDK;

/// <summary>Holds the SDK's singletons, which are created on first use. Main thread only.</summary>
public static class Shared
{
    private static readonly Dictionary<Type, object> _objects = [];

    /// <summary>Returns the only object of a class, and creates it the first time.</summary>
    public static T Of<T>() where T : class, new()
    {
        if (!_objects.TryGetValue(typeof(T), out var known))
        {
            _objects[typeof(T)] = known = new T();
        }
        return (T)known;
    }

    /// <summary>Removes all singletons, sets the clock back to the default, and turns off the log files. Only for tests.</summary>
    public static void Reset()
    {
        _objects.Clear();
        SystemClockHelper.Clock = SystemClockHelper.DefaultClock;
        LogHelper.AddLogAdapter(isValid: false);
    }
}
