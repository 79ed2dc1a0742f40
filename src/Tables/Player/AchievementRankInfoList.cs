namespace Vantor.Data.Scheme.Info;

/// <summary>Rewards for achievement points, lowest rank first.</summary>
[Table("achievementrank.txt")]
public sealed class AchievementRankInfoList
{
    public List<AchievementRankInfo> _List;
}

public sealed class AchievementRankInfo
{
    /// <summary>Points needed.</summary>
    public int AchievementRank;
    public List<QuestReward> AchievementReward;
}
