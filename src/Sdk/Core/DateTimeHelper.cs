namespace Vantor.SDK;

/// <summary>Times are whole seconds since 1970; days are those of the player's own calendar.</summary>
public static class DateTimeHelper
{
    public const int SecondsADay = 86_400;

    private static DateTime Today => SystemClockHelper.Clock.GetLocalNow().Date;

    public static long GetNowTimeStamp() => SystemClockHelper.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Today is the day after that one.</summary>
    public static bool IsMorrow(long past) => DayOf(past).AddDays(1) == Today;

    public static bool DoesExceedOneNaturalDay(long past) => DayOf(past) < Today;

    private static DateTime DayOf(long time) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(time), SystemClockHelper.Clock.LocalTimeZone).Date;
}
