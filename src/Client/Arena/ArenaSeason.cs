namespace Vantor.Sys.Arena;

/// <summary>Seasons follow each other without a break: when one is over, the next has begun.</summary>
internal static class ArenaSeason
{
    /// <summary>So many seconds before the end of a season its arena closes: nobody joins it any more, and rewards are being reckoned.</summary>
    public const int LastHalfHour = 1800;

    /// <summary>In the last part of a season nobody enters its arena any more, and hears why.</summary>
    /// <param name="left">Seconds until the season ends.</param>
    public static bool IsClosing(int left, int last = LastHalfHour)
    {
        if (left <= last)
        {
            Toast(Text(SharedTexts.NoMoreMatches, UITools.GetInstance().FormateTime_With_Day(left, true)));
        }
        return left <= last;
    }

    /// <summary>
    /// When the season began, in seconds of the server clock; once it is over, when the next one did. The second in which one ends still
    /// belongs to it.
    /// </summary>
    /// <param name="start">As last known.</param>
    public static long GetStart(long start, int days)
    {
        var end = start + (days * SysMgr.SecondsADay);
        return end < SysMgr.Now ? end : start;
    }

    /// <summary>Seconds; 0 before the start.</summary>
    public static int GetPassTime(long start) => (int)Math.Clamp(SysMgr.Now - start, 0, int.MaxValue);

    /// <summary>Seconds. Below 0 for a season of which the server hasn't told yet.</summary>
    public static int GetRemainTime(int passed, int days) => (int)(days * SysMgr.SecondsADay) - passed;
}
