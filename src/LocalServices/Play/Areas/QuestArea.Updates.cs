using QuestMsg;

namespace Vantor.LocalServices;

/// <content>
/// The part of QuestArea for quests, or steps of quests, that an update of the game has removed. The player's progress is kept in
/// <see cref="PlayerState.UnknownQuests"/>. If a later update brings the quest back, the player continues with this progress.
/// </content>
internal sealed partial class QuestArea
{
    /// <summary>Adapts the player's quests to those that the design table has now.</summary>
    private void AdaptToTable()
    {
        foreach (var quest in Player.Quests.Data.Where(quest => !IsInTable(quest)).ToList())
        {
            SetAside(quest);
        }
        foreach (var quest in Player.UnknownQuests.Where(IsInTable).ToList())
        {
            Player.UnknownQuests.Remove(quest);
            if (IsStillToDo(quest))
            {
                BringBack(quest);
            }
        }
        // An update has added a step to a quest whose last step the player had done.
        foreach (var quest in Player.Quests.Data.Where(IsStepDone))
        {
            quest.Step++;
            quest.Value = 0;
        }
        // An update has given a daily or weekly quest another goal, and the player's count for it is below the saved start. The progress so far stays.
        foreach (var quest in Player.Quests.Data.Where(quest => Player.QuestStartCounts.GetValueOrDefault(quest.Id) > CountFor(StepOf(quest))))
        {
            Player.QuestStartCounts[quest.Id] = CountFor(StepOf(quest)) - quest.Value;
        }
    }

    /// <summary>Whether the player has done a quest's step, and another one follows.</summary>
    private bool IsStepDone(QUEST_INFO quest) =>
        quest.Step > 0 && quest.Step < QuestTable[quest.Id].StepInfoList.Count && quest.Value >= Math.Max(StepOf(quest).GetTargetValue(), 1);

    /// <summary>Whether the table has the quest, and also the step that the player has reached.</summary>
    private bool IsInTable(QUEST_INFO quest) => QuestTable.TryGetValue(quest.Id, out var info) && quest.Step <= info.StepInfoList.Count;

    /// <summary>Keeps the progress of a quest for later. If the table only lacks the player's step, the player continues with the quest's last step.</summary>
    private void SetAside(QUEST_INFO quest)
    {
        if (!Player.UnknownQuests.Exists(other => other.Id == quest.Id))
        {
            Player.UnknownQuests.Add(quest.Clone());
        }
        if (QuestTable.TryGetValue(quest.Id, out var info))
        {
            quest.Step = info.StepInfoList.Count;
            quest.Value = 0;
        }
        else
        {
            Player.Quests.Data.Remove(quest);
        }
    }

    /// <summary>Whether the player still has to do a quest that was set aside. A main quest must follow the last one that the player has finished.</summary>
    private bool IsStillToDo(QUEST_INFO quest)
    {
        if (!IsMain(quest))
        {
            return Find(quest.Id) is not { Step: 0 }; // 0 means that the reward was claimed
        }
        var lastFinished = Player.LastMainQuest;
        return lastFinished == 0 || QuestTable.GetValueOrDefault(lastFinished)?.NextQuest == quest.Id;
    }

    /// <summary>Continues a quest with its saved progress. Removes the quest or step that the player has had instead.</summary>
    private void BringBack(QUEST_INFO quest)
    {
        var quests = Player.Quests.Data;
        foreach (var replaced in quests.Where(other => other.Id == quest.Id || (IsMain(quest) && IsMain(other))).ToList())
        {
            quests.Remove(replaced);
        }
        quests.Add(quest);
    }
}
