using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>A row with a gift for an amount that is topped up in a day.</summary>
public sealed class LimitActivity_DailyStoredItem : StoredActivityRow
{
    private const int _notReachedText = 405361;

    public void Show(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG row)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.StoredActivity.DailyStored.Prefab.DailyStored_RewardItem_prefab;
        ShowState(activity, row, row.Value1, Text(_notReachedText));
        CellRow.Show(Controls.Get("GO_Reward"), skin, StoredActivityPage.RewardsOf(row), (DailyStored_RewardItem cell, QuestReward reward) => cell.Show(reward, IsClaimed), "Reward");
    }

    protected override void OnUnreachedClick() => Toast(_notReachedText);
}
