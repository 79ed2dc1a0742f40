namespace Vantor.SDK;

/// <summary>What exists once for the whole program, made when it is first asked for. Main thread only.</summary>
public static class Shared
{
    private static readonly Dictionary<Type, object> _objects = [];

    public static T Of<T>() where T : class, new()
    {
        if (!_objects.TryGetValue(typeof(T), out var known))
        {
            _objects[typeof(T)] = known = new T();
        }
        return (T)known;
    }

    /// <summary>As at the start of a new process. The program itself never forgets; a test does.</summary>
    public static void Forget()
    {
        _objects.Clear();
        SystemClockHelper.Clock = SystemClockHelper.Usual;
        LogHelper.AddLogAdapter(isValid: false);
    }
}
