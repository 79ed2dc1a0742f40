using GuildMsg;
using MailMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.UI.Main;

namespace Vantor.UI.Guild.Invite;

/// <summary>The panel with the guild invitations in the player's mail, oldest first.</summary>
public sealed class InviteListPanel : UIBase_Panel
{
    private List<MAIL_INFO> guildInviteDataList = [];
    private InfiniteScrollView3 _list = null!;

    /// <summary>The selected invitation; null before the first selection.</summary>
    private MAIL_INFO? mailInfo;

    /// <summary>The invitation that the player has accepted, until the server has sent the current state of its guild.</summary>
    private MAIL_INFO? _acceptedInvitation;

    /// <summary>Whether <see cref="GuildGuidePanel"/> opens when this panel closes. False after the player has joined a guild.</summary>
    private bool isOpen = true;

    private static MailSys Mails => MailSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInvite.Prefab.InviteListPanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Button_Close", Leave);
        Controls.OnClick("Button_Verity", OnAcceptClick);
        Controls.OnClick("Button_Cancel", () => DeleteInvitation(mailInfo));
        _list = Controls.Get<InfiniteScrollView3>("Content");
        _list._OnItemShow += OnItemShow;
        _list._OnGetItem += static (row, _) => row.GetComponent<InviteItem>();
        this.Hear<MSG_RESP_GUILD_SUMMARY>(SysMessageTypes.SMT_Guild_Summary_Notice, JoinAcceptedGuild);
        this.HearResult(SysMessageTypes.SMT_Guild_Invite_Verify, HandleJoinResult);
        this.Hear(SysMessageTypes.SMT_Mail_List, UpdateInvitations);
        this.HearResult(SysMessageTypes.SMT_Mail_Action, static result =>
        {
            if (result == 0)
            {
                Mails.RequestMail();
            }
        });
    }

    /// <summary>Makes the back key and a click beside the panel do the same as the close button.</summary>
    public override bool OnCloseQuery()
    {
        Leave();
        return false; // the panel is closed already
    }

    /// <summary>Returns the invitations in the player's mailbox, the oldest first.</summary>
    public static List<MAIL_INFO> GetInvitations() =>
        [.. (Mails.GetMailList()?.MailData ?? []).Where(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtUnionInvite).OrderBy(static mail => mail.SendTime)];

    /// <param name="invitations">At least one invitation. The first one is selected.</param>
    public void CreateInviteList(List<MAIL_INFO> invitations)
    {
        Show(invitations);
        OnItemClick(invitations[0]);
    }

    /// <summary>Shows the list, or a hint that there are no invitations.</summary>
    public void HasInviteList(bool hasInvitations)
    {
        Controls.Get("GO_HasList").SetActive(hasInvitations);
        Controls.Get("GO_NoList").SetActive(!hasInvitations);
    }

    private static void DeleteInvitation(MAIL_INFO? mail)
    {
        if (mail != null)
        {
            Mails.MailOperation(mail.Id, MAIL_ACTION.MaDel, MAIL_TYPE.MtNone); // the type only matters when all mails of a type are deleted
        }
    }

    private void Show(List<MAIL_INFO> invitations)
    {
        guildInviteDataList = invitations;
        HasInviteList(invitations.Count > 0);
        _list.Init(invitations.Count, ABResourcesFolder.GetInstance().UI.Guild.GuildInvite.Prefab.InviteItem_prefab.LoadTemplate(), Refresh: true);
        MarkSelected();
    }

    /// <summary>Marks the selected invitation in the list. If it is gone, for example because it was declined, both buttons are grey.</summary>
    private void MarkSelected()
    {
        var index = guildInviteDataList.FindIndex(mail => mail.Id == mailInfo?.Id);
        _list.SetSelectedItem(index);
        Controls.Get<Button>("Button_Verity").Interactable = Controls.Get<Button>("Button_Cancel").Interactable = index >= 0;
    }

    /// <summary>Updates the list. If no invitation has been selected yet, selects the first.</summary>
    private void UpdateInvitations()
    {
        Show(GetInvitations());
        if (mailInfo == null && guildInviteDataList.Count > 0)
        {
            OnItemClick(guildInviteDataList[0]);
        }
    }

    private void OnItemShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<InviteItem>(added => added.InviteItemClickEvent += OnItemClick);
        item.InitItem(index, guildInviteDataList[index]);
    }

    private void OnItemClick(MAIL_INFO mail)
    {
        mailInfo = mail;
        MarkSelected();
        var guild = mailInfo.Sheet?.Invitation ?? new();
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(guild.MasterFaceId);
        Controls.Get<Label>("Text_MasterName").Text = Label.Escape(guild.MasterName);
        Controls.Get<Label>("Text_Comb").Text = UITools.GetInstance().ShowNumber(guild.MasterPower);
        Controls.Get<Label>("Text_Desc").Text = Label.Escape(guild.Notice);
    }

    private void OnAcceptClick()
    {
        if (mailInfo?.Sheet?.Invitation is { } guild && GuildSys.GetInstance().CanJoinOrExplain(SharedTexts.JoinGuildAgainIn))
        {
            _acceptedInvitation = mailInfo;
            GuildSys.GetInstance().GetGuildInfoById(guild.GuildId, guild.GuildServerId);
        }
    }

    /// <summary>
    /// Joins the guild whose invitation the player has accepted. If the guild is gone, deletes the invitation. Ignores answers about other guilds, which
    /// other screens may have requested.
    /// </summary>
    private void JoinAcceptedGuild(int result, MSG_RESP_GUILD_SUMMARY summary)
    {
        if (_acceptedInvitation == null || (result == 0 && summary.GuildId != _acceptedInvitation.Sheet.Invitation.GuildId))
        {
            return;
        }
        var invitation = _acceptedInvitation;
        _acceptedInvitation = null;
        if (result == (int)GuildRetCode.Msg_Error_Guild_Not_Exist)
        {
            Toast(SharedTexts.GuildIsGone);
            DeleteInvitation(invitation);
        }
        else if (result != 0)
        {
            Toast(GuildRefusals.Of(result));
        }
        else if (summary.CurMembers >= summary.MaxMembers)
        {
            Toast(SharedTexts.GuildIsFull);
        }
        else
        {
            GuildSys.GetInstance().VerityInvite(summary.GuildId, PlayerSys.OwnId, result: true, summary.GuildServerId);
        }
    }

    private void HandleJoinResult(int result)
    {
        Toast(result == 0 ? Text(SharedTexts.WelcomeToGuild) : GuildRefusals.Of(result));
        if (result == 0)
        {
            Mails.MailOperation(0, MAIL_ACTION.MaBatchDel, MAIL_TYPE.MtUnionInvite); // 0 stands for all invitations
            Mails.GuildInviteUnread = 0;
            isOpen = false;
            Leave();
            UIMgr.instance.OpenPanel<GuildViewPanel>();
        }
    }

    private void Leave()
    {
        Close(Immediately: true);
        if (isOpen)
        {
            GuildCorner.OnBtn_Menu_GuildClick(); // opens GuildGuidePanel, because the player has no guild
        }
    }
}
