using Google.Protobuf.Collections;
using QuestMsg;

namespace Vantor.Sys.Quest;

/// <content>The part of the quest system that handles the server's messages.</content>
public sealed partial class QuestSys
{
    private void ON_MSG_RESP_QUEST(MSG_RESP_QUEST reply)
    {
        QuestData = reply;
        DataChanged = true; // QuestNPCList, the steps that can be done at an NPC, is filled anew when it is next read
        SysTimer.GetInstance().RemoveOneSecondTimer(CheckForNewDay);
        SysTimer.GetInstance().AddOneSecondTimer(CheckForNewDay);
    }

    private void ON_MSG_NOTICE_UPDATE_QUEST(MSG_NOTICE_UPDATE_QUEST notice)
    {
        if (QuestData == null)
        {
            return;
        }
        var finishedQuestId = MergeQuests(notice.QuestData);
        foreach (var chapter in notice.ChapterData)
        {
            if (ProgressOf(chapter.Id) is { } current)
            {
                (current.TakeRewardNum, current.Value) = (chapter.TakeRewardNum, chapter.Value);
            }
            else
            {
                QuestData.ChapterData.Add(chapter);
            }
        }
        foreach (var id in notice.RemoveQuestId)
        {
            Remove(QuestData.Data, quest => quest.Id == id);
        }
        foreach (var id in notice.RemoveChapterId)
        {
            Remove(QuestData.ChapterData, chapter => chapter.Id == id);
        }
        // Zeros mean no change.
        QuestData.DailyQuestResetTime = notice.DailyQuestResetTime > 0 ? notice.DailyQuestResetTime : QuestData.DailyQuestResetTime;
        QuestData.WeeklyQuestResetTime = notice.WeeklyQuestResetTime > 0 ? notice.WeeklyQuestResetTime : QuestData.WeeklyQuestResetTime;
        QuestData.DailyQuestCompleteCount = notice.DailyQuestCompleteCount > 0 ? notice.DailyQuestCompleteCount : QuestData.DailyQuestCompleteCount;
        QuestData.AchievementPoint = notice.AchievementPoint > 0 ? notice.AchievementPoint : QuestData.AchievementPoint;
        QuestData.AchievementRank = notice.AchievementRank > 0 ? notice.AchievementRank : QuestData.AchievementRank;
        DataChanged = true;
        Post(SysMessageTypes.SMT_Quset_Refresh, finishedQuestId);
    }

    /// <summary>
    /// Adds new quests, and updates the others. Announces each updated quest that is done. Returns the id of the last announced quest; 0 for none.
    /// </summary>
    private int MergeQuests(RepeatedField<QUEST_INFO> quests)
    {
        var finishedQuestId = 0;
        var hasNewQuest = false;
        foreach (var quest in quests)
        {
            if (GetQuestData(quest.Id) is not { } current)
            {
                QuestData!.Data.Add(quest);
                hasNewQuest = true;
                continue;
            }
            (current.Step, current.Value) = (quest.Step, quest.Value);
            if (CheckQuestFinished(current, ShowMessage: true))
            {
                RemoveWoldMapMonster(quest.Id, quest.Step); // the step's monsters, which only the player sees
                finishedQuestId = quest.Id;
            }
        }
        if (hasNewQuest)
        {
            Post(SysMessageTypes.SMT_Quset_New);
        }
        return finishedQuestId;
    }

    private static void Remove<T>(RepeatedField<T> list, Func<T, bool> isRemoved)
    {
        if (list.FirstOrDefault(isRemoved) is { } removed)
        {
            list.Remove(removed);
        }
    }

    private void ON_MSG_RESP_RECEIVE_REWARD(MSG_RESP_RECEIVE_REWARD reply)
    {
        if (reply.RetCode == 0 && QuestData != null)
        {
            AchievementSys.GetInstance().UpdateAchievementPoint(reply);
            MarkClaimedBox(QuestData, reply);
            DataChanged = true;
            Post(SysMessageTypes.SMT_Quset_Refresh);
        }
        Post(SysMessageTypes.SMT_Quest_Reward, reply.RetCode, reply);
    }

    /// <summary>Marks the claimed reward box. Claimed quests are updated by a separate notice.</summary>
    private static void MarkClaimedBox(MSG_RESP_QUEST data, MSG_RESP_RECEIVE_REWARD reply)
    {
        var boxBit = 1 << reply.Value; // Value is the number of the box; for a chapter, its id
        switch (reply.Type)
        {
            case RECEIVE_REWARD_TYPE.RrttChapter when data.ChapterData.FirstOrDefault(chapter => chapter.Id == reply.Value) is { } chapter:
                chapter.TakeRewardNum = reply.TakeRewardNum; // the number of rewards claimed in this chapter
                break;
            case RECEIVE_REWARD_TYPE.RrttDailyRank:
                data.DailyRankTakeRewardNum |= boxBit;
                break;
            case RECEIVE_REWARD_TYPE.RrttWeeklyRank:
                data.WeeklyRankTakeRewardNum |= boxBit;
                break;
            case RECEIVE_REWARD_TYPE.Rrtt7DayComplete:
                data.Take7DayFlag |= boxBit;
                break;
            case RECEIVE_REWARD_TYPE.Rrtt7DayUltimate:
                data.Take7DayFlag |= 1; // bit 0 is the box for all seven days
                break;
        }
    }
}
