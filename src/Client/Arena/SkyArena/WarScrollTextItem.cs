namespace Vantor.UI.Arena.SkyArena;

/// <summary>A short battle report: the kind of battle, and a line with the result.</summary>
public sealed class WarScrollTextItem : SkinPart
{
    public event Action? TextItemClickEvent;

    public void InitItem(string text) => Controls.Get<Label>("Text").Text = text;

    /// <summary>Shows the kind of battle, such as a raid.</summary>
    public void ShowKind(string kind) => Controls.Get<Label>("Text_Type").Text = kind;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => TextItemClickEvent?.Invoke());
}
