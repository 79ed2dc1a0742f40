using GuildMsg;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.Sys.WorldMap;
using Vantor.UI.Guild;
using Vantor.UI.Guild.Invite;

namespace Vantor.UI.Main;

/// <summary>The guild's part of the main screen: invitations, joining and losing a guild, and the maps for members.</summary>
public sealed class GuildCorner : MainCorner
{
    private const int _noLongerInGuildText = 80098;

    /// <summary>
    /// Invitations that the player hasn't seen yet. They wait for the end of a battle or guide, and until no other dialog is open. None may get lost, because
    /// the server sends each only once.
    /// </summary>
    private readonly Queue<MSG_NOTICE_INVITATION> _invitations = new();

    /// <summary>Whether the server has answered the latest request about the player's next divination card.</summary>
    private bool beginCountRefreshTime = true;

    /// <summary>Whether the guild button has a red dot.</summary>
    public static bool ShowGuildRedFlag() => GuildSys.GetInstance().hasGuild
        ? GuildViewPanel.HasFeatureNews() || GuildConfigPanel.HasApplications() || GuildUpgradeView.CanPlayerBuyLevel()
        : MailSys.GetInstance().GuildInviteUnread > 0;

    /// <summary>Opens the player's guild, or the panel for joining or founding one.</summary>
    public static void OnBtn_Menu_GuildClick()
    {
        if (GuildSys.GetInstance().hasGuild)
        {
            UIMgr.instance.OpenPanel<GuildViewPanel>();
            return;
        }
        UIMgr.instance.OpenPanel<GuildGuidePanel>();
    }

    protected override void Created()
    {
        InitGuild();
        RegisterSysMsg_Guild();
    }

    protected override void Destroyed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(CountDivinationRefreshTime);
        SysTimer.GetInstance().RemoveOneSecondTimer(OpenWaitingInvitation);
    }

    private void InitGuild()
    {
        SysTimer.GetInstance().AddOneSecondTimer(CountDivinationRefreshTime);
        SysTimer.GetInstance().AddOneSecondTimer(OpenWaitingInvitation);
    }

    private void RegisterSysMsg_Guild()
    {
        this.Hear(SysMessageTypes.SMT_GuildQuest_Divination_Refresh, () => beginCountRefreshTime = true);
        this.Hear<MSG_NOTICE_INVITATION>(SysMessageTypes.SMT_Guild_Invite_Notice, OpenInvitation);
        this.Hear<MSG_RESP_GUILD_SUMMARY>(SysMessageTypes.SMT_Guild_Summary_Notice, ShowInvitingGuild);
        this.Hear(SysMessageTypes.SMT_Guild_Join_Notice, GuildSys.GetInstance().RequestGuildInfo); // new applications are part of the guild's data
        this.HearResult(SysMessageTypes.SMT_Guild_Verify_Notice, WelcomeToGuild);
        this.Hear(SysMessageTypes.SMT_Guild_RemoveMember_Notice, OnRemovedFromGuild);
        this.Hear(SysMessageTypes.SMT_Guild_Dissolve, OnGuildLost);
        this.Hear(SysMessageTypes.SMT_GuildHunt_StateChange, static () => PlayerSys.GetInstance().HuntingOnlineShowOnce = true); // lets the hunt show a red dot again
        this.Hear(SysMessageTypes.SMT_WorldMap_Enter, OnMapEntered);
        this.Hear(SysMessageTypes.SMT_WorldMap_Exit, static () => UIMgr.instance.ClosePanelImmediately<GuildHuntMiniMap>());
    }

    private void OpenInvitation(MSG_NOTICE_INVITATION invitation)
    {
        if (_invitations.All(waiting => waiting.GuildId != invitation.GuildId))
        {
            _invitations.Enqueue(invitation);
        }
        OpenWaitingInvitation(elapsed: 0);
    }

    private void OpenWaitingInvitation(float elapsed)
    {
        if (_invitations.Count > 0 && !SceneController.IsInBattle && !UIMgr.instance.IsGuideRunning() && !UIMgr.instance.IsPlayerAsked)
        {
            var invitation = _invitations.Dequeue();
            if (!GuildSys.GetInstance().hasGuild) // the player may have joined a guild since
            {
                UIMgr.instance.OpenPanel<InviteJoinPanel>().ShowInviteJoinPanel(invitation.GuildId, invitation.GuildServerId);
            }
        }
    }

    /// <summary>
    /// Tells the player that a guild has accepted their application. Does nothing while the list of guilds is open, because the list shows this message
    /// itself.
    /// </summary>
    private static void WelcomeToGuild(int result)
    {
        if (result != 0 || UIMgr.instance.PanelOpened<GuildListPanel>())
        {
            return;
        }
        if (UIMgr.instance.GetCurPanel(UILayer.Panel) is GuildGuidePanel)
        {
            GuildViewPanel.Enter(SharedTexts.WelcomeToGuild);
            return;
        }
        Toast(SharedTexts.WelcomeToGuild);
    }

    private static void OnMapEntered()
    {
        if (WorldMapSystem.Instance.currentMap is GuildHuntingMap)
        {
            UIMgr.instance.OpenPanel<GuildHuntMiniMap>();
        }
        LeaveMapIfNotMember(); // the player may have lost the guild during a battle
    }

    /// <summary>Asks the server for the player's next divination card when its time has come.</summary>
    private void CountDivinationRefreshTime(float elapsed)
    {
        if (beginCountRefreshTime && GuildQuestSys.GetInstance().GetDivinationRefreshData() is { HasRewards: false } divination
            && SysMgr.GetInstance().ServerTime_Second >= divination.ResetAt)
        {
            GuildQuestSys.GetInstance().RequestDicinationRefresh();
            beginCountRefreshTime = false;
        }
    }

    private static void OnRemovedFromGuild()
    {
        OnGuildLost();
        GuildSys.GetInstance().GuildData!.GuildExitLeftTime = SysMgr.Now; // the time of leaving; for a while after it, the player can't join another guild
    }

    /// <summary>Tells the player that the guild membership has ended. On one of the guild's maps, the player also has to leave the map.</summary>
    private static void OnGuildLost()
    {
        if (!LeaveMapIfNotMember())
        {
            Toast(_noLongerInGuildText);
        }
    }

    /// <summary>Whether the player is on one of the guild's maps without being a member. If so, shows a message and then leaves the map.</summary>
    private static bool LeaveMapIfNotMember()
    {
        var view = SceneController.CurView;
        Action? leave = view switch
        {
            E_ViewStatus.GUILD_BOSS => GuildBossSys.GetInstance().RequestExitGuildBoss,
            E_ViewStatus.GUILDHUNTING => GuildHuntingSys.GetInstance().RequestExitScene,
            _ => null,
        };
        if (leave == null || GuildSys.GetInstance().hasGuild)
        {
            return false;
        }
        MessagePanelMgr.GetInstance().ShowSingleConfirmPanel(Text(_noLongerInGuildText), (_, _, _) =>
        {
            if (SceneController.CurView == view && !CameraMove.GetInstance().IsChangingScene) // otherwise the player is already leaving
            {
                leave();
            }
        }, showCloseBtn: false);
        return true;
    }

    /// <summary>Shows the guild to which the player is invited. If the guild is full or gone, shows a message instead.</summary>
    private static void ShowInvitingGuild(int result, MSG_RESP_GUILD_SUMMARY summary)
    {
        if (result != 0)
        {
            if (!UIMgr.instance.PanelOpened<InviteJoinPanel>()) // that panel shows the refusal itself
            {
                Toast(result == (int)GuildRetCode.Msg_Error_Guild_Not_Exist ? Text(SharedTexts.GuildIsGone) : GuildRefusals.Of(result));
            }
            return;
        }
        if (summary.CurMembers >= summary.MaxMembers)
        {
            Toast(SharedTexts.GuildIsFull);
            return;
        }
        UIMgr.instance.OpenPanel<InviteJoinPanel>().SetInviteInfo(summary);
    }
}
