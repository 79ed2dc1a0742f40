using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A card with the gift of a day. Its first item is shown as a large picture.</summary>
public sealed class FirstCharge_RewardItem : SkinPart
{
    private const int _firstDayText = 404002; // "Day 1"; the texts of the other days follow

    /// <param name="day">Index of the day, from 0.</param>
    public void InitItem(int day, List<QuestReward> rewards)
    {
        var nextGiftNumber = ActivitySys.GetInstance().FirstRechargeFlag;
        Controls.Get<Label>("Text_Got").Text = Text(_firstDayText + day);
        Controls.Get("Image_Got").SetActive(nextGiftNumber == day + 1); // a frame around the gift that can be claimed
        var isClaimed = day + 1 < Math.Abs(nextGiftNumber); // the number is negative if the next gift can't be claimed today
        var first = Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>();
        first.InitItem(index: 0, rewards[0].ItemId, rewards[0].Num);
        first.ShowPictureOnly();
        first.SetGotFlag(isClaimed);
        RewardCells.ShowAll(Controls.Get("GO_Reward"), rewards.Skip(1), isClaimed);
    }

    protected override void Created() => Controls.Get("GoodsItem").GetOrAddComponent<GoodsItem>().ExplainOnClick();
}
