namespace Vantor.SDK;

/// <summary>Services that bring messages to a phone.</summary>
public enum VantorRemoteNotificationServiceType
{
    FCM = 8,
    APNS = 5,
    ADM = 6,
    GeTui = 7,
}
