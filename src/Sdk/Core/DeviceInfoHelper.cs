namespace Vantor.SDK;

/// <summary>Describes the device for requests and reports. Some values are empty on a desktop.</summary>
public static class DeviceInfoHelper
{
    public static string GetAdId => "";

    public static string GetBrand => "";

    public static string GetManufacturer => "";

    public static string GetDeviceDisplay => "";

    public static string GetModel => Device.Model;

    /// <summary>Name of the operating system, such as "Linux".</summary>
    public static string GetPlatform => Device.Platform;

    public static string GetOsVersionName => Device.System;

    /// <summary>Number of the system's version on phones; always "0" on a desktop.</summary>
    public static string GetOsVersion => "0";

    public static string GetNetworkState => Device.IsOnline ? "wifi" : "none";

    public static string GetHTTPUserAgent => "Desktop";

    /// <summary>Offset of the device's time zone from UTC, in seconds.</summary>
    public static int GetTimeZoneOffset => (int)SystemClockHelper.Clock.LocalTimeZone.GetUtcOffset(SystemClockHelper.Clock.GetUtcNow()).TotalSeconds;
}
