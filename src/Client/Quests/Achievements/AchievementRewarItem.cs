using Vantor.Sys.Quest;
using Vantor.UI.Quest;

namespace Vantor.UI.Achievement;

/// <summary>A row with an achievement, its progress and its rewards.</summary>
public sealed class AchievementRewarItem : SkinPart
{
    private QuestInfo _quest = null!;

    /// <summary>The achievement's goal: its text, its target value, and the screen to which "Go" leads.</summary>
    private QuestDecomposer_Base _goal = null!;

    /// <summary>Raised when the player clicks the achievement's "Go" button.</summary>
    public event Action? GoEvent;

    public static SceneObject Template => ABResourcesFolder.GetInstance().UI.Achievement.AchievementRewar.Prefab.AchievementRewarItem_prefab.LoadTemplate();

    public void Show(QuestUIData quest)
    {
        _quest = quest.QuestInfo;
        _goal = QuestSys.GetInstance().GetQuestDecomposerFactory().GetQuestDecomposer(_quest.Id, _quest.StepInfoList[0]);
        var target = Math.Max(_goal.GetTargetValue(), 1);
        var value = _goal.GetTargetValue() < 1 ? 0 : quest.QuestData?.Value ?? 0; // without a target value, the row shows 0/1
        var status = quest.QuestData == null ? QuestStatus.NONE : QuestSys.GetInstance().GetQuestStatus(quest.QuestData);
        var isCurrent = quest.QuestData is { Step: > 0 }; // without data, the achievement hasn't begun; at step 0, its reward was claimed
        Controls.Get<Label>("Text_Comment").Text = Text(_quest.Name);
        Controls.Get<Label>("Text_Value").Text = _goal.GetGoalText();
        Controls.Get<Label>("Text_Point").Text = (SchemeMgr.singleton.GetAchievementInfoMgr().GetAchievementtQuestInfo(_quest.Id)?.AchievementPoint ?? 0).ToString();
        Controls.Get<Label>("Text_Pro").Text = $"{UITools.GetInstance().ShowNumber((uint)value)}/{UITools.GetInstance().ShowNumber((uint)target)}";
        Controls.Get<Image>("Image_Pro").FillAmount = value / (float)target;
        // Reward: the reward can be claimed. Rewarded: it was claimed.
        Controls.Get("GO_Pro").SetActive(isCurrent && status != QuestStatus.Reward);
        Controls.Get("GO_Over").SetActive(status == QuestStatus.Rewarded);
        Controls.Get("Button_Go").SetActive(status == QuestStatus.Running);
        Controls.Get("Button_Reward").SetActive(status == QuestStatus.Reward);
        Controls.Get("Image_Ready").SetActive(status == QuestStatus.Reward);
        Owner.GetOrAddComponent<CanvasGroup>().Alpha = isCurrent ? 1 : 0.5f;
        RewardCells.Show(Controls.Get("GO_Items"), _quest.Reward);
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Reward", () =>
        {
            Controls.Get("Button_Reward").SetActive(false);
            AchievementSys.GetInstance().RequestAchievementReward(_quest.Id);
        });
        Controls.OnClick("Button_Go", () =>
        {
            GoEvent?.Invoke();
            _goal.Implement(); // leads the player to where the goal can be reached
        });
    }
}
