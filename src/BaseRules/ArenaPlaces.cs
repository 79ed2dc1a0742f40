using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Arena;

/// <summary>What a place in the showdown brings each day. Places are grouped in brackets, the best first.</summary>
public static class ArenaPlaces
{
    /// <summary>The last bracket is for all who are in no other, also for those without a place.</summary>
    public static int BracketOf(List<ArenaRankInfo> brackets, int ranking)
    {
        var next = brackets.FindIndex(bracket => bracket.MinRank > ranking);
        return next > 0 ? next - 1 : brackets.Count - 1;
    }

    /// <summary>The last day that is listed counts for all later ones.</summary>
    /// <param name="day">Of the season, from 0.</param>
    public static List<ArenaRewardInfo> RewardsOf(ArenaRankInfo bracket, int day) =>
        bracket.DayRewardInfoList is { Count: > 0 } days ? days[Math.Clamp(day, 0, days.Count - 1)].AreaRewardInfoList : [];
}
