namespace Vantor.UI.Arena.Showdown;

/// <summary>A bracket of places to choose.</summary>
public sealed class DayRewardPanel_RankButton : SkinPart
{
    private int index;

    /// <summary>Told the bracket, from 0, and how it is written.</summary>
    public event Action<int, string>? TabItemClickEvent;

    public void InitTabItem(int index, string rank)
    {
        this.index = index;
        Controls.Get<Label>("Text_Rank").Text = rank;
    }

    protected override void Created() => Controls.OnClick("Button_Self", () => TabItemClickEvent?.Invoke(index, Controls.Get<Label>("Text_Rank").Text));
}
