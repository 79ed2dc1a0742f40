using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A cell with a reward for the time since the player's first login.</summary>
public sealed class OnlineRewardItem : SkinPart
{
    private GoodsItem _item = null!;

    /// <summary>The number by which the server knows the reward, from 1.</summary>
    private int _number;

    /// <param name="index">Index of the reward, from 0.</param>
    public void Show(int index, OnlineRewardInfo reward)
    {
        _number = index + 1;
        var isClaimed = ActivitySys.GetInstance().GetTimeGiftRewardFlag(_number);
        var isReached = ActivitySys.OnlineTime >= reward.Time; // seconds since the player's first login, whether playing or not
        var canClaim = isReached && !isClaimed;
        Controls.Get("Btn_Claim").SetActive(canClaim);
        _item.InitItem(index, reward.RewardList[0].ItemId, reward.RewardList[0].Num);
        _item.SetGotFlag(isClaimed);
        Controls.Get("Image_Wait").SetActive(!isReached);
        _item.PlayeSelectedEffect(canClaim, MarskType: true); // true selects the blue sparks
        Controls.Get<Label>("Text_Time").Text = UITools.GetInstance().FormateTime8(reward.Time);
    }

    protected override void Created()
    {
        _item = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        _item.ExplainOnClick();
        Controls.OnClick("Btn_Claim", () => ActivitySys.GetInstance().RequestOnlineReward(_number));
    }

    protected override void Destroyed() => _item.PlayeSelectedEffect(false, MarskType: true); // stops the sparks
}
