using System.Collections;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.Sys.Quest;
using Vantor.UI.Guild.Invite;

namespace Vantor.UI.Guild;

/// <summary>The panel for players without a guild, who can join one, found one, or look at their invitations.</summary>
public sealed class GuildGuidePanel : UIBase_Panel
{
    /// <summary>Raised when the player closes the panel or opens the invitations.</summary>
    public event Action? GuidePanelCloseEvent;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildList.Prefab.GuildGuidePanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Btn_Close", OnCloseClick);
        Controls.OnClick("Btn_Join", static () => UIMgr.instance.OpenPanel<GuildListPanel>().RequestLeagueList(EM_LanguageType.E_ALL, GuildMsg.GetGuildListType.GgltAll, name: ""));
        Controls.OnClick("Btn_Create", OnCreateClick);
        Controls.OnClick("Button_Invite", () =>
        {
            MailSys.GetInstance().RequestMail();
            MailSys.GetInstance().GuildInviteUnread = 0;
            GuidePanelCloseEvent?.Invoke();
        });
        this.HearResult(SysMessageTypes.SMT_Mail_List, OpenInvitations);
        foreach (var kind in (SysMessageTypes[])[SysMessageTypes.SMT_Guild_CREATE, SysMessageTypes.SMT_Guild_Join, SysMessageTypes.SMT_Guild_Invite_Verify])
        {
            this.Hear(kind, OnReshowed); // with a slow server, the player may have closed the screen that would open the new guild
        }
        Controls.ShowWhile("Image_InviteFlag", static () => MailSys.GetInstance().GuildInviteUnread > 0);
        QuestSys.GetInstance().RequestCompleteQuestByType(Goal.LookAtGuild);
    }

    /// <summary>Opens the guild's screen instead if the player has joined a guild while another screen covered this panel.</summary>
    public override void OnReshowed() => StartRoutine(OpenNewGuild());

    /// <summary>Opens the guild's screen in the next frame, if the player has a guild and this panel is still on top.</summary>
    private IEnumerator OpenNewGuild()
    {
        yield return null;
        if (GuildSys.GetInstance().hasGuild && UIMgr.instance.GetCurPanel(UILayer.Panel) == this)
        {
            GuildViewPanel.Enter();
        }
    }

    private static void OnCreateClick()
    {
        if (GuildSys.GetInstance().CanJoinOrExplain())
        {
            UIMgr.instance.OpenPanel<GuildCreateModifyPanel>().PrepareCreateMode();
        }
    }

    /// <summary>Replaces this panel with the list of invitations, which are part of the player's mail.</summary>
    private void OpenInvitations(int result)
    {
        if (result != 0)
        {
            return;
        }
        OnCloseClick();
        var guildInviteDataList = InviteListPanel.GetInvitations();
        var panel = UIMgr.instance.OpenPanel<InviteListPanel>();
        if (guildInviteDataList.Count == 0)
        {
            panel.HasInviteList(hasInvitations: false); // shows a hint instead of the list
        }
        else
        {
            panel.CreateInviteList(guildInviteDataList);
        }
    }

    private void OnCloseClick()
    {
        Close(Immediately: true);
        GuidePanelCloseEvent?.Invoke();
    }
}
