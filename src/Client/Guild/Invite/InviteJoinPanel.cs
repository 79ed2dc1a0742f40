using GuildMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Invite;

/// <summary>The dialog that shows a guild to which the player is invited, with a button to join it.</summary>
public sealed class InviteJoinPanel : UIBase_Input
{
    private MSG_RESP_GUILD_SUMMARY guildData = new();

    /// <summary>True, because the dialog may open by itself and mustn't disappear before the player has answered.</summary>
    public override bool StaysOpen => true;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInvite.Prefab.InviteJoinPanel_prefab;

    public override void OnCreate()
    {
        OnSurfaceClick("Btn_Close", () => Close()); // a double click mustn't close the next invitation, too
        // Accepts the invitation.
        Controls.OnClick("Button_Verity", () => GuildSys.GetInstance().VerityInvite(guildData.GuildId, PlayerSys.OwnId, result: true, guildData.GuildServerId));
        Controls.Get<Button>("Button_Verity").Interactable = false; // until the guild is shown
        this.Hear<MSG_RESP_GUILD_SUMMARY>(SysMessageTypes.SMT_Guild_Summary_Notice, ShowGuild);
        this.HearResult(SysMessageTypes.SMT_Guild_Invite_Verify, ShowJoinResult);
    }

    /// <summary>Requests the public information about the guild and shows it when it arrives.</summary>
    public void ShowInviteJoinPanel(ulong guildId, int guildServerId) => GuildSys.GetInstance().GetGuildInfoById(guildId, guildServerId);

    public void SetInviteInfo(MSG_RESP_GUILD_SUMMARY summary)
    {
        const int invitesText = 86006;
        guildData = summary;
        ButtonPause.Begin(Controls.Get<Button>("Button_Verity")); // the dialog may have opened where the player is clicking
        Write("Text_Name", Label.Escape(summary.Name));
        Write("Text_Lv", $"{GameStringMgr.GetInstance().GetLv()}{summary.GuildLevel}");
        Write("Text_MasterName", Label.Escape(summary.MasterName));
        Write("Text_Member", $"{summary.CurMembers}/{summary.MaxMembers}");
        Write("Text_Combat", UITools.GetInstance().ShowNumber(summary.FightingPower));
        Write("Text_Lan", LanguageType.NameOf(summary.LanguageType));
        Write("Text_Tip", Text(invitesText, Label.Escape(summary.Name)));
        Controls.Get<Image>("Image_Flag").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(summary.Flag);
    }

    private void Write(string label, string text) => Controls.Get<Label>(label).Text = text;

    private void ShowGuild(int result, MSG_RESP_GUILD_SUMMARY summary)
    {
        if (result != 0)
        {
            Close();
            Toast(result == (int)GuildRetCode.Msg_Error_Guild_Not_Exist ? Text(SharedTexts.GuildIsGone) : GuildRefusals.Of(result));
            return;
        }
        SetInviteInfo(summary);
    }

    private void ShowJoinResult(int result)
    {
        if (result != 0)
        {
            Toast(GuildRefusals.Of(result));
            return;
        }
        Close(Immediately: true);
        GuildViewPanel.Enter(SharedTexts.WelcomeToGuild);
    }
}
