namespace Vantor.SDK;

/// <summary>A small dialog of the SDK's own: some words, and a button that agrees. All names in its skin begin with the skin's.</summary>
public abstract class VantorDialogBehaviour : VantorScreen
{
    public Action? ConfirmAction { get; set; }

    /// <param name="confirm">The key of what stands on the button.</param>
    /// <param name="role">What the log calls that.</param>
    protected void Show(string skin, string text, string confirm, string role)
    {
        Write($"{skin}.Text", text, "titleTip");
        Write($"{skin}.Confirm", Texts.GetString(confirm), role);
        CloseWith($"{skin}.Confirm", () => ConfirmAction?.Invoke());
        CloseWith($"{skin}.Close");
    }
}
