namespace Vantor.SDK;

/// <summary>Describes the device for requests and reports. Some values are empty on a desktop.</summary>
public static class DeviceInfoHelper
{
    /// <summary>Id of the device for adverts; empty on a desktop.</summary>
    public static string GetAdId => "";

    public static string GetBrand => "";

    public static string GetManufacturer => "";

    /// <summary>Id of the system's build on phones, as users see it; empty on a desktop.</summary>
    public static string GetDeviceDisplay => "";

    public static string GetModel => Device.Model;

    /// <summary>Name of the operating system, such as "Linux".</summary>
    public static string GetPlatform => Device.Platform;

    /// <summary>Name and version of the operating system.</summary>
    public static string GetOsVersionName => Device.System;

    /// <summary>Number of the system's version on phones; always "0" on a desktop.</summary>
    public static string GetOsVersion => "0";

    /// <summary>"wifi" if the device has any connection, otherwise "none".</summary>
    public static string GetNetworkState => Device.IsOnline ? "wifi" : "none";

    /// <summary>The part of the User-Agent header that describes the device.</summary>
    public static string GetHTTPUserAgent => "Desktop";

    /// <summary>Offset of the device's time zone from UTC, in seconds.</summary>
    public static int GetTimeZoneOffset => (int)SystemClockHelper.Clock.LocalTimeZone.GetUtcOffset(SystemClockHelper.Clock.GetUtcNow()).TotalSeconds;
}
