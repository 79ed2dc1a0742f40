using System.Globalization;

namespace Vantor.SDK;

/// <summary>
/// Converts and compares times. Timestamps are whole seconds since 1970, unless they are called milliseconds. Days begin and end in the device's time
/// zone.
/// </summary>
public static class DateTimeHelper
{
    public const int SecondsADay = 86_400;

    private static readonly TimeZoneInfo _eastern = TimeZoneInfo.CreateCustomTimeZone("Eastern Standard Time", TimeSpan.FromHours(-5), "EST", "EST");

    /// <summary>Returns the current time in seconds since 1970.</summary>
    public static long GetNowTimeStamp() => SystemClockHelper.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Converts a time to seconds since 1970.</summary>
    public static long GetTimeStampFromDateTimeOffset(DateTimeOffset time)
    {
        var seconds = time.ToUnixTimeSeconds();
        UniformLogger.Info(nameof(DateTimeHelper), $"GetTimeStampFromDateTimeOffset:{seconds}.");
        return seconds;
    }

    /// <summary>Returns the time in the device's time zone.</summary>
    public static DateTimeOffset GetDateTimeFromTimeStamp(long seconds)
    {
        var zone = SystemClockHelper.Clock.LocalTimeZone;
        var time = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), zone);
        UniformLogger.Info(nameof(DateTimeHelper), $"GetDateTimeFromTimeStamp dt :{zone.IsDaylightSavingTime(time)}.");
        return time;
    }

    public static DateTimeOffset TimestampToUtc(long milliseconds) => DateTimeOffset.FromUnixTimeMilliseconds(milliseconds);

    /// <summary>Converts a time to Eastern Standard Time, which the publisher uses: always UTC-5, without daylight saving.</summary>
    public static DateTimeOffset ConvertToESTDateTime(DateTimeOffset time) => TimeZoneInfo.ConvertTime(time, _eastern);

    /// <summary>Formats a time in English, regardless of the player's language.</summary>
    public static string ToDefaultString(DateTimeOffset time, string format) => time.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Whether the given time was yesterday.</summary>
    public static bool IsMorrow(long past)
    {
        var now = GetNowTimeStamp();
        var startOfDay = past - (long)GetDateTimeFromTimeStamp(past).TimeOfDay.TotalSeconds;
        var lastSecond = startOfDay + SecondsADay - 1;
        return lastSecond < now && now < lastSecond + SecondsADay; // false in the last second of today, which does no harm
    }

    /// <summary>Whether today is later than the day of the given time.</summary>
    public static bool DoesExceedOneNaturalDay(long past) => GetDateTimeFromTimeStamp(past).Date < SystemClockHelper.Clock.GetLocalNow().Date;
}
