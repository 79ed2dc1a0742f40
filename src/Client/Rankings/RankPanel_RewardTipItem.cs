using LeagueMsg;

namespace Vantor.UI.Rank;

public sealed class RankPanel_RewardTipItem : SkinPart
{
    /// <param name="band">A range of places. Its start is counted from 0, its end from 1.</param>
    public void InitTipItem(GROUP_REWARDS band)
    {
        const int rankText = 320513;
        var last = Text(rankText, band.Stop.ToString());
        Controls.Get<Label>("Text_Range").Text = band.Start + 1 == band.Stop ? last : $"{Text(rankText, (band.Start + 1).ToString())}~{last}";
        RewardCells.Show(Controls.Get("GO_Items"), RewardCells.Of(band.ItemData, band.ResourceData));
    }
}
