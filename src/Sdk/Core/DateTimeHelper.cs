using System.Globalization;

namespace Vantor.SDK;

/// <summary>Times are whole seconds since 1970; days are those of the player's own calendar.</summary>
public static class DateTimeHelper
{
    public const int SecondsADay = 86_400;

    private static readonly TimeZoneInfo _eastern = TimeZoneInfo.CreateCustomTimeZone("Eastern Standard Time", TimeSpan.FromHours(-5), "EST", "EST");

    public static long GetNowTimeStamp() => SystemClockHelper.Clock.GetUtcNow().ToUnixTimeSeconds();

    public static long GetTimeStampFromDateTimeOffset(DateTimeOffset time)
    {
        var seconds = time.ToUnixTimeSeconds();
        UniformLogger.Info(nameof(DateTimeHelper), $"GetTimeStampFromDateTimeOffset:{seconds}.");
        return seconds;
    }

    /// <summary>As the player's clock shows it.</summary>
    public static DateTimeOffset GetDateTimeFromTimeStamp(long seconds)
    {
        var zone = SystemClockHelper.Clock.LocalTimeZone;
        var time = TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), zone);
        UniformLogger.Info(nameof(DateTimeHelper), $"GetDateTimeFromTimeStamp dt :{zone.IsDaylightSavingTime(time)}.");
        return time;
    }

    public static DateTimeOffset TimestampToUtc(long milliseconds) => DateTimeOffset.FromUnixTimeMilliseconds(milliseconds);

    /// <summary>As the maker's people read it: always five hours behind UTC.</summary>
    public static DateTimeOffset ConvertToESTDateTime(DateTimeOffset time) => TimeZoneInfo.ConvertTime(time, _eastern);

    /// <summary>In English, whatever the player speaks.</summary>
    public static string ToDefaultString(DateTimeOffset time, string format) => time.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>Today is the day after that one. A day's last second belongs to none.</summary>
    public static bool IsMorrow(long past)
    {
        var (now, endOfDay) = (GetNowTimeStamp(), past + SecondsADay - 1 - (long)GetDateTimeFromTimeStamp(past).TimeOfDay.TotalSeconds);
        return endOfDay < now && now < endOfDay + SecondsADay;
    }

    public static bool DoesExceedOneNaturalDay(long past) => GetDateTimeFromTimeStamp(past).Date < SystemClockHelper.Clock.GetLocalNow().Date;
}
