using Vantor.Data.Language;

namespace Vantor.ABManager;

/// <summary>A label's text by its number, in the language that is spoken when the label comes into the scene.</summary>
public sealed class NumberedText : Component
{
    public int Number;

    public void Refresh() => GetComponent<Label>()!.Text = GameStringMgr.GetInstance().GetGameString(Number);

    protected override void Created() => Refresh();
}
