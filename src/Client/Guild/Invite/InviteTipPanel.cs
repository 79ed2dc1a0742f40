using GuildMsg;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Guild;
using Vantor.UI.ChatFriend;

namespace Vantor.UI.Guild.Invite;

/// <summary>The dialog that posts the guild's invitation in the world chat.</summary>
public sealed class InviteTipPanel : UIBase_Input
{
    private GUILD_INFO guildInfo = new();

    /// <summary>Raised when the invitation has been sent.</summary>
    public event Action? SendButtonClickEvent;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInvite.Prefab.InviteTipPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Send", OnSendClick);
    }

    /// <summary>Opens the dialog, unless the guild is full or the player has sent such an invitation recently.</summary>
    public static void Open(GUILD_INFO guild)
    {
        const int justInvitedText = 505003;
        if (!GuildSys.GetInstance().canInvite)
        {
            Toast(justInvitedText);
            return;
        }
        if ((GuildSys.GetInstance().GetMemberList()?.Count ?? (int)guild.MemberCount) >= GuildSettingMgr.GetMaxMembers(guild.Level))
        {
            Toast(SharedTexts.TooManyOrFewMembers); // the guild is full
            return;
        }
        var tip = UIMgr.instance.OpenPanel<InviteTipPanel>();
        tip.ShowInviteTip(guild);
        tip.SendButtonClickEvent += static () =>
        {
            GuildSys.GetInstance().SetInviteCDTime(SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition.InviteTime);
            Post(SysMessageTypes.SMT_Guild_BeginInviteCD);
        };
    }

    public void ShowInviteTip(GUILD_INFO guild)
    {
        const int looksForMembersText = 86002;
        guildInfo = guild;
        Controls.Get<Label>("Text_Content").Text = Text(looksForMembersText, guild.Level.ToString(), $"[{Label.Escape(guild.Name)}]");
    }

    private void OnSendClick()
    {
        if (!ChatSys.GetInstance().CheckPauseOrExplain())
        {
            return;
        }
        var link = ChatMsgFactory.GetHrefCode(HrefType.Guild, guildInfo.Id.ToString(), guildInfo.GuildServerId.ToString(), guildInfo.Level.ToString(), guildInfo.Name);
        ChatSys.GetInstance().RequestSendMsg((int)ChannelType.World, targetUserId: 0, link, ChatMsgType.Herf);
        SendButtonClickEvent?.Invoke();
        Close();
    }
}
