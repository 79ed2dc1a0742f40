namespace Vantor.SDK;

/// <summary>The configured push service, which notifies players while the game is closed.</summary>
public enum VantorRemoteNotificationServicePlanEnumeration
{
    /// <summary>Apple's service.</summary>
    APNS,

    /// <summary>Android's service.</summary>
    FCM,

    /// <summary>Amazon's service; treated like <see cref="FCM"/>.</summary>
    PreferedADM,

    /// <summary>The push service GeTui.</summary>
    PreferedBranded,

    /// <summary>Treated like <see cref="FCM"/>.</summary>
    Default,
}
