using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>A reward box above the bar with the player's points. It shines while it can be opened.</summary>
public sealed class QuestBox : SkinPart
{
    private const int _kindCount = 4;

    public event Action? ClickEvent;

    /// <param name="kind">Kind of the box, from 0. Higher kinds look more precious.</param>
    public static Sprite? PictureOf(int kind, bool isOpen) =>
        UIResourcesMgr_Base.GetIconFromPath("UI/Quest/Icon/", $"Box{Math.Min(kind + 1, _kindCount)}{(isOpen ? "_open" : "")}.png");

    /// <param name="points">The number of points that opens the box.</param>
    public void Show(int kind, int points, BoxStatus status)
    {
        Controls.Get<Image>("Image").Sprite = PictureOf(kind, status == BoxStatus.Taken);
        Controls.Get<Label>("Text").Text = points.ToString();
        Controls.Get("Image_Taken").SetActive(status == BoxStatus.Taken);
        Shine(status == BoxStatus.Ready);
    }

    public void Shine(bool isOn) => Controls.Get("Image").GetOrAddComponent<BoxShine>().Show(Controls.Get("GO_Ready"), isOn);

    protected override void Created() => Controls.OnClick("Button_Box", () => ClickEvent?.Invoke());
}
