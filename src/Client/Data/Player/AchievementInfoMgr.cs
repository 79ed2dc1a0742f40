namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of the achievements, and of the rewards for achievement points.</summary>
public sealed partial class AchievementInfoMgr
{
    public AchievementInfoList _AchievementInfoList = SchemeTable.Read<AchievementInfoList>();
    public AchievementRankInfoList _AchievementRankInfoList = SchemeTable.Read<AchievementRankInfoList>();

    public AchievementInfoList GetAchievementInfoList() => _AchievementInfoList;

    public AchievementRankInfoList GetAchievementRankInfoList() => _AchievementRankInfoList;

    /// <param name="AchievementType">Index of the type, from 0. It must exist.</param>
    public AchievementInfo GetAchievementInfo(int AchievementType) => _AchievementInfoList._List[AchievementType];

    /// <summary>Returns the type of an achievement; -1 if the quest isn't an achievement. Counts types from 1, unlike the other methods.</summary>
    public int GetAchievementType(int AchievementQuestId) =>
        _AchievementInfoList._List.Find(info => QuestOf(info, AchievementQuestId) != null)?.AchievementType ?? -1;

    public AchievementQuestInfo? GetAchievementtQuestInfo(int AchievementQuestId) =>
        _AchievementInfoList._List.Select(info => QuestOf(info, AchievementQuestId)).FirstOrDefault(quest => quest != null);

    public int GetAchievementCount(int AchievementType) => GetAchievementInfo(AchievementType).AchievementQuestInfoList.Count;

    private static AchievementQuestInfo? QuestOf(AchievementInfo info, int id) => info.AchievementQuestInfoList.Find(quest => quest.AchievementId == id);
}
