namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapSiegeRankInfoMgr
{
    public SiegeRank? GetMaxSiegeRankInfo(int rankType) => GetMapSiegeRewardInfo(rankType)?.RankRewardList.LastOrDefault();
}
