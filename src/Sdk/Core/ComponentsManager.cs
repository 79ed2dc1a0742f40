namespace Vantor.SDK;

/// <summary>What runs from the SDK's start to its end: the servers' clock.</summary>
internal sealed class ComponentsManager
{
    private ServerTime? _serverTime;

    public static ComponentsManager ShareInstance => Shared.Of<ComponentsManager>();

    public void Init()
    {
        _serverTime = ServerTime.ShareInstance;
        _serverTime.OnPreInit();
    }

    public void Uninit()
    {
        _serverTime?.OnDestroy();
        _serverTime = null;
    }

    /// <summary>Null before the start and after the end: only the device's own clock is left then.</summary>
    public ServerTime? GetServerTime() => _serverTime;
}
