namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AchievementInfoMgr
{
    /// <summary>Returns the number of points that the last reward for achievements needs; 0 if there are no rewards.</summary>
    public int GetMaxAchievementRank() => _AchievementRankInfoList._List.LastOrDefault()?.AchievementRank ?? 0;

    /// <summary>Returns the total points of all achievements of a type.</summary>
    public int GetAchievementPoint(int AchievementType) => GetAchievementInfo(AchievementType).AchievementQuestInfoList.Sum(quest => quest.AchievementPoint);
}
