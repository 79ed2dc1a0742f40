using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>The gift of one day.</summary>
public sealed class FirstCharge_RewardItem : SkinPart
{
    private const int _firstDay = 404002;

    /// <param name="day">From 0.</param>
    public void InitItem(int day, List<QuestReward> rewards)
    {
        var flag = ActivitySys.GetInstance().FirstRechargeFlag;
        Controls.Get<Label>("Text_Got").Text = Text(_firstDay + day);
        Controls.Get("Image_Got").SetActive(flag == day + 1);
        Controls.Get<Image>("Image_Gift").Sprite = UIResourcesMgr.GetInstance().GetItemIconByItemId(rewards[0].ItemId);
        RewardCells.Show(Controls.Get("GO_Reward"), rewards, isTaken: day + 1 < Math.Abs(flag));
    }
}
