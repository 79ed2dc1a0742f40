namespace Vantor.UI.Arena.Showdown;

/// <summary>A row of <see cref="DailyRewardPanel"/>: a range of ranks, and the rewards for these ranks.</summary>
public sealed class DailyRewardPanel_Item : SkinPart, ISelectableItem
{
    private static readonly Color selectColor = Color.Parse("#fadf12");

    private int index;

    public void InitRewardItem(int index, string rankTxt, List<ArenaRewardInfo> rewards)
    {
        this.index = index;
        Controls.Get<Label>("Text_Rank").Text = rankTxt;
        RewardCells.ShowAll(Controls.Get("GO_Rewards"), RewardCells.ToRewards(rewards));
    }

    public int GetItemId() => index;

    public void SetSelected(bool selected) => Controls.Get<Label>("Text_Rank").Color = selected ? selectColor : Color.White;
}
