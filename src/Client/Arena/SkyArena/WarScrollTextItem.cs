namespace Vantor.UI.Arena.SkyArena;

/// <summary>The report of a raid in one line.</summary>
public sealed class WarScrollTextItem : SkinPart
{
    public event Action? TextItemClickEvent;

    public void InitItem(string text) => Controls.Get<Label>("Text").Text = text;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => TextItemClickEvent?.Invoke());
}
