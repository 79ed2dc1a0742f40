namespace Vantor.SDK;

/// <summary>Push messages through the push service GeTui.</summary>
public sealed class VantorGeTuiPushNotification : BasePushNotification
{
    private const VantorRemoteNotificationServiceType _service = VantorRemoteNotificationServiceType.GeTui;

    /// <summary>Starts the push service.</summary>
    public override void Initialize() => Phone.Push(_service, "initialize");

    protected override void SDKValueChanged(string key, string value) => Phone.Push(_service, "SDKValueChanged", key, value);

    protected override void Uninitialize()
    {
        base.Uninitialize();
        Phone.Push(_service, "uninitialize");
    }
}
