namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rewards by rank, in the league and in the newcomer ranking.</summary>
[Table("RankAwardGroup.txt")]
public sealed class KingExpedtionRankTypeList
{
    /// <summary>Keyed by competition: 1 for the league, 2 for the newcomer ranking.</summary>
    public Dictionary<int, KingExpedtionRankInfoList> _List;
}

/// <summary>The rewards by rank in one competition, such as the league.</summary>
public sealed class KingExpedtionRankInfoList
{
    public List<KingExpedtionRankInfo> _List;
}

/// <summary>A range of ranks, with its rewards.</summary>
public sealed class KingExpedtionRankInfo
{
    /// <summary>The first rank of this range, counted from 0.</summary>
    public short StartId;
    /// <summary>The first rank after this range, counted from 0.</summary>
    public short StopId;
    /// <summary>The rewards at the end of the competition.</summary>
    public List<QuestReward> RewardList;
    /// <summary>The rewards at the end of each day. Only the newcomer ranking gives them.</summary>
    public List<QuestReward> DailyRewardList;
}
