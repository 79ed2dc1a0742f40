using Vantor.UI.Guild.Quest;

namespace Vantor.UI.Guild;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildViewPanel_InfoView
{
    /// <summary>Shows or hides the red dot of the divination, whatever there is to do. Normally the dots update themselves.</summary>
    public void SetRedPoint(bool isShown) => Controls.ShowWhile("GO_DivinationRedPoint", () => isShown);

    /// <inheritdoc cref="SetRedPoint"/>
    public void SetWishRedPoint(bool isShown) => Controls.ShowWhile("GO_WishRedPoint", () => isShown);

    /// <inheritdoc cref="SetRedPoint"/>
    public void SetHuntRedPoint(bool isShown) => Controls.ShowWhile("GO_HuntRedPoint", () => isShown);

    /// <summary>Updates the red dot of the boss at once.</summary>
    public void SetGBossRedPoint() => Controls.ShowWhile("GO_BossRedPoint", GuildQuestPanel.HasNews);
}
