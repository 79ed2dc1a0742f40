using System.Globalization;

namespace Vantor.SDK;

/// <summary>Push messages through Apple, whose code on the phone needs the ids of the player's account and the game.</summary>
public sealed class VantorAPNSPushNotification : BasePushNotification
{
    private const VantorRemoteNotificationServiceType _service = VantorRemoteNotificationServiceType.APNS;

    public override void Initialize()
    {
        UniformLogger.Info(nameof(VantorAPNSPushNotification), "VantorAPNSPushNotification initialize");
        base.Initialize();
        Phone.Push(
            _service, "initialize", ((int)Configuration.Family).ToString(CultureInfo.InvariantCulture), UserAgentGenerator.Generate(), UIIDFactory.GetUIID(),
            AccountDefaultCompactProxy.GetVantorId, Configuration.GameId);
    }

    protected override void SDKValueChanged(string key, string value)
    {
        UniformLogger.Info(nameof(VantorAPNSPushNotification), $"VantorAPNSPushNotification SDKValueChanged:{key}");
        Phone.Push(_service, "SDKValueChanged", key, value, AccountDefaultCompactProxy.GetVantorId, Configuration.GameId);
    }

    /// <summary>Called when the session has ended, so that the next player's login registers the phone again.</summary>
    protected override void OnForciblyRegisterForNextTime() => Phone.Push(_service, "OnForciblyRegisterForNextTime");
}
