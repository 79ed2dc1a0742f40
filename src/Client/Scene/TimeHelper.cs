namespace Vantor.Game;

/// <summary>Converts between server times and dates. A server time is the number of seconds since 1970 in the server's time zone.</summary>
public static partial class TimeHelper
{
    /// <summary>Converts a server time to seconds since 1970 in UTC.</summary>
    public static long GetUTCTime(long seconds) => seconds - (SysMgr.GetInstance().TimeZone * SysMgr.SecondsAnHour);

    /// <summary>Converts a server time to the player's local time.</summary>
    public static DateTime GetTime_Second(long seconds) => DateTime.UnixEpoch.AddSeconds(GetUTCTime(seconds)).ToLocalTime();

    /// <summary>Returns a time in milliseconds from an arbitrary start. Use only differences between results.</summary>
    /// <param name="value">A server time in milliseconds.</param>
    public static long GetTimeTicks(long value) => DateTime.UnixEpoch.ToLocalTime().Ticks + value;

    /// <summary>Returns the number of days from the second date to the first.</summary>
    public static int CompareDate(DateTime first, DateTime second) => (first.Date - second.Date).Days;

    /// <summary>
    /// Returns the next date with the given weekday (0 for Sunday), at the given hour of the server. The date can be today, even if
    /// the hour has passed.
    /// </summary>
    /// <param name="isLocalTime">Whether the result is converted to the player's time zone.</param>
    public static DateTime GetTargetDateTime(int targetWeekday, int targetHour, bool isLocalTime)
    {
        var today = UITools.GetInstance().GetServerTime().Date;
        var weekday = targetWeekday % 7;
        var days = weekday < 0 ? 7 : (weekday - (int)today.DayOfWeek + 7) % 7; // for an invalid (negative) weekday, the date is a week from today
        var time = DateTime.SpecifyKind(today.AddDays(days).AddHours(targetHour), DateTimeKind.Unspecified);
        return isLocalTime ? TimeZoneInfo.ConvertTime(time, SysMgr.GetInstance().GetTimeZoneInfo(), TimeZoneInfo.Local) : time;
    }
}
