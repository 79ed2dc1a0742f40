namespace Vantor.SDK;

/// <summary>Lets messages reach the player while the game is closed: the phone's service for them hears who plays, and when it has to register anew.</summary>
public abstract class BasePushNotification : AbstractBaseModule
{
    private static readonly string[] _heard = [VantorNotification.GameIdChanged, VantorNotification.SessionExpired, VantorNotification.SessionInvalidated];

    protected BasePushNotification() => Array.ForEach(_heard, name => VantorNotificationCenter.SharedInstance.AddObserver(name, OnNotification));

    protected static Phone Phone => Configuration.Game.Phone;

    public virtual void Initialize() => Phone.SaveRegisterDeviceInfo(Configuration.GameId, AccountDefaultCompactProxy.GetVantorId, UDIDManager.GetUDID(), UIIDFactory.GetUIID());

    public override void Destroy() => Uninitialize();

    protected abstract void SDKValueChanged(string key, string value);

    /// <summary>The player's session has ended: whoever comes next registers anew.</summary>
    protected virtual void OnForciblyRegisterForNextTime()
    {
    }

    protected virtual void Uninitialize() => Array.ForEach(_heard, name => VantorNotificationCenter.SharedInstance.RemoveObserver(name, OnNotification));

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
