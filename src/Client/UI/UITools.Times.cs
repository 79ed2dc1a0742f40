using System.Globalization;
using Vantor.Tools;

namespace Vantor.UI;

/// <content>The part for durations and dates. The server's clock counts the seconds since 1970 in the server's local time, which can differ from UTC.</content>
public sealed partial class UITools
{
    /// <summary>Seconds in a day.</summary>
    public const long OneDay = SysMgr.SecondsADay;

    /// <summary>Returns a duration as "01:02:03". Whole days are left out.</summary>
    public string FormateTime(float t) => Split(t).ToString(@"hh\:mm\:ss");

    /// <summary>Returns a duration as "00:02:03", "01:02:03" or "4d 01:02:03".</summary>
    /// <param name="isHideHour">Whether durations of less than an hour are shortened to "02:03".</param>
    public string FormateTime_With_Day(float t, bool isHideHour)
    {
        var time = Split(t);
        if (time.Days > 0)
        {
            return $@"{time.Days}{GameStringMgr.GetInstance().GetTime_D()} {time:hh\:mm\:ss}";
        }
        return time.ToString(isHideHour && time.Hours == 0 ? @"mm\:ss" : @"hh\:mm\:ss");
    }

    /// <summary>Returns a duration as "1d2h3m4s", without the parts that are 0.</summary>
    /// <param name="isRetainTopTwo">Whether to leave out minutes and seconds, if there are days or hours.</param>
    public string FormateTime2(float t, bool isRetainTopTwo)
    {
        var texts = GameStringMgr.GetInstance();
        var time = Split(t);
        var text = FormatPart(time.Days, texts.GetTime_D()) + FormatPart(time.Hours, texts.GetTime_H());
        return isRetainTopTwo && text != "" ? text : text + FormatPart(time.Minutes, texts.GetTime_M()) + FormatPart(time.Seconds, texts.GetTime_s());
    }

    /// <summary>Returns a duration in its largest unit and the next one, which may be 0: "2d0h".</summary>
    public string FormateTime6(float t)
    {
        const int daysText = 320506;
        const int hoursText = 320507;
        const int minutesText = 320508;
        const int secondsText = 320509;
        var time = Split(t);
        return time switch
        {
            { Days: > 0 } => Unit(daysText, time.Days) + Unit(hoursText, time.Hours),
            { Hours: > 0 } => Unit(hoursText, time.Hours) + Unit(minutesText, time.Minutes),
            { Minutes: > 0 } => Unit(minutesText, time.Minutes) + Unit(secondsText, time.Seconds),
            _ => Unit(secondsText, time.Seconds),
        };

        string Unit(int textId, int count) => Text(textId, count.ToString());
    }

    /// <summary>Returns a duration in hours and minutes, without days: "49h5m".</summary>
    public string FormateTime7(float t)
    {
        var texts = GameStringMgr.GetInstance();
        var time = Split(t);
        return FormatPart((int)time.TotalHours, texts.GetTime_H()) + FormatPart(time.Minutes, texts.GetTime_M());
    }

    /// <summary>Returns a duration in its largest unit and, if it isn't 0, the next one: "2d1h", "2d" or "0s".</summary>
    public string FormateTime8(float t)
    {
        var texts = GameStringMgr.GetInstance();
        var time = Split(t);
        return time switch
        {
            { Days: > 0 } => time.Days + texts.GetTime_D() + FormatPart(time.Hours, texts.GetTime_H()),
            { Hours: > 0 } => time.Hours + texts.GetTime_H() + FormatPart(time.Minutes, texts.GetTime_M()),
            { Minutes: > 0 } => time.Minutes + texts.GetTime_M() + FormatPart(time.Seconds, texts.GetTime_s()),
            _ => time.Seconds + texts.GetTime_s(),
        };
    }

    /// <summary>Returns how long ago something was, in whole days, hours or minutes; at least one minute.</summary>
    public string FormatAge(long seconds)
    {
        const int minutesAgoText = 80119;
        const int hoursAgoText = 80120;
        const int daysAgoText = 80121;
        var time = TimeSpan.FromSeconds(Math.Max(seconds, 60));
        var (text, count) = time switch
        {
            { Days: > 0 } => (daysAgoText, time.Days),
            { Hours: > 0 } => (hoursAgoText, time.Hours),
            _ => (minutesAgoText, time.Minutes),
        };
        return Text(text, count.ToString());
    }

    /// <summary>Returns a UTC time in seconds since 1970 as a date in the server's time zone.</summary>
    public string FormateTimeUTC(long time, string Formate = "yyyy.MM.dd HH:mm:ss") => FormateTime4(time + (SysMgr.GetInstance().TimeZone * SysMgr.SecondsAnHour), Formate);

    /// <summary>Returns a UTC time in seconds since 1970 as "12/23 04:50", in the server's time zone.</summary>
    public string FormateTime9(long t) => FormateTimeUTC(t, "MM/dd HH:mm");

    /// <summary>Returns a time of the server's clock as a date.</summary>
    public string FormateTime4(long time, string Formate = "yyyy.MM.dd HH:mm:ss") =>
        DateTime.UnixEpoch.AddSeconds(time).ToString(Formate, CultureInfo.InvariantCulture);

    /// <summary>
    /// Converts a date in the server's time zone to UTC, in seconds since 1970. Despite the method's name, this isn't a time of the server's clock.
    /// Returns 0 if the text has another format.
    /// </summary>
    public long ToServerTime(string TimeStr, string Formate) =>
        ValueParse.StringToDateTime($"{TimeStr} {SysMgr.GetInstance().TimeZoneStr}", Formate + " zz");

    /// <summary>Returns the time of the server's clock in seconds.</summary>
    public ulong GetNowTime() => SysMgr.GetInstance().ServerTime_Second;

    /// <summary>Returns the server's local date and time.</summary>
    public DateTime GetServerTime() => DateTime.UnixEpoch.AddSeconds(GetNowTime());

    /// <summary>Returns the next time with this day of the week and this second of the day, in seconds of the server's clock.</summary>
    /// <param name="NextWeekDay">The day of the week: 1 for Monday, 7 for Sunday.</param>
    public long GetNextWeekTime(int NextWeekDay, int SecondTotal)
    {
        var today = GetServerTime();
        var weekday = today.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)today.DayOfWeek;
        var days = NextWeekDay - weekday;
        return GetTimeAt(days < 0 || (days == 0 && SecondOfDay >= SecondTotal) ? days + 7 : days, SecondTotal);
    }

    private long SecondOfDay => (long)GetNowTime() % OneDay;

    private long GetTimeAt(int daysFromToday, int secondOfDay) => (long)GetNowTime() - SecondOfDay + (daysFromToday * OneDay) + secondOfDay;

    /// <summary>Shows the server's clock, which keeps running, with its time zone: "03/15 14:05(UTC+8)".</summary>
    public void ShowServerTime(TimeTextCtrl text)
    {
        var zone = SysMgr.GetInstance().TimeZone;
        // This type of text converts UTC to the server's time zone.
        text.ShowTime(SysMgr.GetInstance().GetUTCTime(), CountDown: false, $"{{0}}(UTC{(zone > 0 ? "+" : "-")}{Math.Abs(zone)})", aType: TimeTextType.MonthDayHourMin);
    }

    private static TimeSpan Split(float t) => TimeSpan.FromSeconds((int)t);

    private static string FormatPart(int count, string unit) => count > 0 ? count + unit : "";
}
