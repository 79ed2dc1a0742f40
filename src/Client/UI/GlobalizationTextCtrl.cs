namespace Vantor.UI;

/// <summary>Gives a label a text of the game by its number, in the language that is spoken when the label comes into the scene.</summary>
public sealed class GlobalizationTextCtrl : Component
{
    /// <summary>0 leaves the label as it is.</summary>
    public int TextID;

    /// <summary>Shows another text at once.</summary>
    public void RestTextId(int TextID)
    {
        this.TextID = TextID;
        SetString();
    }

    public void SetString()
    {
        if (TextID <= 0)
        {
            return;
        }
        if (!Owner.TryGetComponent<Label>(out var label))
        {
            Log.Error($"GlobalizationTextCtrl Error:{Owner.Path}");
            return;
        }
        label.Text = Text(TextID);
    }

    protected override void Created() => SetString();
}
