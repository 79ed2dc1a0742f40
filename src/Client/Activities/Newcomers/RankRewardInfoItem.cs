namespace Vantor.UI.Activity;

/// <summary>A row in a list of rewards for the newcomer ranking: a range of ranks and its rewards.</summary>
public sealed class RankRewardInfoItem : SkinPart
{
    /// <param name="isDaily">Whether to show the daily rewards instead of those at the end of the season.</param>
    public void Show(KingExpedtionRankInfo tier, bool isDaily)
    {
        // A range begins with the rank after StartId.
        Controls.Get<Label>("Text_Rank").Text = tier.StartId + 1 == tier.StopId ? tier.StopId.ToString() : $"{tier.StartId + 1}-{tier.StopId}";
        RewardCells.ShowAll(Controls.Get("GO_Item"), isDaily ? tier.DailyRewardList : tier.RewardList);
    }
}
