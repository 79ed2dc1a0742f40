namespace Vantor.SDK;

/// <summary>Lets messages reach the player while the game is closed: the phone's service for them hears who plays, and when it has to register anew.</summary>
public sealed class VantorPushNotification : AbstractBaseModule
{
    private static readonly string[] _heard = [VantorNotification.GameIdChanged, VantorNotification.SessionExpired, VantorNotification.SessionInvalidated];

    public VantorPushNotification() => Array.ForEach(_heard, name => VantorNotificationCenter.SharedInstance.AddObserver(name, OnNotification));

    private static Phone Phone => Configuration.Game.Phone;

    private static VantorRemoteNotificationServiceType Service => Configuration.RemoteNotificationServicePlanEnumeration switch
    {
        VantorRemoteNotificationServicePlanEnumeration.APNS => VantorRemoteNotificationServiceType.APNS,
        VantorRemoteNotificationServicePlanEnumeration.PreferedBranded => VantorRemoteNotificationServiceType.GeTui,
        _ => VantorRemoteNotificationServiceType.FCM,
    };

    /// <summary>This one knows by itself whom it serves.</summary>
    private static bool IsIndependent => Service == VantorRemoteNotificationServiceType.GeTui;

    public void Initialize()
    {
        if (!IsIndependent)
        {
            Phone.SaveRegisterDeviceInfo(Configuration.GameId, VantorSession.currentSession?.VantorID ?? "", UDIDManager.GetUDID(), UIIDFactory.GetUIID());
        }
        Phone.Push(Service, "initialize");
    }

    public override void Destroy()
    {
        Array.ForEach(_heard, name => VantorNotificationCenter.SharedInstance.RemoveObserver(name, OnNotification));
        Phone.Push(Service, "uninitialize");
    }

    private void OnNotification(VantorNotification notification)
    {
        if (notification.Name == VantorNotification.GameIdChanged)
        {
            Phone.Push(Service, "SDKValueChanged", "gameId", (string)notification.Object!);
        }
        else if (!IsIndependent)
        {
            Phone.Push(Service, "OnForciblyRegisterForNextTime");
        }
    }
}
