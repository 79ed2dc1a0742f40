namespace Vantor.SDK;

/// <summary>
/// Base class of the SDK's small dialogs, with a text and a button to agree. The names of all parts begin with the name of the skin.
/// </summary>
public abstract class VantorDialogBehaviour : VantorScreen
{
    public Action? ConfirmAction { get; set; }

    /// <param name="confirmKey">Key of the button's caption in the SDK's texts.</param>
    /// <param name="logName">Name of this caption in the log.</param>
    protected void Show(string skin, string text, string confirmKey, string logName)
    {
        Write($"{skin}.Text", text, logName: "titleTip");
        Write($"{skin}.Confirm", Texts.GetString(confirmKey), logName);
        CloseOnClick($"{skin}.Confirm", () => ConfirmAction?.Invoke());
        CloseOnClick($"{skin}.Close");
    }
}
