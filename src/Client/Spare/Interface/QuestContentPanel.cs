using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>Everything about one quest, with buttons to go to the quest or claim its reward.</summary>
public sealed class QuestContentPanel : SkinPart
{
    /// <summary>The quest in the design table.</summary>
    private QuestInfo _QuestInfo = null!;

    /// <summary>The player's progress in the quest, as the server has sent it.</summary>
    private QUEST_INFO _QuestData = null!;

    /// <summary>Describes the current step of the quest, and leads the player to where it is done.</summary>
    private QuestDecomposer_Base _QuestDecomposer = null!;

    /// <summary>Raised when the player clicks "Go", before the game leads to where the quest is done.</summary>
    public event QuestPanelBase.CloseEvent? OnCloseEvent;

    public void Show(QUEST_INFO aQuestData) => Show(aQuestData, SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(aQuestData.Id)!);

    public void Show(QUEST_INFO aQuestData, QuestInfo aQuestInfo)
    {
        _QuestData = aQuestData;
        _QuestInfo = aQuestInfo;
        var step = QuestSys.GetInstance().StepOf(aQuestData) ?? aQuestInfo.StepInfoList[^1]; // a finished quest shows its last step
        _QuestDecomposer = QuestSys.GetInstance().GetQuestDecomposerFactory().GetQuestDecomposer(aQuestInfo.Id, step);
        Controls.Get<Label>("Text_StepTitle").Text = Text(aQuestInfo.Name);
        Controls.Get<Label>("Text_StepComment").Text = TextIfAny(aQuestInfo.Desc1);
        var target = _QuestDecomposer.GetTargetValue();
        Controls.Get<Label>("Text_Target").Text = target < 1 ? _QuestDecomposer.GetGoalText() : $"{_QuestDecomposer.GetGoalText()}:({_QuestData.Value}/{target})";

        var status = QuestSys.GetInstance().GetQuestStatus(_QuestData, _QuestInfo, _QuestDecomposer);
        Controls.Get("Text_Conditon").SetActive(status == QuestStatus.Disabled);
        Controls.Get<Label>("Text_Conditon").Text = Text(SharedTexts.UnlocksAtLevel, aQuestInfo.PlayerLv.ToString());
        Controls.Get("Btn_GetReward").SetActive(status == QuestStatus.Reward);
        Controls.Get("Btn_Go").SetActive(status is not (QuestStatus.Disabled or QuestStatus.Reward));
        Controls.Get<InfiniteScrollView3>("Content").Init(aQuestInfo.Reward.Count, GoodsItem.Template);
    }

    protected override void Created()
    {
        Controls.OnClick("Btn_GetReward", () => QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, _QuestInfo.Id));
        Controls.OnClick("Btn_Go", () =>
        {
            OnCloseEvent?.Invoke();
            _QuestDecomposer.Implement();
        });
        Controls.Get<InfiniteScrollView3>("Content")._OnItemShow += (cell, index) =>
        {
            var goods = cell.GetOrAddComponent<GoodsItem>(static added => added.ExplainOnClick());
            goods.InitItem(index, _QuestInfo.Reward[index].ItemId, _QuestInfo.Reward[index].Num);
        };
    }
}
