namespace Vantor.Data.Scheme.Info;

/// <summary>Monster siege: rewards by rank, for each ranking.</summary>
[Table("MapSiegeRankList.txt")]
public sealed class MapSiegeRankInfoList
{
    /// <summary>By ranking.</summary>
    public Dictionary<int, MapSiegeRankInfo> _List;
}

public sealed class MapSiegeRankInfo
{
    [RowId] public int RankType;
    public List<SiegeRank> RankRewardList;
}

public sealed class SiegeRank
{
    /// <summary>The first and the last rank, both included.</summary>
    public int MinNum;
    public int MaxNum;
    public List<SiegeReward> Rewards;
    public int Mail;
}
