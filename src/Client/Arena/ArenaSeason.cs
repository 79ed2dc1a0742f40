namespace Vantor.Sys.Arena;

/// <summary>Calculates when the seasons of an arena begin and end. They follow each other without a break.</summary>
internal static class ArenaSeason
{
    /// <summary>Seconds at the end of a season during which the showdown and the Peak Arena are closed.</summary>
    public const int LastHalfHour = 1800;

    /// <summary>Whether the season is in its last part, in which players can't enter the arena. If so, also tells the player.</summary>
    /// <param name="secondsLeft">Seconds until the season ends.</param>
    /// <param name="closingSeconds">Length of the last part in seconds.</param>
    public static bool WarnIfClosing(int secondsLeft, int closingSeconds = LastHalfHour)
    {
        if (secondsLeft <= closingSeconds)
        {
            Toast(Text(SharedTexts.NoMoreMatches, UITools.GetInstance().FormateTime_With_Day(secondsLeft, isHideHour: true)));
        }
        return secondsLeft <= closingSeconds;
    }

    /// <summary>Returns the start of the current season, in seconds of the server clock.</summary>
    /// <param name="start">The last known start of a season, in seconds of the server clock.</param>
    /// <param name="days">Length of a season in days.</param>
    public static long GetStart(long start, int days)
    {
        var end = start + (days * SysMgr.SecondsADay);
        return end < SysMgr.Now ? end : start;
    }

    /// <summary>Returns the seconds since the season began; 0 before its start.</summary>
    public static int GetPassedSeconds(long start) => (int)Math.Clamp(SysMgr.Now - start, 0, int.MaxValue);

    /// <summary>Returns the seconds until the season ends; negative if it is over, or if the server hasn't sent its start yet.</summary>
    /// <param name="passed">Seconds since the season began, from <see cref="GetPassedSeconds"/>.</param>
    public static int GetRemainTime(int passed, int days) => (int)(days * SysMgr.SecondsADay) - passed;
}
