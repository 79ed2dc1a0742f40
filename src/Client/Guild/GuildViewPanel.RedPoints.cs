using Vantor.Sys.Guild;
using Vantor.UI.Guild.Quest;
using Vantor.UI.Guild.Wish;

namespace Vantor.UI.Guild;

/// <content>The red dots on the tabs and on the buttons in them.</content>
public sealed partial class GuildViewPanel
{
    /// <summary>Whether there were applications for the player to answer when the screen was opened.</summary>
    private bool canCheckFlag;

    /// <summary>Whether the guild could be raised to its next level when the screen was opened.</summary>
    private bool canUpdateFlag;

    private static GuildQuestSys Quests => GuildQuestSys.GetInstance();

    /// <summary>Whether anything in the guild still needs the player's attention.</summary>
    public bool GetRedPointFlag() =>
        GuildDivinationPanel.HasNews() || GuildQuestPanel.HasNews() || Controls.Get("Image_Tab1RedTip").ActiveSelf || Controls.Get("Image_Tab3RedTip").ActiveSelf;

    /// <summary>Whether one of the guild's activities needs the player's attention: divination, wishes, the boss or the hunt.</summary>
    public static bool HasActivityNews() => GuildDivinationPanel.HasNews() || GuildWishPanel.HasNews() || GuildQuestPanel.HasNews() || GuildHuntPanel.HasNews();

    private void InitRedPoints()
    {
        HearActivity(SysMessageTypes.SMT_GuildQuest_BossInfo, static info => info.SetGBossRedPoint());
        HearActivity(SysMessageTypes.SMT_GuildHunt_StateChange, static info => info.SetHuntRedPoint(GuildHuntPanel.HasNews()));
        HearActivity(SysMessageTypes.SMT_GuildWish_SelfStatus, static info => info.SetWishRedPoint(GuildWishPanel.HasNews()));

        // After the player has visited one activity, only some of the others keep the red dot on the tab.
        this.HearResult(SysMessageTypes.SMT_GuildWish_HideRedPoint, result => ShowActivityRedPoint(result != 0 || GuildDivinationPanel.HasNews() || GuildQuestPanel.HasNews()));
        this.Hear<bool>(SysMessageTypes.SMT_GuildQuest_DivinationState, isLeft => ShowActivityRedPoint(isLeft || GuildQuestPanel.HasNews() || GuildWishPanel.HasNews()));
        this.Hear<bool>(SysMessageTypes.SMT_GuildQuest_GBossState, hasMore =>
            ShowActivityRedPoint(Quests.GetDivinationRefreshData() == null ? GuildWishPanel.HasNews() : hasMore || GuildDivinationPanel.HasNews()));
        ShowActivityRedPoint(HasActivityNews());

        this.Hear(SysMessageTypes.SMT_Guild_Join_Notice, () => ShowApplicationsRedPoint(true));
        this.Hear<bool>(SysMessageTypes.SMT_GuildView_HideUpdateRedPoint, canUpdate => ShowAdministrationRedPoint(canCheckFlag || canUpdate));
        canCheckFlag = GuildConfigPanel.HasApplications();
        canUpdateFlag = GuildUpgradeView.CanLevelUp();
        ShowAdministrationRedPoint(canCheckFlag || canUpdateFlag);
    }

    /// <summary>Updates the red dots of the activities whenever this message arrives.</summary>
    private void HearActivity(SysMessageTypes kind, Action<GuildViewPanel_InfoView> setRedPoint) => this.Hear(kind, () =>
    {
        ShowActivityRedPoint(HasActivityNews());
        if (panelArray[_infoTab] is GuildViewPanel_InfoView info)
        {
            setRedPoint(info);
        }
    });

    private void ShowActivityRedPoint(bool isShown) => Controls.Get("Image_Tab1RedTip").SetActive(isShown);

    private void ShowAdministrationRedPoint(bool isShown) => Controls.Get("Image_Tab3RedTip").SetActive(isShown);

    private void ShowApplicationsRedPoint(bool isShown)
    {
        ShowAdministrationRedPoint(isShown);
        if (panelArray[_configTab] is GuildViewPanel_ConfigView config)
        {
            config.SetCheckButtonRedPoint(isShown);
        }
    }
}
