namespace Vantor.SDK;

/// <summary>Base class of the push services, which send messages while the game is closed.</summary>
public abstract class BasePushNotification : AbstractBaseModule
{
    private static readonly string[] _observedNotifications = [VantorNotification.GameIdChanged, VantorNotification.SessionExpired, VantorNotification.SessionInvalidated];

    protected BasePushNotification() => Array.ForEach(_observedNotifications, name => VantorNotificationCenter.SharedInstance.AddObserver(name, OnNotification));

    /// <summary>The features of the phone. On desktops, they do nothing.</summary>
    protected static Phone Phone => Configuration.Game.Phone;

    /// <summary>Gives the phone the ids under which it registers.</summary>
    public virtual void Initialize() => Phone.SaveRegisterDeviceInfo(Configuration.GameId, AccountDefaultCompactProxy.GetVantorId, UDIDManager.GetUDID(), UIIDFactory.GetUIID());

    public override void Destroy() => Uninitialize();

    /// <summary>Called when the game's id has changed.</summary>
    /// <param name="key">Always "gameId".</param>
    protected abstract void SDKValueChanged(string key, string value);

    /// <summary>Called when the session has ended, so that the next player's login registers the phone again.</summary>
    protected virtual void OnForciblyRegisterForNextTime()
    {
    }

    protected virtual void Uninitialize() => Array.ForEach(_observedNotifications, name => VantorNotificationCenter.SharedInstance.RemoveObserver(name, OnNotification));

    private void OnNotification(VantorNotification notification)
    {
        UniformLogger.Info(nameof(BasePushNotification), "device must be registered");
        if (notification.Name == VantorNotification.GameIdChanged)
        {
            SDKValueChanged("gameId", (string)notification.Object!);
        }
        else
        {
            OnForciblyRegisterForNextTime();
        }
    }
}
