using Vantor.Sys.Mail;
using Vantor.Sys.Quest;
using Vantor.UI.Guild.Invite;

namespace Vantor.UI.Guild;

/// <summary>Where a player without a guild begins: he joins one, founds one, or looks at his invitations.</summary>
public sealed class GuildGuidePanel : UIBase_Panel
{
    /// <summary>A step of quests, which is done with a look at the guild.</summary>
    public const int LookAtGuild = 73;

    /// <summary>Letters are fetched for the invitations among them, and only then.</summary>
    private bool _wantsInvitations;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildList.Prefab.GuildGuidePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Join", static () => UIMgr.instance.OpenPanel<GuildListPanel>().RequestLeagueList(EM_LanguageType.E_ALL, GuildMsg.GetGuildListType.GgltAll, ""));
        Controls.OnClick("Btn_Create", OnCreateClick);
        Controls.OnClick("Button_Invite", OnInviteClick);
        this.Hear(SysMessageTypes.SMT_Mail_List, On_SMT_Mail_List);
        Controls.ShowWhile("Image_InviteFlag", static () => MailSys.GetInstance().GuildInviteUnread > 0);
        QuestSys.GetInstance().RequestCompleteQuestByType(LookAtGuild);
    }

    private static void OnCreateClick()
    {
        if (GuildSettingMgr.CheckCoolDown())
        {
            UIMgr.instance.OpenPanel<GuildCreateModifyPanel>().PrepareCreateMode();
        }
    }

    private void OnInviteClick()
    {
        _wantsInvitations = true;
        MailSys.GetInstance().GuildInviteUnread = 0;
        MailSys.GetInstance().RequestMail();
    }

    private void On_SMT_Mail_List(int Result, object? aData)
    {
        if (Result == 0 && _wantsInvitations)
        {
            Close(Immediately: true);
            UIMgr.instance.OpenPanel<InviteListPanel>();
        }
    }
}
