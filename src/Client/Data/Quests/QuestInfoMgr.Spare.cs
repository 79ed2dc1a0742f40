namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class QuestInfoMgr
{
    private QuestDailyReward? _MaxDailyInfo;

    private QuestDailyReward? _MaxWeeklyInfo;

    /// <summary>Returns the table's entry about what follows a quest; null for none.</summary>
    public QuestOverInfo? GetQuestOverInfo(int Id) => _QuestInfoList.QuestOverInfoList.GetValueOrDefault(Id);

    public QuestDailyInfoList GetQuestDailyInfoList() => _QuestDailyInfoList;

    public QuestWeeklyInfoList GetQuestWeeklyInfoList() => _QuestWeeklyInfoList;

    /// <summary>Returns the reward box that requires the most points from daily quests.</summary>
    /// <param name="DailyId">Always 0: the table has a single entry.</param>
    public QuestDailyReward? GetMaxQuestDailyInfo(int DailyId) => _MaxDailyInfo ??= GetQuestDailyInfo(DailyId)?.QuestDailyRewardList.MaxBy(reward => reward.Rank);

    /// <summary>Returns the reward box that requires the most points from weekly quests.</summary>
    /// <param name="DailyId">Always 0: the table has a single entry.</param>
    public QuestDailyReward? GetMaxQuestWeeklyInfo(int DailyId) => _MaxWeeklyInfo ??= GetQuestWeeklyInfo(DailyId)?.QuestWeeklyRewardList.MaxBy(reward => reward.Rank);

    /// <summary>Finds the first quest with this conversation, and the speaker. Returns false if there is none; both ids are then -1.</summary>
    public bool GetDialogInfo(int dialogue_id, out int quest_id, out int npc_id)
    {
        foreach (var quest in _QuestInfoList._List.Values)
        {
            // In a step with a conversation, QuestValue1 is the speaker and QuestValue2 the conversation. In other steps, QuestValue2 is never a
            // conversation's id.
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
}
