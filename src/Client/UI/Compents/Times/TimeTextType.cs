namespace Vantor.UI.Compents;

/// <summary>How a countdown writes its time.</summary>
public enum TimeTextType
{
    /// <summary>01:02:03</summary>
    FullTime = 0,

    /// <summary>62</summary>
    Second = 1,

    /// <summary>2d 0h</summary>
    DayAndHourType = 2,

    /// <summary>1d2h3m4s, behind the style text</summary>
    RankType = 3,

    /// <summary>26h3m</summary>
    Hour_Min = 4,

    /// <summary>1d 02:03:04</summary>
    FullTime_Days = 5,

    /// <summary>1d2h</summary>
    TwoTime = 6,

    /// <summary>The time is a moment: 12/23 04:50</summary>
    MonthDayHourMin = 7,
}
