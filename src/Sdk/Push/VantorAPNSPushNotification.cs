using System.Globalization;

namespace Vantor.SDK;

/// <summary>Push messages through Apple. The phone's own code does the work; this class only calls it.</summary>
public sealed class VantorAPNSPushNotification : BasePushNotification
{
    private const VantorRemoteNotificationServiceType _service = VantorRemoteNotificationServiceType.APNS;

    public override void Initialize()
    {
        UniformLogger.Info(nameof(VantorAPNSPushNotification), "VantorAPNSPushNotification initialize");
        base.Initialize();
        var familyNumber = ((int)Configuration.Family).ToString(CultureInfo.InvariantCulture);
        var installationId = UIIDFactory.GetUIID();
        Phone.Push(_service, "initialize", familyNumber, UserAgentGenerator.Generate(), installationId, AccountDefaultCompactProxy.GetVantorId, Configuration.GameId);
    }

    /// <summary>Called when the game's id has changed. The key is always "gameId".</summary>
    protected override void SDKValueChanged(string key, string value)
    {
        UniformLogger.Info(nameof(VantorAPNSPushNotification), $"VantorAPNSPushNotification SDKValueChanged:{key}");
        Phone.Push(_service, "SDKValueChanged", key, value, AccountDefaultCompactProxy.GetVantorId, Configuration.GameId);
    }

    /// <summary>Called when the session has ended, so that the next player's login registers the phone again.</summary>
    protected override void OnForciblyRegisterForNextTime() => Phone.Push(_service, "OnForciblyRegisterForNextTime");
}
