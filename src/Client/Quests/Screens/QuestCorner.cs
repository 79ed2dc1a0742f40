using ItemMsg;
using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Main;

/// <summary>
/// The part of the main screen with the main quest. It also shows rewards that were claimed elsewhere, and announces completed achievements.
/// </summary>
public sealed class QuestCorner : MainCorner
{
    // Types of quests.
    private const int _achievementQuest = 6;
    private const int _sevenDayQuest = 8;

    /// <summary>Id of the quest that was claimed on the main screen; 0 for none.</summary>
    private int _claimedQuest;

    /// <summary>Raised when the player clicks the main quest, which often leads away from the main screen.</summary>
    public event Action? QuestClicked;

    private static QuestSys Quests => QuestSys.GetInstance();

    protected override void Created()
    {
        Controls.OnClick("Btn_Quest", ContinueQuest);
        ShowQuest();
        RegisterSysMsg_Quest();
    }

    private void RegisterSysMsg_Quest()
    {
        this.Hear(SysMessageTypes.SMT_Quset_Refresh, ShowQuest);
        this.Hear(SysMessageTypes.SMT_PlayerLevelUpdate, ShowQuest); // the quest's feature may be open now
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Info, ShowQuest); // the player may have reached the stage that the quest requires
        this.Hear<MSG_RESP_RECEIVE_REWARD>(SysMessageTypes.SMT_Quest_Reward, On_SMT_Quest_Reward);
        this.HearResult(SysMessageTypes.SMT_Quset_FinishMsg, On_SMT_Quset_FinishMsg);
    }

    /// <summary>Shows what the main quest requires next, and its progress.</summary>
    private void ShowQuest()
    {
        var quest = Quests.GetMainQuestData();
        var step = quest == null ? null : Quests.StepOf(quest);
        Controls.Get("Btn_Quest").SetActive(step != null);
        if (quest == null || step == null)
        {
            return;
        }
        var isDone = Quests.GetQuestStatus(quest) == QuestStatus.Reward;
        var targetValue = Quests.GetTargetValue(quest);
        var goal = Quests.GetQuestDecomposerFactory().GetQuestDecomposer(quest.Id, step);
        string? requirement = null;
        if (Quests.GetQuestStatus(quest) == QuestStatus.Disabled && InfoOf(quest.Id) is { } info)
        {
            requirement = QuestDecomposer_Base.DescribeMissing(info);
        }
        else if (!isDone)
        {
            requirement = goal.DescribeMissing();
        }
        Controls.Get<Label>("Text_Quest").Text = goal.GetGoalText().TrimEnd('.');
        Controls.Get<Label>("Text_QuestValue").Text = requirement ?? $"{UITools.GetInstance().ShowNumber((ulong)quest.Value)}/{UITools.GetInstance().ShowNumber((ulong)targetValue)}";
        Controls.Get<Image>("Image_QuestPro").FillAmount = quest.Value / (float)targetValue;
        Controls.ShowWhile("Image_Quest_Flag", () => isDone);
    }

    /// <summary>Claims the reward of the main quest, or leads the player to where the quest is done.</summary>
    private void ContinueQuest()
    {
        QuestClicked?.Invoke();
        var quest = Quests.GetMainQuestData();
        if (quest == null)
        {
            return;
        }
        if (Quests.GetQuestStatus(quest) == QuestStatus.Reward)
        {
            _claimedQuest = quest.Id;
            Quests.RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, quest.Id);
            return;
        }
        if (Quests.GetQuestStatus(quest) == QuestStatus.Disabled && InfoOf(quest.Id) is { } info)
        {
            QuestDecomposer_Base.LeadToRequirement(info);
        }
        else if (Quests.StepOf(quest) is { } step)
        {
            Quests.GetQuestDecomposerFactory().GetQuestDecomposer(quest.Id, step).Implement(); // leads the player to where the step is done
        }
    }

    /// <summary>Shows claimed rewards, unless a panel shows them itself.</summary>
    private void On_SMT_Quest_Reward(int result, MSG_RESP_RECEIVE_REWARD reply)
    {
        var isClaimedHere = reply.Type == RECEIVE_REWARD_TYPE.RrttQuest && reply.Value == _claimedQuest;
        _claimedQuest = isClaimedHere ? 0 : _claimedQuest;
        if (result != 0)
        {
            return;
        }
        var isShownByPanel = reply.Type == RECEIVE_REWARD_TYPE.RrttQuest && !isClaimedHere && TypeOf(reply.Value) is not (_achievementQuest or _sevenDayQuest);
        if (isShownByPanel)
        {
            return;
        }
        if (reply.RewardTokenPoint > 0)
        {
            reply.ResourceData.Add(new RESOURCE_INFO { ResourceType = ConstInfo.BattlePassPoint, Count = reply.RewardTokenPoint });
        }
        CommonDialogBox.RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
    }

    /// <summary>Called when a quest is completed. Announces it if it is an achievement.</summary>
    private void On_SMT_Quset_FinishMsg(int questId)
    {
        const int achievementReachedText = 800035;
        if (InfoOf(questId) is { Type: _achievementQuest } quest && PlayerSys.GetInstance().CheckFunctionOpened(Feature.Achievements))
        {
            Toast(Text(achievementReachedText, Text(quest.Name, quest.StepInfoList[0].GetTargetValue().ToString())));
        }
    }

    private static QuestInfo? InfoOf(int quest) => SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(quest);

    private static int TypeOf(int quest) => InfoOf(quest)?.Type ?? 0;
}
