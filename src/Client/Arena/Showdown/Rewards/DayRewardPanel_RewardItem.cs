namespace Vantor.UI.Arena.Showdown;

/// <summary>A row with a day of the season and its reward.</summary>
public sealed class DayRewardPanel_RewardItem : SkinPart
{
    /// <param name="day">The day of the season, from 0.</param>
    /// <param name="isTaken">Whether to mark the reward as received.</param>
    public void InitItem(int day, List<ArenaRewardInfo> rewards, bool isTaken)
    {
        const int dayText = 320504;
        Controls.Get<Label>("Text_Day").Text = Text(dayText, (day + 1).ToString());
        Controls.Get("GO_Today").SetActive(day == Vantor.Sys.Arena.ArenaSys.GetInstance().GetCurArenaRankRewardId()); // the current day of the season, from 0
        RewardCells.Show(Controls.Get("GO_Rewards"), RewardCells.ToRewards(rewards), isTaken);
    }
}
