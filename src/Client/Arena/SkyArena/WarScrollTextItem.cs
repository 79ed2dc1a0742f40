namespace Vantor.UI.Arena.SkyArena;

/// <summary>A battle report in a single line.</summary>
public sealed class WarScrollTextItem : SkinPart
{
    public event Action? TextItemClickEvent;

    public void InitItem(string text) => Controls.Get<Label>("Text").Text = text;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => TextItemClickEvent?.Invoke());
}
