namespace Vantor.Data.Scheme.Info;

/// <summary>Rewards by rank in the fight against a guild boss, first rank first.</summary>
[Table("guildbossrank.txt")]
public sealed class GuildBossRankRewardInfoList
{
    public List<GuildBossRankRewardInfo> _List;
}

public sealed class GuildBossRankRewardInfo
{
    public int Mail;
    public List<QuestReward> RewardList;
}
