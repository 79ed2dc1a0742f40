using System.Globalization;
using Vantor.Tools;

namespace Vantor.UI;

/// <summary>Durations and dates. The server's clock counts the seconds since 1970 of its own local time.</summary>
public sealed partial class UITools
{
    public const long OneDay = SysMgr.SecondsADay;

    /// <summary>"01:02:03"; whole days are left out.</summary>
    public string FormateTime(float t) => Split(t).ToString(@"hh\:mm\:ss");

    /// <summary>"00:02:03", "01:02:03", "4d 01:02:03"</summary>
    /// <param name="isHideHour">"02:03" below an hour.</param>
    public string FormateTime_With_Day(float t, bool isHideHour)
    {
        var time = Split(t);
        return time.Days > 0 ? $@"{time.Days}{GameStringMgr.GetInstance().GetTime_D()} {time:hh\:mm\:ss}"
            : time.ToString(isHideHour && time.Hours == 0 ? @"mm\:ss" : @"hh\:mm\:ss");
    }

    /// <summary>"1d2h3m4s" without the parts that are 0.</summary>
    /// <param name="isRetainTopTwo">Only days and hours, or else minutes and seconds.</param>
    public string FormateTime2(float t, bool isRetainTopTwo)
    {
        var texts = GameStringMgr.GetInstance();
        var time = Split(t);
        var text = Part(time.Days, texts.GetTime_D()) + Part(time.Hours, texts.GetTime_H());
        return isRetainTopTwo && text != "" ? text : text + Part(time.Minutes, texts.GetTime_M()) + Part(time.Seconds, texts.GetTime_s());
    }

    /// <summary>The largest unit that isn't 0 and the one below it, also when that is 0: "2d 0h "</summary>
    public string FormateTime6(float t)
    {
        var time = Split(t);
        return time switch
        {
            { Days: > 0 } => Unit(320506, time.Days) + Unit(320507, time.Hours),
            { Hours: > 0 } => Unit(320507, time.Hours) + Unit(320508, time.Minutes),
            { Minutes: > 0 } => Unit(320508, time.Minutes) + Unit(320509, time.Seconds),
            _ => Unit(320509, time.Seconds),
        };

        string Unit(int textId, int count) => Text(textId, count.ToString());
    }

    /// <summary>Hours, however many, and minutes: "49h5m"</summary>
    public string FormateTime7(float t)
    {
        var texts = GameStringMgr.GetInstance();
        var time = Split(t);
        return Part((int)time.TotalHours, texts.GetTime_H()) + Part(time.Minutes, texts.GetTime_M());
    }

    /// <summary>The largest unit that isn't 0, and the one below it unless that is 0: "2d1h", "2d", "0s"</summary>
    public string FormateTime8(float t)
    {
        var texts = GameStringMgr.GetInstance();
        var time = Split(t);
        return time switch
        {
            { Days: > 0 } => time.Days + texts.GetTime_D() + Part(time.Hours, texts.GetTime_H()),
            { Hours: > 0 } => time.Hours + texts.GetTime_H() + Part(time.Minutes, texts.GetTime_M()),
            { Minutes: > 0 } => time.Minutes + texts.GetTime_M() + Part(time.Seconds, texts.GetTime_s()),
            _ => time.Seconds + texts.GetTime_s(),
        };
    }

    /// <summary>How long ago something was, in whole days, hours or minutes; at least a minute.</summary>
    public string ShowAge(long seconds)
    {
        const int minutesAgo = 80119;
        const int hoursAgo = 80120;
        const int daysAgo = 80121;
        var time = TimeSpan.FromSeconds(Math.Max(seconds, 60));
        var (text, count) = time.Days > 0 ? (daysAgo, time.Days) : time.Hours > 0 ? (hoursAgo, time.Hours) : (minutesAgo, time.Minutes);
        return Text(text, count.ToString());
    }

    /// <summary>A moment in seconds since 1970, as a date in the server's zone.</summary>
    public string FormateTimeUTC(long time, string Formate = "yyyy.MM.dd HH:mm:ss") => FormateTime4(time + (SysMgr.GetInstance().TimeZone * SysMgr.SecondsAnHour), Formate);

    public string FormateTime9(long t) => FormateTimeUTC(t, "MM/dd HH:mm");

    /// <summary>A time of the server's clock as a date.</summary>
    public string FormateTime4(long time, string Formate = "yyyy.MM.dd HH:mm:ss") =>
        DateTime.UnixEpoch.AddSeconds(time).ToString(Formate, CultureInfo.InvariantCulture);

    /// <summary>Seconds since 1970 of a date in the server's zone; 0 for a text that isn't in this form.</summary>
    public long ToServerTime(string TimeStr, string Formate) =>
        ValueParse.StringToDateTime($"{TimeStr} {SysMgr.GetInstance().TimeZoneStr}", Formate + " zz");

    /// <summary>The server's clock.</summary>
    public ulong GetNowTime() => SysMgr.GetInstance().ServerTime_Second;

    /// <summary>The date and time that a clock on the server's wall shows.</summary>
    public DateTime GetServerTime() => DateTime.UnixEpoch.AddSeconds(GetNowTime());

    /// <summary>When the server's clock next shows this second of this weekday, Monday being 1 and Sunday 7.</summary>
    public long GetNextWeekTime(int NextWeekDay, int SecondTotal)
    {
        var today = GetServerTime();
        var weekday = today.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)today.DayOfWeek;
        var days = NextWeekDay - weekday;
        return At(days < 0 || (days == 0 && SecondOfDay >= SecondTotal) ? days + 7 : days, SecondTotal);
    }

    /// <summary>
    /// When the server's clock next shows this second of this day of the month. If this month is too short for the day, it is as
    /// many days later; if the next one is, its last day.
    /// </summary>
    public long GetNextMonthTime(int NextMonthDay, int SecondTotal)
    {
        var today = GetServerTime().Date;
        if (today.Day < NextMonthDay || (today.Day == NextMonthDay && SecondOfDay < SecondTotal))
        {
            return At(NextMonthDay - today.Day, SecondTotal);
        }
        var next = today.AddMonths(1);
        return At((next - today).Days - Math.Max(0, next.Day - NextMonthDay), SecondTotal);
    }

    private long SecondOfDay => (long)GetNowTime() % OneDay;

    private long At(int days, int second) => (long)GetNowTime() - SecondOfDay + (days * OneDay) + second;

    /// <summary>The server's clock with its time zone, and it goes on: "03/15 14:05(UTC+8)"</summary>
    public void ShowServerTime(TimeTextCtrl text)
    {
        var zone = SysMgr.GetInstance().TimeZone;
        text.ShowTime(SysMgr.GetInstance().GetUTCTime(), CountDown: false, $"{{0}}(UTC{(zone > 0 ? "+" : "-")}{Math.Abs(zone)})", aType: TimeTextType.MonthDayHourMin);
    }

    private static TimeSpan Split(float t) => TimeSpan.FromSeconds((int)t);

    private static string Part(int count, string unit) => count > 0 ? count + unit : "";
}
