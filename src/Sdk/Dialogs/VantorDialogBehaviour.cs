namespace Vantor.SDK;

/// <summary>Base class of the SDK's small dialogs, with a text and a button to agree.</summary>
public abstract class VantorDialogBehaviour : VantorScreen
{
    public Action? ConfirmAction { get; set; }

    /// <param name="confirmKey">Key of the confirm button's text in <see cref="VantorI18N"/>.</param>
    /// <param name="logName">Name under which the log contains the button's text.</param>
    protected void Show(string skin, string text, string confirmKey, string logName)
    {
        Write($"{skin}.Text", text, logName: "titleTip");
        Write($"{skin}.Confirm", Texts.GetString(confirmKey), logName);
        CloseOnClick($"{skin}.Confirm", () => ConfirmAction?.Invoke());
        CloseOnClick($"{skin}.Close");
    }
}
