namespace Vantor.SDK;

/// <summary>By whom notices reach the player while he isn't playing.</summary>
public enum VantorRemoteNotificationServicePlanEnumeration
{
    APNS,
    FCM,
    PreferedADM,
    PreferedBranded,
    Default,
}
