using LeagueMsg;

namespace Vantor.UI.Rank;

/// <summary>A row with the rewards for a range of ranks, such as 4 to 10.</summary>
public sealed class RankPanel_RewardTipItem : SkinPart
{
    /// <summary>Shows the rewards for a range of ranks.</summary>
    /// <param name="range">Ranks are counted from 0. Stop is the first rank after the range.</param>
    public void InitTipItem(GROUP_REWARDS range)
    {
        var last = Text(SharedTexts.RankNumber, range.Stop.ToString());
        Controls.Get<Label>("Text_Range").Text = range.Start + 1 == range.Stop ? last : $"{Text(SharedTexts.RankNumber, (range.Start + 1).ToString())}~{last}";
        RewardCells.Show(Controls.Get("GO_Items"), RewardCells.ToRewards(range.ItemData, range.ResourceData));
    }
}
