namespace Vantor.Data.Scheme.Info;

/// <summary>Rewards by rank of the expedition's rankings.</summary>
[Table("RankAwardGroup.txt")]
public sealed class KingExpedtionRankTypeList
{
    /// <summary>By reward group.</summary>
    public Dictionary<int, KingExpedtionRankInfoList> _List;
}

public sealed class KingExpedtionRankInfoList
{
    public List<KingExpedtionRankInfo> _List;
}

public sealed class KingExpedtionRankInfo
{
    /// <summary>Ranks from 0, this one included.</summary>
    public short StartId;
    /// <summary>The first rank that is no longer included.</summary>
    public short StopId;
    public List<QuestReward> RewardList;
    public List<QuestReward> DailyRewardList;
}
