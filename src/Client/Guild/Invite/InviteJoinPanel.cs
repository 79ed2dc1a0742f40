using GuildMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Invite;

/// <summary>A guild that would like to have the player, while he is there.</summary>
public sealed class InviteJoinPanel : UIBase_Input
{
    private MSG_RESP_GUILD_SUMMARY guildData = new();

    public override bool Waits => true;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInvite.Prefab.InviteJoinPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Verity", OnJoinClick);
        this.Hear(SysMessageTypes.SMT_Guild_Invite_Verify, On_SMT_Guild_Invite_Verify);
    }

    public void SetInviteInfo(MSG_RESP_GUILD_SUMMARY summary)
    {
        const int invites = 86006;
        guildData = summary;
        Write("Text_Name", Label.Escape(summary.Name));
        Write("Text_Lv", $"{GameStringMgr.GetInstance().GetLv()}{summary.GuildLevel}");
        Write("Text_MasterName", Label.Escape(summary.MasterName));
        Write("Text_Member", $"{summary.CurMembers}/{summary.MaxMembers}");
        Write("Text_Combat", UITools.GetInstance().ShowNumber(summary.FightingPower));
        Write("Text_Lan", LanguageType.NameOf(summary.LanguageType));
        Write("Text_Tip", Text(invites, Label.Escape(summary.Name)));
        Controls.Get<Image>("Image_Flag").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIcon((int)summary.Flag + 1);
    }

    private void Write(string label, string text) => Controls.Get<Label>(label).Text = text;

    private void OnJoinClick()
    {
        if (GuildSettingMgr.CheckCoolDown())
        {
            GuildSys.GetInstance().VerityInvite(guildData.GuildId, PlayerSys.GetInstance().GetUserId(), true, guildData.GuildServerId);
        }
    }

    private void On_SMT_Guild_Invite_Verify(int Result, object? aData)
    {
        if (Result != 0)
        {
            Toast(GuildSettingMgr.GetRefusal((GuildRetCode)Result));
            return;
        }
        Close(Immediately: true);
        GuildViewPanel.Enter(SharedTexts.WelcomeToGuild);
    }
}
