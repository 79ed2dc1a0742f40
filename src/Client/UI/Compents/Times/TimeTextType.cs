namespace Vantor.UI.Compents;

/// <summary>The format of the time on a label.</summary>
public enum TimeTextType
{
    /// <summary>01:02:03</summary>
    FullTime = 0,

    /// <summary>62</summary>
    Second = 1,

    /// <summary>2d 0h</summary>
    DayAndHourType = 2,

    /// <summary>1d2h3m4s, after the style text</summary>
    RankType = 3,

    /// <summary>26h3m</summary>
    Hour_Min = 4,

    /// <summary>1d 02:03:04</summary>
    FullTime_Days = 5,

    /// <summary>1d2h</summary>
    TwoTime = 6,

    /// <summary>12/23 04:50, for a date instead of a duration</summary>
    MonthDayHourMin = 7,
}
