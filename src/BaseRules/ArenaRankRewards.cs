using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Arena;

/// <summary>The daily rewards for ranks in the showdown arena. The ranks are grouped in brackets, starting with the best one.</summary>
public static class ArenaRankRewards
{
    /// <summary>Returns the index of the bracket for a rank; the last bracket for rank 0 (no rank).</summary>
    public static int BracketOf(List<ArenaRankInfo> brackets, int ranking)
    {
        var next = brackets.FindIndex(bracket => bracket.MinRank > ranking);
        return next > 0 ? next - 1 : brackets.Count - 1;
    }

    /// <summary>Returns the rewards of a bracket for one day. The last day in the table applies to all later days as well.</summary>
    /// <param name="day">Day of the season, starting at 0.</param>
    public static List<ArenaRewardInfo> RewardsOf(ArenaRankInfo bracket, int day) =>
        bracket.DayRewardInfoList is { Count: > 0 } days ? days[Math.Clamp(day, 0, days.Count - 1)].AreaRewardInfoList : [];
}
