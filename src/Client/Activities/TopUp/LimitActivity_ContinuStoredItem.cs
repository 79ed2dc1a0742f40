using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>A row with the gift for the first, second or a later day on which the player tops up.</summary>
public sealed class LimitActivity_ContinuStoredItem : StoredActivityRow
{
    private const int _topUpNumberText = 405365; // "Top-up day 2"

    /// <param name="canEarnToday">Whether a top-up today would earn this gift.</param>
    public void Show(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG gift, bool canEarnToday)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.StoredActivity.ContinuStored.Prefab.ContinuStored_RewardItem_prefab;
        var day = gift.Value1; // the number of the top-up day, from 1
        ShowState(activity, gift, goalText: Text(SharedTexts.Day, day), unreachedCaption: Text(_topUpNumberText, day));
        Controls.Get("Image_Tip").SetActive(canEarnToday);
        Controls.Get("Button_State").SetActive(!canEarnToday);
        ShowRewards(skin, (ContinuStored_RewardItem cell, QuestReward reward) => cell.Show(reward, IsClaimed));
    }
}
