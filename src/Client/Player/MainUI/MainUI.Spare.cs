namespace Vantor.UI.Main;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MainUI
{
    /// <summary>Shows a short message at once, even while clouds cover the screen. <c>Toast</c> waits until the clouds have opened.</summary>
    public void ShowMessage(string Msg) => _shortMessages.ShowMessage(Msg);
}
