namespace Vantor.UI.Arena.Showdown;

/// <summary>A button that selects a range of ranks.</summary>
public sealed class DayRewardPanel_RankButton : SkinPart
{
    private int index;

    /// <summary>Raised when the button is clicked; the arguments are the button's index and text.</summary>
    public event Action<int, string>? TabItemClickEvent;

    public void InitTabItem(int index, string rank)
    {
        this.index = index;
        Controls.Get<Label>("Text_Rank").Text = rank;
    }

    protected override void Created() => Controls.OnClick("Button_Self", () => TabItemClickEvent?.Invoke(index, Controls.Get<Label>("Text_Rank").Text));
}
