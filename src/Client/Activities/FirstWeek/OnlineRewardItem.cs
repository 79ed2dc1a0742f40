using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A cell with a reward for the time since the player's first login.</summary>
public sealed class OnlineRewardItem : SkinPart
{
    private GoodsItem _item = null!;
    private int _index;

    /// <param name="index">Index of the reward, from 0.</param>
    public void Show(int index, OnlineRewardInfo reward)
    {
        _index = index;
        var isClaimed = ActivitySys.GetInstance().GetTimeGiftRewardFlag(index + 1);
        var isReached = ActivitySys.OnlineTime >= reward.Time;
        var canClaim = isReached && !isClaimed;
        Controls.Get("Btn_Claim").SetActive(canClaim);
        _item.InitItem(index, reward.RewardList[0].ItemId, reward.RewardList[0].Num);
        _item.SetGotFlag(isClaimed);
        Controls.Get("Image_Wait").SetActive(!isReached);
        _item.PlayeSelectedEffect(canClaim, true);
        Controls.Get<Label>("Text_Time").Text = UITools.GetInstance().FormateTime8(reward.Time);
    }

    protected override void Created()
    {
        _item = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        _item.ExplainOnClick();
        Controls.OnClick("Btn_Claim", () => ActivitySys.GetInstance().RequestOnlineReward(_index + 1));
    }

    protected override void Destroyed() => _item.PlayeSelectedEffect(false, true); // stops the glow
}
