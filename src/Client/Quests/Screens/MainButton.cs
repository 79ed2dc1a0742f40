using Vantor.Sys.Quest;
using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>A row with a main or side quest, its progress and its rewards.</summary>
public sealed class MainButton : QuestRow
{
    private const int _maxRewards = 3;
    private const string _mutedColor = "#A9B5D6";

    public delegate void OnMainGoButtonClick();

    /// <summary>Raised when a click on "Go" leads the player out of the quest panel.</summary>
    public event OnMainGoButtonClick? OnMainGoButtonClickEvent;

    private List<GoodsItem> GoodsItemList => Controls.Get("GO_Items").GetComponentsInChildren<GoodsItem>();

    /// <param name="rowIndex">Index of the row in its list.</param>
    public void ShowQuest(QuestUIData quest, int rowIndex)
    {
        var step = QuestSys.GetInstance().StepOf(quest.QuestData!) ?? quest.QuestInfo.StepInfoList[^1]; // a finished quest shows its last step
        Show(quest, rowIndex, step);
        var value = quest.QuestData!.Value;
        var target = Math.Max(step.GetTargetValue(), 1);
        var unlockHint = value < target ? _QuestDecomposer.DescribeMissing() : null; // what opens the feature for this step; null if nothing is locked
        Controls.Get<Label>("Text_Desc").Text = Text(quest.QuestInfo.Name) + (unlockHint == null ? "" : $"  <size=16><color={_mutedColor}>{unlockHint}</color></size>");
        Controls.Get<Label>("Text_Target").Text = DescribeGoal(step, quest.QuestInfo.StepInfoList.Count);
        Controls.Get<Label>("Text_Pro").Text = $"{value}/{target}";
        Controls.Get<Image>("Image_Pro").FillAmount = value / (float)target;
        RewardCells.Show(Controls.Get("GO_Items"), quest.QuestInfo.Reward.Take(_maxRewards));
    }

    /// <summary>Returns the text that says what to do now.</summary>
    private string DescribeGoal(QuestStepInfo step, int stepCount)
    {
        const int stepText = 641000;
        var goal = _QuestDecomposer.GetGoalText();
        return stepCount > 1 ? Text(stepText, $"{step.Step}", $"{stepCount}", goal) : goal;
    }

    protected override void Leave() => OnMainGoButtonClickEvent?.Invoke();

    protected override void PlayRewardAnimation(PlayerResourcesPanel? resourceBar)
    {
        var isFirst = true;
        foreach (var reward in GoodsItemList)
        {
            reward.PlayRewardEffect(resourceBar, PlaySound: isFirst);
            isFirst = false;
        }
    }
}
