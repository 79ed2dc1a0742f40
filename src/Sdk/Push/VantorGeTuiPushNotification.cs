namespace Vantor.SDK;

/// <summary>Push messages through the push service GeTui. Its code on the phone finds the player's id by itself, so the base class needn't save the id.</summary>
public sealed class VantorGeTuiPushNotification : BasePushNotification
{
    private const VantorRemoteNotificationServiceType _service = VantorRemoteNotificationServiceType.GeTui;

    public override void Initialize() => Phone.Push(_service, "initialize");

    protected override void SDKValueChanged(string key, string value) => Phone.Push(_service, "SDKValueChanged", key, value);

    protected override void Uninitialize()
    {
        base.Uninitialize();
        Phone.Push(_service, "uninitialize");
    }
}
