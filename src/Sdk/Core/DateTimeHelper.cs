namespace Vantor.SDK;

/// <summary>Times are whole seconds since 1970; days are those of the player's own calendar.</summary>
public static class DateTimeHelper
{
    public const int SecondsADay = 86_400;

    public static long GetNowTimeStamp() => SystemClockHelper.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Today is the day after that one. A day's last second belongs to none.</summary>
    public static bool IsMorrow(long past)
    {
        var (now, endOfDay) = (GetNowTimeStamp(), past + SecondsADay - 1 - (long)GetLocal(past).TimeOfDay.TotalSeconds);
        return endOfDay < now && now < endOfDay + SecondsADay;
    }

    public static bool DoesExceedOneNaturalDay(long past) => GetLocal(past).Date < SystemClockHelper.Clock.GetLocalNow().Date;

    private static DateTimeOffset GetLocal(long time) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(time), SystemClockHelper.Clock.LocalTimeZone);
}
