namespace Vantor.Game;

/// <summary>Between the server's clock, whose numbers count from 1970 in its own zone, and dates.</summary>
public static partial class TimeHelper
{
    public static long GetUTCTime(long seconds) => seconds - (SysMgr.GetInstance().TimeZone * SysMgr.SecondsAnHour);

    /// <summary>What the player's own clock shows at this time of the server.</summary>
    public static DateTime GetTime_Second(long seconds) => DateTime.UnixEpoch.AddSeconds(GetUTCTime(seconds)).ToLocalTime();

    /// <summary>Only for comparing such values with each other: their unit is kept.</summary>
    public static long GetTimeTicks(long value) => DateTime.UnixEpoch.ToLocalTime().Ticks + value;

    public static int CompareDate(DateTime first, DateTime second) => (first.Date - second.Date).Days;

    /// <summary>Seconds since 1970 of what a clock shows, whatever its zone.</summary>
    public static long ConvertDateTimeToTimestamp(DateTime time) => (time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    /// <summary>The next day that is this weekday (Sunday is 0), today included, at this hour of the server.</summary>
    /// <param name="isLocalTime">By the player's clock.</param>
    public static DateTime GetTargetDateTime(int targetWeekday, int targetHour, bool isLocalTime)
    {
        var today = UITools.GetInstance().GetServerTime().Date;
        var weekday = targetWeekday % 7;
        var days = weekday < 0 ? 7 : (weekday - (int)today.DayOfWeek + 7) % 7;
        var time = DateTime.SpecifyKind(today.AddDays(days).AddHours(targetHour), DateTimeKind.Unspecified);
        return isLocalTime ? TimeZoneInfo.ConvertTime(time, SysMgr.GetInstance().GetTimeZoneInfo(), TimeZoneInfo.Local) : time;
    }
}
