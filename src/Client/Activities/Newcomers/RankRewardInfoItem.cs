namespace Vantor.UI.Activity;

/// <summary>Some places, and what they bring.</summary>
public sealed class RankRewardInfoItem : SkinPart
{
    /// <param name="isDaily">What they bring every day, not at the season's end.</param>
    public void Show(KingExpedtionRankInfo tier, bool isDaily)
    {
        Controls.Get<Label>("Text_Rank").Text = tier.StartId + 1 == tier.StopId ? tier.StopId.ToString() : $"{tier.StartId + 1}-{tier.StopId}";
        RewardCells.Show(Controls.Get("GO_Item"), isDaily ? tier.DailyRewardList : tier.RewardList);
    }
}
