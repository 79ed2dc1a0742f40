namespace Vantor.UI.Main;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MainUI
{
    /// <summary>Shows a short message at once, even while clouds cover the screen. <c>Toast</c> waits until the clouds have opened.</summary>
    public void ShowMessage(string Msg) => _shortMessages.ShowMessage(Msg);
}
