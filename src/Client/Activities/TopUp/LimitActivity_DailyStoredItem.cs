using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>A row with the gift for topping up a certain amount within a day.</summary>
public sealed class LimitActivity_DailyStoredItem : StoredActivityRow
{
    private const int _notReachedText = 405361;

    public void Show(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG gift)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Activity.StoredActivity.DailyStored.Prefab.DailyStored_RewardItem_prefab;
        ShowState(activity, gift, goalText: gift.Value1, unreachedCaption: Text(_notReachedText));
        ShowRewards(skin, (DailyStored_RewardItem cell, QuestReward reward) => cell.Show(reward, IsClaimed));
    }

    protected override void OnUnreachedClick() => Toast(_notReachedText);
}
