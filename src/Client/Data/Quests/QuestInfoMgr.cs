namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of quests with their steps, of chapters, and of the rewards for daily and weekly quests.</summary>
public sealed partial class QuestInfoMgr
{
    /// <summary>The quest that is shown instead if a quest isn't in the table.</summary>
    private const int _fallbackQuestId = 605_104;

    public QuestInfoList _QuestInfoList = SchemeTable.Read<QuestInfoList>();
    public QuestChapterInfoList _QuestChapterInfoList = SchemeTable.Read<QuestChapterInfoList>();
    public QuestDailyInfoList _QuestDailyInfoList = SchemeTable.Read<QuestDailyInfoList>();
    public QuestWeeklyInfoList _QuestWeeklyInfoList = SchemeTable.Read<QuestWeeklyInfoList>();

    private Dictionary<int, List<QuestInfo>>? QuestInfoListByType;

    /// <summary>Returns a quest. For an unknown id, returns a substitute.</summary>
    public QuestInfo? GetQuestInfo(int Id) => _QuestInfoList._List.GetValueOrDefault(Id) ?? _QuestInfoList._List.GetValueOrDefault(_fallbackQuestId);

    /// <summary>Returns the main quests of a chapter in their order.</summary>
    public List<QuestInfo> GetChapter(int ChapterId)
    {
        const int mainQuestType = 1;
        var mainQuests = _QuestInfoList._List.Values.Where(quest => quest.Type == mainQuestType && quest.ChapterId == ChapterId).ToDictionary(quest => quest.Id);
        var followingIds = mainQuests.Values.Select(quest => quest.NextQuest).ToHashSet(); // only the first quest isn't among them
        List<QuestInfo> chapter = [];
        for (var quest = mainQuests.Values.FirstOrDefault(quest => !followingIds.Contains(quest.Id)); quest != null; quest = mainQuests.GetValueOrDefault(quest.NextQuest))
        {
            chapter.Add(quest);
        }
        return chapter;
    }

    /// <summary>Returns the first quest that begins with a step of this type, or null.</summary>
    public QuestInfo? GetQuestInfoByType(int TypeId) =>
        _QuestInfoList._List.Values.FirstOrDefault(quest => quest.StepInfoList.FirstOrDefault()?.SubType == TypeId);

    /// <summary>Returns the quests of a type, such as 3 for daily and 4 for weekly quests.</summary>
    /// <param name="PlayerLevel">-1 for all quests. Otherwise, only quests that require at least this player level.</param>
    public List<QuestInfo>? GetQuestListByType(int type, int PlayerLevel)
    {
        QuestInfoListByType ??= _QuestInfoList._List.Values.GroupBy(quest => quest.Type).ToDictionary(quests => quests.Key, quests => quests.ToList());
        var quests = QuestInfoListByType.GetValueOrDefault(type);
        return PlayerLevel == -1 ? quests : quests?.FindAll(quest => quest.PlayerLv >= PlayerLevel) ?? [];
    }

    public QuestChapterInfo? GetQuestChapterInfo(int ChapterId) => _QuestChapterInfoList._List.GetValueOrDefault(ChapterId);

    /// <summary>Returns the reward boxes that the player opens with points from daily quests.</summary>
    /// <param name="DailyId">Always 0: the table has a single entry.</param>
    public QuestDailyInfo? GetQuestDailyInfo(int DailyId) => _QuestDailyInfoList._List.GetValueOrDefault(DailyId);

    /// <summary>Returns the reward boxes that the player opens with points from weekly quests.</summary>
    /// <param name="DailyId">Always 0: the table has a single entry.</param>
    public QuestWeeklyInfo? GetQuestWeeklyInfo(int DailyId) => _QuestWeeklyInfoList._List.GetValueOrDefault(DailyId);
}
