namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MapSiegeRankInfoMgr
{
    /// <summary>Returns the last range of ranks that gets rewards in a ranking of the monster siege, or null.</summary>
    public SiegeRank? GetMaxSiegeRankInfo(int rankType) => GetMapSiegeRewardInfo(rankType)?.RankRewardList.LastOrDefault();
}
