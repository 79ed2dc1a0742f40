namespace Vantor.UI.Arena.SkyArena;

/// <summary>The report of a raid in one line.</summary>
public sealed class WarScrollTextItem : Component
{
    public event Action? TextItemClickEvent;

    public void InitItem(string text) => GetComponent<ControlIndex>()!.Get<Label>("Text").Text = text;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => TextItemClickEvent?.Invoke());
}
