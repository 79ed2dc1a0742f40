namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the rewards for the ranks in a monster siege.</summary>
public sealed partial class MapSiegeRankInfoMgr
{
    public MapSiegeRankInfoList aInfoList = SchemeTable.Read<MapSiegeRankInfoList>();

    /// <summary>Returns the rewards in one ranking of the siege, or null.</summary>
    /// <param name="rankType">1 for the ranking of players, 2 for the ranking of guilds.</param>
    public MapSiegeRankInfo? GetMapSiegeRewardInfo(int rankType) => aInfoList._List.GetValueOrDefault(rankType);

    /// <summary>Returns the rewards for one rank, or null if this rank gets none.</summary>
    public SiegeRank? GetSiegeRankInfo(int rankType, int rank) =>
        GetMapSiegeRewardInfo(rankType)?.RankRewardList.Find(band => band.MinNum <= rank && rank <= band.MaxNum);
}
