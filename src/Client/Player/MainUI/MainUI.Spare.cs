namespace Vantor.UI.Main;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MainUI
{
    /// <summary>Shows a short message, as Toast does.</summary>
    public void ShowMessage(string Msg) => _messages.ShowMessage(Msg);
}
