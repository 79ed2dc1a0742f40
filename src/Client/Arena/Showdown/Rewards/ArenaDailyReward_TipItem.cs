using ArenaMsg;

namespace Vantor.UI.Arena.Showdown;

/// <summary>A row with a day of the season, the player's rank on that day, and the reward for it.</summary>
public sealed class ArenaDailyReward_TipItem : SkinPart
{
    public void InitRewardTipItem(AWARD_RANK_DATA day, List<ArenaRewardInfo> rewards)
    {
        const int thisSeasonText = 320525;
        const int lastSeasonText = 320526;
        Controls.Get<Label>("Text_Day").Text = Text(day.IsNowSeason ? thisSeasonText : lastSeasonText, day.SeasonDay.ToString());
        Controls.Get<Label>("Text_Ranking").Text = Text(SharedTexts.RankNumber, day.Ranking.ToString());
        RewardCells.Show(Controls.Get("GO_Reward"), RewardCells.ToRewards(rewards));
    }
}
