using GameUtils;

namespace Vantor.Sys;

/// <summary>The base of every game system and of most managers: made at first use, there for good. Main thread only.</summary>
public class Sys_Singleton<T> where T : class, new()
{
    private static T? _Instance;

    public static T GetInstance() => _Instance ?? Create();

    private static T Create()
    {
        ProcessWide.OnForget(static () => _Instance = null);
        return _Instance = new T();
    }
}
