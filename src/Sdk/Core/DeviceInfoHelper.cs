namespace Vantor.SDK;

/// <summary>What a phone would tell of itself; a desktop leaves some of it empty.</summary>
public static class DeviceInfoHelper
{
    public static string GetAdId => "";

    public static string GetBrand => "";

    public static string GetManufacturer => "";

    public static string GetDeviceDisplay => "";

    public static string GetModel => Device.Model;

    /// <summary>"Linux".</summary>
    public static string GetPlatform => Device.Platform;

    public static string GetOsVersionName => Device.System;

    public static string GetOsVersion => "0";

    public static string GetNetworkState => Device.IsOnline ? "wifi" : "none";

    public static string GetHTTPUserAgent => "Desktop";

    /// <summary>Seconds.</summary>
    public static int GetTimeZoneOffset => (int)SystemClockHelper.Clock.LocalTimeZone.GetUtcOffset(SystemClockHelper.Clock.GetUtcNow()).TotalSeconds;
}
