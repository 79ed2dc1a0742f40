namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rewards by rank in the rankings of the monster siege.</summary>
[Table("MapSiegeRankList.txt")]
public sealed class MapSiegeRankInfoList
{
    /// <summary>Keyed by ranking.</summary>
    public Dictionary<int, MapSiegeRankInfo> _List;
}

public sealed class MapSiegeRankInfo
{
    [RowId] public int RankType;
    public List<SiegeRank> RankRewardList;
}

public sealed class SiegeRank
{
    /// <summary>The first rank that gets the rewards. <see cref="MaxNum"/> is the last one; both are included.</summary>
    public int MinNum;
    public int MaxNum;
    public List<SiegeReward> Rewards;
    [Unread] public int Mail;
}
