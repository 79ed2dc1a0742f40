namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rewards by rank in the battle against a guild boss, starting with the first rank.</summary>
[Table("guildbossrank.txt")]
public sealed class GuildBossRankRewardInfoList
{
    public List<GuildBossRankRewardInfo> _List;
}

/// <summary>The reward for one rank.</summary>
public sealed class GuildBossRankRewardInfo
{
    [Unread] public int Mail;
    public List<QuestReward> RewardList;
}
