using Google.Protobuf.Collections;
using QuestMsg;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Quest;

/// <summary>The player's quests, as the server tells them. So far the screens know the main quest only.</summary>
public sealed class QuestSys : Sys_Singleton<QuestSys>, ISubSys
{
    private const int _main = 1;

    /// <summary>Null until the server has told it.</summary>
    public MSG_RESP_QUEST? QuestData { get; private set; }

    public QUEST_INFO? GetMainQuestData() => QuestData?.Data.FirstOrDefault(static quest => InfoOf(quest).Type == _main);

    public QUEST_INFO? GetQuestData(int QuestId) => QuestData?.Data.FirstOrDefault(quest => quest.Id == QuestId);

    /// <summary>How far the value of a quest's current step has to go.</summary>
    public int GetTargetValue(QUEST_INFO quest) => StepOf(quest) is { } step ? new QuestDecomposer(step).GetTargetValue() : 1;

    /// <summary>What is to be done now; null once it is done.</summary>
    public QuestStepInfo? StepOf(QUEST_INFO quest) => InfoOf(quest).StepInfoList.ElementAtOrDefault(quest.Step - 1);

    public QuestStatus GetQuestStatus(QUEST_INFO quest)
    {
        var info = InfoOf(quest);
        if (quest.Step == 0)
        {
            return QuestStatus.Rewarded;
        }
        if (PlayerSys.GetInstance().GetPlayerData().Level < info.PlayerLv || KingExpeditionSys.GetInstance().GetCurStage() < info.Stage)
        {
            return QuestStatus.Disabled;
        }
        var isLastStep = quest.Step >= info.StepInfoList.Count;
        return isLastStep && quest.Value >= GetTargetValue(quest) ? QuestStatus.Reward : QuestStatus.Running;
    }

    /// <summary>The quest's reward waits.</summary>
    public bool CheckQuestFinished(int QuestId) => GetQuestData(QuestId) is { } quest && GetQuestStatus(quest) == QuestStatus.Reward;

    /// <param name="Id">A quest, or what else the type is about.</param>
    public void RequestReceiveReward(RECEIVE_REWARD_TYPE aType, int Id) =>
        Send(new MSG_REQUEST_RECEIVE_REWARD { Type = aType, Value = Id });

    /// <summary>Tells the server of a step that it can't see itself, if the player has a quest that begins with one of this kind.</summary>
    public void RequestCompleteQuestByType(int SubType)
    {
        if (SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfoByType(SubType) is { } info && GetQuestData(info.Id) != null)
        {
            Send(new MSG_REQUEST_COMPLETE_QUEST { QuestId = info.Id, Step = 1 });
        }
    }

    public void RegisterMessageCallback()
    {
        Hear(MSG_NOTICE_UPDATE_QUEST.Parser, ON_MSG_NOTICE_UPDATE_QUEST);
        Hear(MSG_RESP_QUEST.Parser, ON_MSG_RESP_QUEST);
        Hear(MSG_RESP_RECEIVE_REWARD.Parser, ON_MSG_RESP_RECEIVE_REWARD);
    }

    public void Clear() => QuestData = null;

    private static QuestInfo InfoOf(QUEST_INFO quest) => SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(quest.Id)!;

    private void ON_MSG_RESP_QUEST(MSG_RESP_QUEST reply) => QuestData = reply;

    private void ON_MSG_NOTICE_UPDATE_QUEST(MSG_NOTICE_UPDATE_QUEST notice)
    {
        if (QuestData == null)
        {
            return;
        }
        var finished = 0;
        foreach (var quest in notice.QuestData)
        {
            Merge(QuestData.Data, quest);
            if (GetQuestStatus(quest) == QuestStatus.Reward)
            {
                finished = quest.Id;
                Post(SysMessageTypes.SMT_Quset_FinishMsg, finished);
            }
        }
        foreach (var id in notice.RemoveQuestId)
        {
            if (GetQuestData(id) is { } gone)
            {
                QuestData.Data.Remove(gone);
            }
        }
        Post(SysMessageTypes.SMT_Quset_Refresh, finished);
    }

    private static void Merge(RepeatedField<QUEST_INFO> quests, QUEST_INFO news)
    {
        if (quests.FirstOrDefault(quest => quest.Id == news.Id) is { } known)
        {
            known.Step = news.Step;
            known.Value = news.Value;
            return;
        }
        quests.Add(news);
        Post(SysMessageTypes.SMT_Quset_New);
    }

    private void ON_MSG_RESP_RECEIVE_REWARD(MSG_RESP_RECEIVE_REWARD reply)
    {
        if (reply.RetCode == 0 && QuestData != null)
        {
            QuestData.Take7DayFlag |= reply.Type switch
            {
                RECEIVE_REWARD_TYPE.Rrtt7DayComplete => 1 << reply.Value,
                RECEIVE_REWARD_TYPE.Rrtt7DayUltimate => 1,
                _ => 0,
            };
            Post(SysMessageTypes.SMT_Quset_Refresh);
        }
        Post(SysMessageTypes.SMT_Quest_Reward, reply.RetCode, reply);
    }
}
