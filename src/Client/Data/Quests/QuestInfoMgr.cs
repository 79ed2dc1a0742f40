namespace Vantor.Data.Scheme.Mgr;

/// <summary>Quests with their steps, their chapters, and the rewards for a day's and a week's quests.</summary>
public sealed partial class QuestInfoMgr
{
    private const int _fallbackQuest = 605_104;

    public QuestInfoList _QuestInfoList = SchemeTable.Read<QuestInfoList>();
    public QuestChapterInfoList _QuestChapterInfoList = SchemeTable.Read<QuestChapterInfoList>();
    public QuestDailyInfoList _QuestDailyInfoList = SchemeTable.Read<QuestDailyInfoList>();
    public QuestWeeklyInfoList _QuestWeeklyInfoList = SchemeTable.Read<QuestWeeklyInfoList>();

    private Dictionary<int, List<QuestInfo>>? QuestInfoListByType;

    /// <summary>For an unknown number, the quest that stands in for all of them.</summary>
    public QuestInfo? GetQuestInfo(int Id) => _QuestInfoList._List.GetValueOrDefault(Id) ?? _QuestInfoList._List.GetValueOrDefault(_fallbackQuest);

    /// <summary>The main quests of a chapter, one after the other.</summary>
    public List<QuestInfo> GetChapter(int ChapterId)
    {
        const int main = 1;
        var all = _QuestInfoList._List.Values.Where(quest => quest.Type == main && quest.ChapterId == ChapterId).ToDictionary(quest => quest.Id);
        var later = all.Values.Select(quest => quest.NextQuest).ToHashSet();
        List<QuestInfo> chapter = [];
        for (var quest = all.Values.FirstOrDefault(quest => !later.Contains(quest.Id)); quest != null; quest = all.GetValueOrDefault(quest.NextQuest))
        {
            chapter.Add(quest);
        }
        return chapter;
    }

    /// <summary>The first quest that begins with a step of this kind.</summary>
    public QuestInfo? GetQuestInfoByType(int TypeId) =>
        _QuestInfoList._List.Values.FirstOrDefault(quest => quest.StepInfoList.FirstOrDefault()?.SubType == TypeId);

    /// <param name="PlayerLevel">Only quests that ask for this level or a higher one; -1 for all.</param>
    public List<QuestInfo>? GetQuestListByType(int type, int PlayerLevel)
    {
        QuestInfoListByType ??= _QuestInfoList._List.Values.GroupBy(quest => quest.Type).ToDictionary(quests => quests.Key, quests => quests.ToList());
        var quests = QuestInfoListByType.GetValueOrDefault(type);
        return PlayerLevel == -1 ? quests : quests?.FindAll(quest => quest.PlayerLv >= PlayerLevel) ?? [];
    }

    /// <summary>The first quest in which somebody holds this dialogue, and who that is; both -1 if nobody does.</summary>
    public bool GetDialogInfo(int dialogue_id, out int quest_id, out int npc_id)
    {
        foreach (var quest in _QuestInfoList._List.Values)
        {
            if (quest.StepInfoList.Find(step => step.QuestValue2 == dialogue_id) is { } step)
            {
                quest_id = quest.Id;
                npc_id = step.QuestValue1;
                return true;
            }
        }
        quest_id = -1;
        npc_id = -1;
        return false;
    }

    public QuestChapterInfo? GetQuestChapterInfo(int ChapterId) => _QuestChapterInfoList._List.GetValueOrDefault(ChapterId);

    public QuestDailyInfo? GetQuestDailyInfo(int DailyId) => _QuestDailyInfoList._List.GetValueOrDefault(DailyId);

    public QuestWeeklyInfo? GetQuestWeeklyInfo(int DailyId) => _QuestWeeklyInfoList._List.GetValueOrDefault(DailyId);
}
