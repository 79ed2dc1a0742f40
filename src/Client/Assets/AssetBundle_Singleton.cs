using GameUtils;

namespace Vantor.ABManager;

/// <summary>The base of the asset classes of which there is one, made at first use.</summary>
public class AssetBundle_Singleton<T> where T : class, new()
{
    private static T? _Instance;

    public static T GetInstance() => _Instance ?? Create();

    private static T Create()
    {
        ProcessWide.OnForget(static () => _Instance = null);
        return _Instance = new T();
    }
}
