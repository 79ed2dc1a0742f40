using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Activity;

/// <summary>A row with a quest of the first week: the task, the player's progress, and the reward.</summary>
public sealed class SevenAcitivityItem : SkinPart
{
    /// <summary>The task of the quest: its text, the number to reach, and the way to where it is done.</summary>
    private QuestDecomposer_Base _task = null!;
    private int QusetId;

    /// <summary>Raised before the player is led to where the quest is done.</summary>
    public event Action? GoEvent;

    public void Show(int questId)
    {
        QusetId = questId;
        var quest = QuestSys.GetInstance().GetQuestData(questId);
        var info = SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(questId)!;
        _task = QuestSys.GetInstance().GetQuestDecomposerFactory().GetQuestDecomposer(questId, info.StepInfoList[0]);
        var target = _task.GetTargetValue();
        var isClaimed = quest is null or { Step: 0 }; // once its reward has been claimed, a quest has no step left, or is no longer listed
        var value = isClaimed ? target : quest!.Value;
        var canClaim = QuestSys.GetInstance().CheckQuestFinished(questId);
        Controls.Get<Label>("Text_Comment").Text = _task.GetGoalText();
        Controls.Get<Label>("Text_Pro").Text = $"{value}/{target}";
        Controls.Get<Image>("Image_Pro").FillAmount = value / (float)target;
        Controls.Get("Button_Go").SetActive(!isClaimed && !canClaim);
        Controls.Get("Button_Reward").SetActive(canClaim);
        Controls.Get("Text_Over").SetActive(isClaimed);
        RewardCells.ShowAll(Controls.Get("GO_Reward"), info.Reward, isClaimed);
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Reward", () => QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, QusetId));
        Controls.OnClick("Button_Go", () =>
        {
            GoEvent?.Invoke();
            _task.Implement(); // leads the player to where the quest is done
        });
    }
}
