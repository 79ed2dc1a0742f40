namespace Vantor.SDK;

/// <summary>A small dialog of the SDK's own: some words, and a button that agrees. All names in its skin begin with the skin's.</summary>
public abstract class VantorDialogBehaviour : VantorScreen
{
    public Action? ConfirmAction { get; set; }

    /// <param name="confirm">The key of what stands on the button.</param>
    protected void Show(string skin, string text, string confirm)
    {
        Write($"{skin}.Text", text);
        Write($"{skin}.Confirm", Texts.GetString(confirm));
        CloseWith($"{skin}.Confirm", () => ConfirmAction?.Invoke());
        CloseWith($"{skin}.Close");
    }
}
