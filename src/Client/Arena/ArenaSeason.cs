namespace Vantor.Sys.Arena;

/// <summary>Seasons follow each other without a break: when one is over, the next has begun.</summary>
internal static class ArenaSeason
{
    /// <summary>So many seconds before the end of a season its arena closes: nobody joins it any more, and rewards are being reckoned.</summary>
    public const int LastHalfHour = 1800;

    /// <summary>Who is already in the peak arena can search for a match a little longer.</summary>
    public const int LastMatches = 1500;

    /// <summary>When the season that runs now began, in seconds of the server clock.</summary>
    /// <param name="start">When one began that the server has told of.</param>
    public static long GetStart(long start, int days)
    {
        var (length, now) = ((long)days * SysMgr.SecondsADay, SysMgr.Now);
        return length == 0 || now < start ? start : now - ((now - start) % length);
    }

    /// <summary>Seconds.</summary>
    public static int GetRemainTime(long start, int days) =>
        (int)Math.Min(GetStart(start, days) + ((long)days * SysMgr.SecondsADay) - SysMgr.Now, (long)days * SysMgr.SecondsADay);
}
