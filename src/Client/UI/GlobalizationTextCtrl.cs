namespace Vantor.UI;

/// <summary>Shows a text of the game on a label, by its id. The label isn't updated when the language changes.</summary>
public sealed class GlobalizationTextCtrl : Component
{
    /// <summary>Id of the text; 0 leaves the label as it is.</summary>
    public int TextID;

    /// <summary>Shows another text at once.</summary>
    public void RestTextId(int TextID)
    {
        this.TextID = TextID;
        SetString();
    }

    /// <summary>Shows the text with the id <see cref="TextID"/>.</summary>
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
