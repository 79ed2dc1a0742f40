namespace Vantor.UI.Compents;

/// <summary>The format of the time on a label.</summary>
public enum TimeTextType
{
    /// <summary>Hours, minutes and seconds: 01:02:03. Whole days are left out.</summary>
    FullTime = 0,

    /// <summary>Seconds only: 62.</summary>
    Second = 1,

    /// <summary>The largest unit and the next one, even if it is 0: 2d 0h.</summary>
    DayAndHourType = 2,

    /// <summary>All units that aren't 0: 1d2h3m4s.</summary>
    RankType = 3,

    /// <summary>Hours and minutes: 26h3m.</summary>
    Hour_Min = 4,

    /// <summary>Days, then hours, minutes and seconds: 1d 02:03:04.</summary>
    FullTime_Days = 5,

    /// <summary>The largest unit and the next one, unless it is 0: 1d2h or 2d.</summary>
    TwoTime = 6,

    /// <summary>A date instead of a duration: 12/23 04:50.</summary>
    MonthDayHourMin = 7,
}
