namespace Vantor.SDK;

/// <summary>Push messages through Firebase. The phone's own code does the work; this class only calls it.</summary>
public sealed class VantorFCMPushNotification : BasePushNotification
{
    private const VantorRemoteNotificationServiceType _service = VantorRemoteNotificationServiceType.FCM;

    public override void Initialize()
    {
        base.Initialize();
        Phone.Push(_service, "initialize");
    }

    protected override void SDKValueChanged(string key, string value) => Phone.Push(_service, "SDKValueChanged", key, value);

    /// <summary>Called when the session has ended, so that the next player's login registers the phone again.</summary>
    protected override void OnForciblyRegisterForNextTime() => Phone.Push(_service, "OnForciblyRegisterForNextTime");

    protected override void Uninitialize()
    {
        base.Uninitialize();
        Phone.Push(_service, "uninitialize");
    }
}
