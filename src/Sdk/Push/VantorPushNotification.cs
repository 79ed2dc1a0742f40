namespace Vantor.SDK;

/// <summary>Lets messages reach the player while the game is closed: the phone's service for them hears who plays, and when it has to register anew.</summary>
public sealed class VantorPushNotification : AbstractBaseModule
{
    private static readonly string[] _heard = [VantorNotification.GameIdChanged, VantorNotification.SessionExpired, VantorNotification.SessionInvalidated];

    private readonly VantorRemoteNotificationServiceType _service;

    public VantorPushNotification(VantorRemoteNotificationServiceType service)
    {
        _service = service;
        Array.ForEach(_heard, name => VantorNotificationCenter.SharedInstance.AddObserver(name, OnNotification));
    }

    private static Phone Phone => Configuration.Game.Phone;

    /// <summary>This one knows by itself whom it serves.</summary>
    private bool IsIndependent => _service == VantorRemoteNotificationServiceType.GeTui;

    public void Initialize()
    {
        if (!IsIndependent)
        {
            Phone.SaveRegisterDeviceInfo(Configuration.GameId, AccountDefaultCompactProxy.GetVantorId, UDIDManager.GetUDID(), UIIDFactory.GetUIID());
        }
        Phone.Push(_service, "initialize");
    }

    public override void Destroy()
    {
        Array.ForEach(_heard, name => VantorNotificationCenter.SharedInstance.RemoveObserver(name, OnNotification));
        Phone.Push(_service, "uninitialize");
    }

    private void OnNotification(VantorNotification notification)
    {
        if (notification.Name == VantorNotification.GameIdChanged)
        {
            Phone.Push(_service, "SDKValueChanged", "gameId", (string)notification.Object!);
        }
        else if (!IsIndependent)
        {
            Phone.Push(_service, "OnForciblyRegisterForNextTime");
        }
    }
}
