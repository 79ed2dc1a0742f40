namespace Vantor.UI.Guild;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildViewPanel_ConfigView
{
    /// <summary>Shows or hides the red dot on the button for applications.</summary>
    public void SetCheckButtonRedPoint(bool isShown) => Controls.ShowWhile("Image_CheckRedTip", () => isShown);

    /// <summary>Shows or hides the red dot on the button for upgrading the guild.</summary>
    public void SetUpdateButtonRedPoint(bool isShown) => Controls.ShowWhile("Image_UpdateRedTip", () => isShown);
}
