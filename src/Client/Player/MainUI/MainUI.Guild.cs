using GuildMsg;
using Vantor.Net.Msg;
using Vantor.Sys;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.Sys.SysMessage;
using Vantor.UI.Guild;
using Vantor.UI.Guild.Invite;

namespace Vantor.UI.Main;

/// <summary>The way to the player's guild, or into one.</summary>
public sealed partial class MainUI
{
    private static void OpenGuild()
    {
        if (GuildSys.GetInstance().hasGuild)
        {
            UIMgr.instance.OpenPanel<GuildViewPanel>();
            return;
        }
        UIMgr.instance.OpenPanel<GuildGuidePanel>();
    }

    /// <summary>Officers see who waits for them; who has no guild, that he is wanted.</summary>
    private static bool HasGuildNews() => GuildSys.GetInstance().hasGuild
        ? GuildSettingMgr.HasApplications() || GuildSettingMgr.CanLevelUp()
        : MailSys.GetInstance().GuildInviteUnread > 0;

    private void RegisterSysMsg_Guild()
    {
        Hear(SysMessageTypes.SMT_Guild_Invite_Notice, static (_, aData) =>
        {
            if (aData is MSG_NOTICE_INVITATION invitation)
            {
                GuildSys.GetInstance().GetGuildInfoById(invitation.GuildId, invitation.GuildServerId);
            }
        });
        Hear(SysMessageTypes.SMT_Guild_Summary_Notice, On_SMT_Guild_Summary_Notice);
        Hear(SysMessageTypes.SMT_Guild_Join_Notice, static () => GuildSys.GetInstance().RequestGuildInfo()); // the applications stand there
        Hear(SysMessageTypes.SMT_Guild_RemoveMember_Notice, static () =>
        {
            const int noGuild = 80098;
            Toast(noGuild);
            GuildSys.GetInstance().GuildData!.GuildExitLeftTime = (long)SysMgr.GetInstance().ServerTime_Second;
        });
    }

    /// <summary>A guild that somebody has invited the player to, or whose call in the chat he follows.</summary>
    private static void On_SMT_Guild_Summary_Notice(int Result, object? aData)
    {
        const int isGone = 94045;
        const int isFull = 86005;
        if (Result != 0 || aData is not MSG_RESP_GUILD_SUMMARY summary)
        {
            Toast(Result == (int)GuildRetCode.Msg_Error_Guild_Not_Exist ? isGone : GuildSettingMgr.GetRefusal((GuildRetCode)Result));
            return;
        }
        if (summary.CurMembers >= summary.MaxMembers)
        {
            Toast(isFull);
            return;
        }
        UIMgr.instance.OpenPanel<InviteJoinPanel>().SetInviteInfo(summary);
    }
}
