namespace Vantor.SDK;

/// <summary>The configured push service, which notifies players while the game is closed.</summary>
public enum VantorRemoteNotificationServicePlanEnumeration
{
    APNS,
    FCM,
    PreferedADM,
    PreferedBranded,
    Default,
}
