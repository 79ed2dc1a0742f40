namespace Vantor.UI.Guild;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildViewPanel_ConfigView
{
    /// <summary>Shows or hides a red dot, whatever there is to do. Normally the dots update themselves.</summary>
    public void SetCheckButtonRedPoint(bool isShown) => Controls.ShowWhile("Image_CheckRedTip", () => isShown);

    /// <inheritdoc cref="SetCheckButtonRedPoint"/>
    public void SetUpdateButtonRedPoint(bool isShown) => Controls.ShowWhile("Image_UpdateRedTip", () => isShown);
}
