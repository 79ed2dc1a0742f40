using Vantor.UI.Guild.Quest;
using Vantor.UI.Guild.Wish;

namespace Vantor.UI.Guild;

/// <content>The red dots of the tabs, and of what they lead to.</content>
public sealed partial class GuildViewPanel
{
    /// <summary>There are applications, and the player may answer them.</summary>
    private bool canCheckFlag;

    /// <summary>The guild can have its next level, at which the player hasn't looked yet.</summary>
    private bool canUpdateFlag;

    /// <summary>A tab has a red dot.</summary>
    public bool GetRedPointFlag() => Controls.Get("Image_Tab1RedTip").ActiveSelf || Controls.Get("Image_Tab3RedTip").ActiveSelf;

    /// <summary>Something that the members do together waits for the player.</summary>
    public static bool HasActivity() => GuildDivinationPanel.HasNews() || GuildWishPanel.HasNews() || GuildQuestPanel.HasNews() || GuildHuntPanel.HasNews();

    private void InitRedPoints()
    {
        HearActivity(static info => info.SetGBossRedPoint(), SysMessageTypes.SMT_GuildQuest_BossInfo, SysMessageTypes.SMT_GuildQuest_GBossState);
        HearActivity(static info => info.SetHuntRedPoint(GuildHuntPanel.HasNews()), SysMessageTypes.SMT_GuildHunt_StateChange, SysMessageTypes.SMT_Guild_HuntClickHideRedPoint);
        HearActivity(static info => info.SetWishRedPoint(GuildWishPanel.HasNews()), SysMessageTypes.SMT_GuildWish_SelfStatus, SysMessageTypes.SMT_GuildWish_HideRedPoint);
        HearActivity(static info => info.SetRedPoint(GuildDivinationPanel.HasNews()), SysMessageTypes.SMT_GuildQuest_Divination_Refresh, SysMessageTypes.SMT_GuildQuest_DivinationState);
        ShowActivityRedPoint();

        this.Hear<bool>(SysMessageTypes.SMT_GuildView_HideUpdateRedPoint, canUpdate =>
        {
            canUpdateFlag = canUpdate;
            ShowOfficeRedPoints();
        });
        canUpdateFlag = GuildUpgradeView.CanLevelUp();
        ShowCheckRedPoint(GuildConfigPanel.HasApplications());
    }

    /// <summary>After any of these messages an activity may have begun or ended to wait for the player.</summary>
    private void HearActivity(Action<GuildViewPanel_InfoView> setRedPoint, params ReadOnlySpan<SysMessageTypes> kinds)
    {
        foreach (var kind in kinds)
        {
            this.Hear(kind, () =>
            {
                ShowActivityRedPoint();
                if (panelArray[_info] is GuildViewPanel_InfoView info)
                {
                    setRedPoint(info);
                }
            });
        }
    }

    private void ShowActivityRedPoint() => Controls.Get("Image_Tab1RedTip").SetActive(HasActivity());

    private void ShowCheckRedPoint(bool hasApplications)
    {
        canCheckFlag = hasApplications;
        ShowOfficeRedPoints();
    }

    private void ShowOfficeRedPoints()
    {
        Controls.Get("Image_Tab3RedTip").SetActive(canCheckFlag || canUpdateFlag);
        if (panelArray[_config] is GuildViewPanel_ConfigView config)
        {
            config.SetCheckButtonRedPoint(canCheckFlag);
            config.SetUpdateButtonRedPoint(canUpdateFlag);
        }
    }
}
