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

    /// <summary>When the season that runs now began, in seconds of the server clock. The second in which one ends still belongs to it.</summary>
    /// <param name="start">When one began that the server has told of.</param>
    public static long GetStart(long start, int days)
    {
        var (length, passed) = (days * SysMgr.SecondsADay, SysMgr.Now - start);
        return length == 0 || passed <= 0 ? start : start + ((passed - 1) / length * length);
    }

    /// <summary>Seconds; 0 before the start.</summary>
    public static int GetPassTime(long start) => (int)Math.Clamp(SysMgr.Now - start, 0, int.MaxValue);

    /// <summary>Seconds. Below 0 for a season of which the server hasn't told yet.</summary>
    public static int GetRemainTime(int passed, int days) => (int)(days * SysMgr.SecondsADay) - passed;
}
