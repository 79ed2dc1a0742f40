using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>A row with a gift for a sum of top-ups, and the player's progress.</summary>
public sealed class LimitActivity_GrandTotalStoredItem : StoredActivityRow
{
    public Action GoToMallEvent { get; set; } = static () => { };

    /// <param name="progress">What the player has topped up so far.</param>
    /// <param name="goal">The sum that brings the gift.</param>
    public void Show(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG gift, uint progress, uint goal)
    {
        var isReached = progress >= goal;
        ShowState(activity, gift, goalText: gift.Value1, unreachedCaption: Text(SharedTexts.TopUp));
        ShowAsButton(CanClaim || !isReached);
        Controls.Get("Image_Help").SetActive(!isReached);
        Controls.Get("Text_Pro").SetActive(!isReached);
        Controls.Get<Label>("Text_Pro").Text = $"{Math.Min(progress, goal)}/{goal}";
        Controls.Get<Image>("Image_Pro").FillAmount = Math.Min(1, progress / (float)Math.Max(1, goal));
        RewardCells.ShowAll(Controls.Get("GO_Reward"), StoredActivityPage.RewardsOf(gift), IsClaimed);
    }

    protected override void OnUnreachedClick() => GoToMallEvent();
}
