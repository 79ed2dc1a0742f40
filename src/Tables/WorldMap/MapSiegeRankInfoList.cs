namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rewards by rank in the rankings of the monster siege.</summary>
[Table("MapSiegeRankList.txt")]
public sealed class MapSiegeRankInfoList
{
    /// <summary>Keyed by ranking: 1 for players, 2 for guilds.</summary>
    public Dictionary<int, MapSiegeRankInfo> _List;
}

/// <summary>The rewards of one ranking in the monster siege.</summary>
public sealed class MapSiegeRankInfo
{
    [RowId] public int RankType;
    public List<SiegeRank> RankRewardList;
}

/// <summary>A range of ranks in the monster siege, with its rewards.</summary>
public sealed class SiegeRank
{
    /// <summary>The first rank that gets the rewards.</summary>
    public int MinNum;

    /// <summary>The last rank that gets the rewards.</summary>
    public int MaxNum;
    public List<SiegeReward> Rewards;
    [Unread] public int Mail;
}
