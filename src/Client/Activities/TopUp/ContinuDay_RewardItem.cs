using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.UI.Quest;

namespace Vantor.UI.Activity;

/// <summary>A gift for players who have topped up on a certain number of days.</summary>
public sealed class ContinuDay_RewardItem : SkinPart
{
    private ST_ACTIVITY_DATA _activity = null!;

    /// <summary>The gift in the settings of the event: List is its number, and Value1 the number of days.</summary>
    private ST_ACTIVITY_CFG _row = null!;
    private bool _isClaimed;

    public void Show(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG row)
    {
        _activity = activity;
        _row = row;
        Controls.Get<Label>("Text_Day").Text = Text(SharedTexts.Day, row.Value1);
        Controls.Get("Image_Sel").SetActive(StoredActivitySys.CanClaim(activity, row));
        Controls.Get("Button_Item").SetActive(StoredActivitySys.CanClaim(activity, row));
        _isClaimed = StoredActivitySys.IsClaimed(activity, row);
        RewardCells.Show(Controls.Get("GO_Items"), StoredActivityPage.RewardsOf(row).Take(1), _isClaimed, clicked: ShowAll); // there is room for one
    }

    private void ShowAll() => UIMgr.instance.OpenPanel<QuestRewardTip>()
        .ShowItemList(StoredActivityPage.RewardsOf(_row), Text(SharedTexts.RewardPreview), _isClaimed ? Text(SharedTexts.Claimed) : "", status: 0); // 0: no mark on the rewards, because the text already says whether they are claimed

    protected override void Created() => Controls.OnClick("Button_Item", () => StoredActivitySys.GetInstance().RequestReward(_activity.ActivityId, _row.List));
}
