namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rewards for achievement points, starting with the fewest points.</summary>
[Table("achievementrank.txt")]
public sealed class AchievementRankInfoList
{
    public List<AchievementRankInfo> _List;
}

/// <summary>The reward for a number of achievement points.</summary>
public sealed class AchievementRankInfo
{
    /// <summary>Number of achievement points required.</summary>
    public int AchievementRank;
    public List<QuestReward> AchievementReward;
}
