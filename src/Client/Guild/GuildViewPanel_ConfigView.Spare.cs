namespace Vantor.UI.Guild;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildViewPanel_ConfigView
{
    /// <summary>Shows or hides the red dot on the button for applications. Replaces the rule that shows it while there are any.</summary>
    public void SetCheckButtonRedPoint(bool isShown) => Controls.ShowWhile("Image_CheckRedTip", () => isShown);

    /// <summary>Shows or hides the red dot on the button for upgrading the guild. Replaces the rule that shows it when an upgrade is possible.</summary>
    public void SetUpdateButtonRedPoint(bool isShown) => Controls.ShowWhile("Image_UpdateRedTip", () => isShown);
}
