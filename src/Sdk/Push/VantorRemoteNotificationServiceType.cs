namespace Vantor.SDK;

/// <summary>The push services for phones.</summary>
public enum VantorRemoteNotificationServiceType
{
    FCM = 8,
    APNS = 5,
    ADM = 6,
    GeTui = 7,
}
