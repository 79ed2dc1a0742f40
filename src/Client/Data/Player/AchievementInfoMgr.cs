namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of achievements by type, and of the ranks for achievement points. The number of a type is its index in the first table.</summary>
public sealed partial class AchievementInfoMgr
{
    public AchievementInfoList _AchievementInfoList = SchemeTable.Read<AchievementInfoList>();
    public AchievementRankInfoList _AchievementRankInfoList = SchemeTable.Read<AchievementRankInfoList>();

    public AchievementInfoList GetAchievementInfoList() => _AchievementInfoList;

    public AchievementRankInfoList GetAchievementRankInfoList() => _AchievementRankInfoList;

    /// <param name="AchievementType">The type, which must exist.</param>
    public AchievementInfo GetAchievementInfo(int AchievementType) => _AchievementInfoList._List[AchievementType];

    /// <summary>Returns the type to which a quest belongs, or -1.</summary>
    public int GetAchievementType(int AchievementQuestId) =>
        _AchievementInfoList._List.Find(info => QuestOf(info, AchievementQuestId) != null)?.AchievementType ?? -1;

    public AchievementQuestInfo? GetAchievementtQuestInfo(int AchievementQuestId) =>
        _AchievementInfoList._List.Select(info => QuestOf(info, AchievementQuestId)).FirstOrDefault(quest => quest != null);

    public int GetAchievementCount(int AchievementType) => GetAchievementInfo(AchievementType).AchievementQuestInfoList.Count;

    private static AchievementQuestInfo? QuestOf(AchievementInfo info, int id) => info.AchievementQuestInfoList.Find(quest => quest.AchievementId == id);
}
