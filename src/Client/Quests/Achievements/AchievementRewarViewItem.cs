using Vantor.Sys.Quest;

namespace Vantor.UI.Achievement;

/// <summary>A row with a reward box for achievement points, its contents, and the progress to the next box.</summary>
public sealed class AchievementRewarViewItem : SkinPart
{
    /// <param name="ItemId">Index of the box, from 0.</param>
    public void Show(int ItemId)
    {
        var ranks = SchemeMgr.singleton.GetAchievementInfoMgr().GetAchievementRankInfoList()._List;
        var points = AchievementSys.GetInstance().GetAchievementRewardPoint();
        var next = ranks.ElementAtOrDefault(ItemId + 1);
        var isReached = points >= ranks[ItemId].AchievementRank; // AchievementRank: the number of points that the box needs
        Controls.Get<Label>("Text_Value").Text = ranks[ItemId].AchievementRank.ToString();
        Controls.Get("Image_Flag").SetActive(ItemId == 0); // a flag marks the first box
        Controls.Get("Image_Status").SetActive(isReached);
        Controls.Get("Image_ProBase").SetActive(next != null);
        Controls.Get("Image_Pro").SetActive(isReached && next != null);
        var bar = (RectTransform)Controls.Get("Image_Pro").Transform;
        var filledPart = points >= next?.AchievementRank ? 1 : 0.5f; // the bar is half full until the player has enough points for the next box
        bar.SizeDelta = bar.SizeDelta with { Y = ((RectTransform)Controls.Get("Image_ProBase").Transform).Size.Y * filledPart };
        RewardCells.Show(Controls.Get("GO_Items"), ranks[ItemId].AchievementReward);
    }
}
