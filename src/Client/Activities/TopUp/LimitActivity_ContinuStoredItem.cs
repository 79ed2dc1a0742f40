using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>A row with the gift for a day with a top-up.</summary>
public sealed class LimitActivity_ContinuStoredItem : StoredActivityRow
{
    private const int _topUpNumberText = 405365;

    /// <param name="isToday">Whether a top-up today would reach this row. A text then says so in place of the button.</param>
    public void Show(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG row, bool isToday)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.StoredActivity.ContinuStored.Prefab.ContinuStored_RewardItem_prefab;
        ShowState(activity, row, Text(SharedTexts.Day, row.Value1), Text(_topUpNumberText, row.Value1));
        Controls.Get("Image_Tip").SetActive(isToday);
        Controls.Get("Button_State").SetActive(!isToday);
        CellRow.Show(Controls.Get("GO_Reward"), skin, StoredActivityPage.RewardsOf(row), (ContinuStored_RewardItem cell, QuestReward reward) => cell.Show(reward, IsClaimed), "Reward");
    }
}
