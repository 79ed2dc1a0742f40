using QuestMsg;
using Vantor.Sys.Quest;

namespace Vantor.UI.Activity;

/// <summary>A quest of the first week: what is to be done, how far it is, and what it brings.</summary>
public sealed class SevenAcitivityItem : Component
{
    private ControlIndex _controls = null!;
    private QuestDecomposer _step = null!;
    private int QusetId;

    /// <summary>The player is about to be led to where the quest is done.</summary>
    public event Action? GoEvent;

    public void Show(int questId)
    {
        QusetId = questId;
        var quest = QuestSys.GetInstance().GetQuestData(questId);
        var info = SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo(questId)!;
        _step = new QuestDecomposer(info.StepInfoList[0]);
        var target = _step.GetTargetValue();
        var isOver = quest is null or { Step: 0 };
        var value = isOver ? target : quest!.Value;
        var isFinished = QuestSys.GetInstance().CheckQuestFinished(questId);
        _controls.Get<Label>("Text_Comment").Text = _step.GetText();
        _controls.Get<Label>("Text_Pro").Text = $"{value}/{target}";
        _controls.Get<Image>("Image_Pro").FillAmount = value / (float)target;
        _controls.Get("Button_Go").SetActive(!isOver && !isFinished);
        _controls.Get("Button_Reward").SetActive(isFinished);
        _controls.Get("Text_Over").SetActive(isOver);
        RewardCells.Show(_controls.Get("GO_Reward"), info.Reward, isOver);
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _controls.OnClick("Button_Reward", () => QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.RrttQuest, QusetId));
        _controls.OnClick("Button_Go", () =>
        {
            GoEvent?.Invoke();
            _step.Implement();
        });
    }
}
