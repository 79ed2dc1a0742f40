using GameUtils;

namespace Vantor.ABManager;

/// <summary>Base class of asset classes with a single instance, which is created at first use.</summary>
public class AssetBundle_Singleton<T> where T : class, new()
{
    private static T? _Instance;

    public static T GetInstance() => _Instance ?? Create();

    private static T Create()
    {
        ProcessWide.AddReset(static () => _Instance = null);
        return _Instance = new T();
    }
}
