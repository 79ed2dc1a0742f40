namespace Vantor.SDK;

/// <summary>The push services for phones.</summary>
public enum VantorRemoteNotificationServiceType
{
    /// <summary>Firebase.</summary>
    FCM = 8,
    /// <summary>Apple.</summary>
    APNS = 5,
    /// <summary>Amazon. Not used.</summary>
    ADM = 6,
    GeTui = 7,
}
