namespace Vantor.Game;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class TimeHelper
{
    /// <summary>Converts a server time in milliseconds to milliseconds since 1970 in UTC.</summary>
    public static long GetUTCTime_Ms(long milliseconds) => milliseconds - (SysMgr.GetInstance().TimeZone * SysMgr.SecondsAnHour * 1000L);

    /// <summary>Converts a server time in milliseconds to the player's local time.</summary>
    public static DateTime GetTime_Millisecond(long milliseconds) => DateTime.UnixEpoch.AddMilliseconds(GetUTCTime_Ms(milliseconds)).ToLocalTime();

    /// <summary>
    /// Returns how many days the first server time is after the second; negative if it is before. Days begin at midnight in the player's time zone.
    /// </summary>
    public static int CompareDate(long first, long second) => CompareDate(GetTime_Second(first), GetTime_Second(second));

    /// <summary>Returns the number of seconds since 1970. The time zone is ignored.</summary>
    public static long ConvertDateTimeToTimestamp(DateTime time) => (time.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;
}
