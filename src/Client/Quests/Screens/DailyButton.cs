using Vantor.Controller.Sound;
using Vantor.UI.Item;
using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>A row with a daily quest. Its points are shown separately from its other rewards.</summary>
public class DailyButton : QuestRow
{
    private const int _maxRewards = 3;

    private ResourceType _pointsType;
    private RectTransform _pointsIcon = null!;

    public delegate void OnDailyGoButtonClick(int ItemId);

    /// <summary>Raised when the player leaves to work on the quest; the argument is the index of the row.</summary>
    public event OnDailyGoButtonClick? OnDailyGoButtonClickEvent;

    /// <param name="rowIndex">Index of the row in its list.</param>
    /// <param name="pointsType">The kind of points that the quest brings.</param>
    /// <param name="pointsIcon">The icon beside the player's points, to which the new points fly.</param>
    public void Show(QuestUIData quest, int rowIndex, ResourceType pointsType, RectTransform pointsIcon)
    {
        _pointsType = pointsType;
        _pointsIcon = pointsIcon;
        var info = quest.QuestInfo;
        var step = quest.QuestInfo.StepInfoList[0];
        Show(quest, rowIndex, step);
        var isClaimed = quest.QuestData?.Step == 0; // the server sets the step to 0 when the reward is claimed
        var isLocked = Controls.Get("Text_Conditon").ActiveSelf; // says what the player needs for the quest
        var goal = Math.Max(step.GetTargetValue(), 1);
        var value = isClaimed ? goal : Math.Min(quest.QuestData?.Value ?? 0, goal);
        Controls.Get<Label>("Text_Name").Text = _QuestDecomposer.GetGoalText().TrimEnd('.');
        Controls.Get<Label>("Text_Value").Text = isLocked ? "" : $"{value}/{goal}";
        Controls.Get<Label>("Text_Action").Text = $"+{info.Reward.Where(IsPoints).Sum(static reward => reward.Num)}";
        Controls.Get("Text_Over").SetActive(isClaimed);
        Controls.Get("Image_Ready").SetActive(Controls.Get("Button_Reward").ActiveSelf);
        Owner.GetOrAddComponent<CanvasGroup>().Alpha = isClaimed || isLocked ? 0.5f : 1;
        RewardCells.Show(Controls.Get("GO_Items"), info.Reward.Where(reward => !IsPoints(reward)).Take(_maxRewards));
    }

    protected override void Created()
    {
        base.Created();
        Controls.OnClick("Button_DailyAction", () =>
        {
            if (_QuestUIData.QuestInfo.Reward.Find(IsPoints) is { } points)
            {
                UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(points.ItemId, points.Num);
            }
        });
    }

    protected override void Leave() => OnDailyGoButtonClickEvent?.Invoke(GetItemId());

    protected override void PlayRewardAnimation(PlayerResourcesPanel? resourceBar)
    {
        const int iconCount = 3;
        const int collectSound = 714;
        var canvas = (RectTransform)UIMgr.instance.GetBaseCanvas().Transform;
        var targetFromMiddle = canvas.InverseTransformPoint(_pointsIcon.TransformPoint(new Vector3(_pointsIcon.Rect.Center, 0)));
        var targetPosition = new Vector2(targetFromMiddle.X, targetFromMiddle.Y) + (canvas.Size / 2); // measured from the lower left corner
        Controls.Get("Image_Point").GetOrAddComponent<UIGameSourceCollect>().InstancContainer(targetPosition, iconCount);
        SoundController.singleton.PlaySound(collectSound, (SceneObject?)null);
    }

    /// <summary>Whether a reward consists of the points. A negative item id stands for a resource.</summary>
    private bool IsPoints(QuestReward reward) => reward.ItemId == -(int)_pointsType;
}
