namespace Vantor.SDK;

/// <summary>Owns the components that live as long as the SDK: the server clock.</summary>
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

    /// <summary>Returns the server clock, or null while the SDK isn't running. Use the device's clock then.</summary>
    public ServerTime? GetServerTime() => _serverTime;
}
