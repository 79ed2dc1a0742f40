using Vantor.UI.Guild.Quest;

namespace Vantor.UI.Guild;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildViewPanel_InfoView
{
    /// <summary>Shows or hides the red dot of the divination, and informs other screens. From then on, the dot no longer updates itself.</summary>
    public void SetRedPoint(bool isShown)
    {
        Controls.ShowWhile("GO_DivinationRedPoint", () => isShown);
        Post(SysMessageTypes.SMT_GuildQuest_DivinationState, 0, isShown);
    }

    /// <summary>Shows or hides the red dot of the guild wishes. From then on, the dot no longer updates itself.</summary>
    public void SetWishRedPoint(bool isShown) => Controls.ShowWhile("GO_WishRedPoint", () => isShown);

    /// <summary>Shows or hides the red dot of the guild hunt. It is always hidden once the player has seen the hunt.</summary>
    public void SetHuntRedPoint(bool isShown) => Controls.ShowWhile("GO_HuntRedPoint", () => isShown && PlayerSys.GetInstance().HuntingOnlineShowOnce);

    /// <summary>Lets the red dot of the guild boss update itself, and updates it at once.</summary>
    public void SetGBossRedPoint() => Controls.ShowWhile("GO_BossRedPoint", GuildQuestPanel.HasNews); // GuildQuestPanel is the bosses' screen
}
