using MailMsg;
using Vantor.Sys.Guild;

namespace Vantor.Sys.Mail;

/// <summary>
/// The player's mailbox as last sent by the server, and the requests. All screens share the same mail objects, so that a change is visible everywhere.
/// </summary>
public sealed partial class MailSys : Sys_Singleton<MailSys>, ISubSys
{
    /// <summary>The content of the mailbox; null until it has been loaded.</summary>
    private MSG_RESP_MAIL_LOAD? MailData;

    /// <summary>Number of unread mails at the login, or 1 after new mail has arrived. Only used until the mailbox has been loaded.</summary>
    private int unread;

    /// <summary>Number of mails with gifts at the login, and of those that have arrived since. Only used until the mailbox has been loaded.</summary>
    private int Attachment;

    /// <summary>Number of invitations to guilds that the player hasn't seen. The guild's screens reset it.</summary>
    public int GuildInviteUnread { get; set; }

    /// <summary>
    /// Number of battle reports that have arrived since the player last looked at them in the arena. Reports that arrive before the mailbox has been
    /// loaded aren't counted.
    /// </summary>
    public int NewWarMail { get; set; }

    /// <summary>Whether there are mails to all players (global mails) that the game hasn't requested yet.</summary>
    public bool HasGlobalMail { get; private set; }

    /// <summary>The last mail that the player wrote to the guild, until the server has accepted it; null for none.</summary>
    public MSG_REQUEST_SEND_UNION_MAIL? UnsentGuildMail { get; private set; }

    /// <summary>Returns the content of the mailbox; null until it has been loaded.</summary>
    public MSG_RESP_MAIL_LOAD? GetMailList() => MailData;

    public MAIL_INFO? GetMail(long MailId) => MailData?.MailData.FirstOrDefault(mail => mail.Id == MailId);

    /// <summary>
    /// Returns the number of unread mails, without battle reports and invitations. Before the mailbox has been loaded, the number is 1 after any new mail.
    /// </summary>
    public int GetUnreadNum() => MailData == null ? unread : CountMails(MailData.MailData, IsUnread);

    /// <summary>Returns the number of mails with gifts to claim.</summary>
    public int GetAttachmentNum() => MailData == null ? Attachment : CountMails(MailData.MailData, MailInfoExtension.HasGifts);

    /// <summary>Whether a mail causes a red dot while it is unread or has gifts.</summary>
    public static bool IsCounted(MAIL_INFO mail) => (MAIL_TYPE)mail.Type switch
    {
        MAIL_TYPE.MtSystem => true,
        MAIL_TYPE.MtUnion => GuildSys.GetInstance().hasGuild, // without a guild, the player can't open the mails of the former one
        _ => false,
    };

    /// <summary>Requests the whole mailbox.</summary>
    public void RequestMail() => Send(new MSG_REQUEST_MAIL_LOAD());

    /// <summary>Asks the server to change mails, for example to delete them or to mark them as read.</summary>
    /// <param name="MailId">Id of the mail; 0 for all mails of the type.</param>
    public void MailOperation(long MailId, MAIL_ACTION aMailAction, MAIL_TYPE type)
    {
        var request = new MSG_REQUEST_MAIL_OPERATE { Id = MailId, Aciton = aMailAction, Type = type };
        if (!SendOnce<MSG_RESP_MAIL_OPERATE>(request) && aMailAction == MAIL_ACTION.MaRead)
        {
            Send(request); // a mail can be marked as read again; other operations would be refused
        }
    }

    /// <summary>Marks a mail as read, here and on the server.</summary>
    public void MarkAsRead(MAIL_INFO mail)
    {
        if (!mail.MailStatus.ReadFlag)
        {
            mail.MailStatus.ReadFlag = true;
            MailOperation(mail.Id, MAIL_ACTION.MaRead, MAIL_TYPE.MtNone);
            Post(SysMessageTypes.SMT_Mail_Unread, GetUnreadNum());
        }
    }

    /// <summary>Sends the player's answer to the survey in a mail.</summary>
    /// <param name="SelectedId">Indexes of the selected options, starting at 0.</param>
    public void RequestSurveyMail(long MailId, IEnumerable<uint> SelectedId) =>
        Send(new MSG_REQUEST_SURVEY_REPLY { Id = MailId, Selected = { SelectedId } });

    public void RequestSendGuildMail(MSG_REQUEST_SEND_UNION_MAIL aMail)
    {
        UnsentGuildMail = aMail;
        SendOnce<MSG_RESP_SEND_UNION_MAIL>(aMail);
    }

    /// <summary>Requests the global mails that the server has announced.</summary>
    public void RequestGlobalMail()
    {
        HasGlobalMail = false;
        Send(new MSG_REQUEST_GLOBAL_MAIL());
    }

    public void RegisterMessageCallback()
    {
        Hear(MSG_NOTICE_MAIL_LOGIN.Parser, ON_MSG_NOTICE_MAIL_LOGIN);
        Hear(MSG_RESP_MAIL_LOAD.Parser, ON_MSG_RESP_MAIL_LOAD);
        Hear(MSG_NOTICE_ADD_MAIL.Parser, ON_MSG_NOTICE_ADD_MAIL);
        Hear(MSG_RESP_MAIL_OPERATE.Parser, ON_MSG_RESP_MAIL_OPERATE);
        Hear(MSG_NOTICE_MAIL_STATUS.Parser, ON_MSG_NOTICE_MAIL_STATUS);
        Hear(MSG_RESP_SURVEY_REPLY.Parser, ON_MSG_RESP_SURVEY_REPLY);
        Hear(MSG_RESP_SEND_UNION_MAIL.Parser, ON_MSG_RESP_SEND_UNION_MAIL);
        Hear(MSG_NOTICE_GLOBAL_MAIL.Parser, ON_MSG_NOTICE_GLOBAL_MAIL);
        Hear(MSG_RESP_GLOBAL_MAIL.Parser, ON_MSG_RESP_GLOBAL_MAIL);
    }

    /// <summary>Removes the mailbox, so that the next player doesn't see it.</summary>
    public void Clear()
    {
        MailData = null;
        UnsentGuildMail = null;
        HasGlobalMail = false;
        unread = Attachment = GuildInviteUnread = NewWarMail = 0;
    }

    private static bool IsUnread(MAIL_INFO mail) => !mail.MailStatus.ReadFlag;

    private static int CountMails(IEnumerable<MAIL_INFO> mails, Func<MAIL_INFO, bool> condition) =>
        mails.Count(mail => IsCounted(mail) && condition(mail));

    /// <summary>Adds a status to mails that come without one. These mails are new.</summary>
    private static void AddMissingStatus(IEnumerable<MAIL_INFO> mails)
    {
        foreach (var mail in mails)
        {
            mail.MailStatus ??= new();
        }
    }

    private void ON_MSG_NOTICE_MAIL_LOGIN(MSG_NOTICE_MAIL_LOGIN notice)
    {
        unread = notice.Unread;
        Attachment = notice.Attachment;
        GuildInviteUnread = notice.GuildInviteUnread;
        Post(SysMessageTypes.SMT_Mail_Unread, unread);
    }

    private void ON_MSG_RESP_MAIL_LOAD(MSG_RESP_MAIL_LOAD reply)
    {
        if (reply.RetCode == 0)
        {
            MailData = reply;
            AddMissingStatus(reply.MailData);
        }
        Post(SysMessageTypes.SMT_Mail_List, reply.RetCode);
    }

    private void ON_MSG_NOTICE_ADD_MAIL(MSG_NOTICE_ADD_MAIL notice)
    {
        var mails = notice.MailData;
        AddMissingStatus(mails);
        if (MailData != null)
        {
            MailData.MailData.Add(mails);
            NewWarMail += mails.Count(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtBattlefield);
        }
        else
        {
            unread = 1; // until the mailbox is loaded, it only matters whether there is something unread
            Attachment += CountMails(mails, MailInfoExtension.HasGifts);
        }
        GuildInviteUnread += mails.Count(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtUnionInvite);
        Post(SysMessageTypes.SMT_Mail_Unread, GetUnreadNum());
        if (GuildInviteUnread > 0)
        {
            Post(SysMessageTypes.SMT_Mail_HasNewGuildInvite);
        }
    }

    private static void ON_MSG_RESP_MAIL_OPERATE(MSG_RESP_MAIL_OPERATE reply) => Post(SysMessageTypes.SMT_Mail_Action, reply.RetCode);

    private static void ON_MSG_RESP_SURVEY_REPLY(MSG_RESP_SURVEY_REPLY reply) => Post(SysMessageTypes.SMT_Mail_Survey, reply.RetCode);

    private void ON_MSG_RESP_SEND_UNION_MAIL(MSG_RESP_SEND_UNION_MAIL reply)
    {
        if (reply.RetCode == 0)
        {
            UnsentGuildMail = null;
        }
        Post(SysMessageTypes.SMT_Mail_SendResp, reply.RetCode, reply);
    }

    private void ON_MSG_NOTICE_GLOBAL_MAIL(MSG_NOTICE_GLOBAL_MAIL notice)
    {
        HasGlobalMail = true;
        Post(SysMessageTypes.SMT_Mail_NoticeGlobalMail);
    }

    /// <summary>Does nothing, because the mails arrive separately as new ones.</summary>
    private static void ON_MSG_RESP_GLOBAL_MAIL(MSG_RESP_GLOBAL_MAIL reply)
    {
    }

    private void ON_MSG_NOTICE_MAIL_STATUS(MSG_NOTICE_MAIL_STATUS notice)
    {
        foreach (var change in notice.StatusData)
        {
            if (GetMail(change.Id) is { } mail)
            {
                mail.MailStatus = change.Status ?? new();
            }
        }
        Post(SysMessageTypes.SMT_Mail_RefreshStatus);
        Post(SysMessageTypes.SMT_Mail_Unread, GetUnreadNum());
    }
}
