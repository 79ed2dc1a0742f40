using Vantor.Sys.HeroCard;

namespace Vantor.UI.HeroCard;

/// <summary>A reward for drawing often, and how many draws it still takes.</summary>
public sealed class DrawRewardButton : Component
{
    /// <summary>Its place in the table, from 0.</summary>
    public int RewardId { get; private set; }

    public void Show(int reward)
    {
        RewardId = reward;
        var controls = GetComponent<ControlIndex>()!;
        var (row, drawn) = (SchemeMgr.singleton.GetRaceGiftInfoMgr().GetDrawReward(reward)!, HeroCardSys.GetInstance().GetSpecialDrawCount());
        controls.Get<Image>("Image_Pro").FillAmount = drawn / (float)row.DrawNum;
        controls.Get<Label>("Text_Pro").Text = $"{Math.Min(drawn, row.DrawNum)}/{row.DrawNum}";
        controls.Get("GO_Ready").SetActive(HeroCardSys.GetInstance().CanNumReward(reward) == DrawRewardStatus.Ready);
        RewardCells.Show(controls.Get("Image_Item"), row.DrawRewardItemList);
    }
}
