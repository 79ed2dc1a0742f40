namespace Vantor.UI.Arena.Showdown;

/// <summary>A bracket of places to choose.</summary>
public sealed class DayRewardPanel_RankButton : SkinPart
{
    private Action _choose = static () => { };

    public void InitTabItem(string rank, Action choose)
    {
        Controls.Get<Label>("Text_Rank").Text = rank;
        _choose = choose;
    }

    protected override void Created() => Controls.OnClick("Button_Self", () => _choose());
}
