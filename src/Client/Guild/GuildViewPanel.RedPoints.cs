using Vantor.Sys.Guild;
using Vantor.UI.Guild.Quest;
using Vantor.UI.Guild.Wish;

namespace Vantor.UI.Guild;

/// <content>The red dots of the tabs, and of what they lead to.</content>
public sealed partial class GuildViewPanel
{
    /// <summary>There were applications when the screen was opened, and the player may answer them.</summary>
    private bool canCheckFlag;

    /// <summary>The guild could have its next level then.</summary>
    private bool canUpdateFlag;

    private static GuildQuestSys Quests => GuildQuestSys.GetInstance();

    /// <summary>Something in the guild still waits for the player.</summary>
    public bool GetRedPointFlag() =>
        GuildDivinationPanel.HasNews() || GuildQuestPanel.HasNews() || Controls.Get("Image_Tab1RedTip").ActiveSelf || Controls.Get("Image_Tab3RedTip").ActiveSelf;

    /// <summary>Something that the members do together waits for the player.</summary>
    public static bool HasActivity() => GuildDivinationPanel.HasNews() || GuildWishPanel.HasNews() || GuildQuestPanel.HasNews() || GuildHuntPanel.HasNews();

    private void InitRedPoints()
    {
        HearActivity(SysMessageTypes.SMT_GuildQuest_BossInfo, static info => info.SetGBossRedPoint());
        HearActivity(SysMessageTypes.SMT_GuildHunt_StateChange, static info => info.SetHuntRedPoint(GuildHuntPanel.HasNews()));
        HearActivity(SysMessageTypes.SMT_GuildWish_SelfStatus, static info => info.SetWishRedPoint(GuildWishPanel.HasNews()));

        // Whoever comes back from one of them isn't reminded of all the others.
        this.HearResult(SysMessageTypes.SMT_GuildWish_HideRedPoint, Result => ShowActivityRedPoint(Result != 0 || GuildDivinationPanel.HasNews() || GuildQuestPanel.HasNews()));
        this.Hear<bool>(SysMessageTypes.SMT_GuildQuest_DivinationState, isLeft => ShowActivityRedPoint(isLeft || GuildQuestPanel.HasNews() || GuildWishPanel.HasNews()));
        this.Hear<bool>(SysMessageTypes.SMT_GuildQuest_GBossState, hasMore =>
            ShowActivityRedPoint(Quests.GetDivinationRefreshData() == null ? GuildWishPanel.HasNews() : hasMore || GuildDivinationPanel.HasNews()));
        ShowActivityRedPoint(HasActivity());

        this.Hear(SysMessageTypes.SMT_Guild_Join_Notice, () => ShowApplicationsRedPoint(true));
        this.Hear<bool>(SysMessageTypes.SMT_GuildView_HideUpdateRedPoint, canUpdate => ShowOfficeRedPoint(canCheckFlag || canUpdate));
        canCheckFlag = GuildConfigPanel.HasApplications();
        canUpdateFlag = GuildUpgradeView.CanLevelUp();
        ShowOfficeRedPoint(canCheckFlag || canUpdateFlag);
    }

    /// <summary>After this message an activity may have begun or ended to wait for the player.</summary>
    private void HearActivity(SysMessageTypes kind, Action<GuildViewPanel_InfoView> setRedPoint) => this.Hear(kind, () =>
    {
        ShowActivityRedPoint(HasActivity());
        if (panelArray[_info] is GuildViewPanel_InfoView info)
        {
            setRedPoint(info);
        }
    });

    private void ShowActivityRedPoint(bool isShown) => Controls.Get("Image_Tab1RedTip").SetActive(isShown);

    private void ShowOfficeRedPoint(bool isShown) => Controls.Get("Image_Tab3RedTip").SetActive(isShown);

    private void ShowApplicationsRedPoint(bool isShown)
    {
        ShowOfficeRedPoint(isShown);
        if (panelArray[_config] is GuildViewPanel_ConfigView config)
        {
            config.SetCheckButtonRedPoint(isShown);
        }
    }
}
