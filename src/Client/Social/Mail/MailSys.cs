using MailMsg;

namespace Vantor.Sys.Mail;

/// <summary>
/// The player's mailbox as the server has last told it, what waits in there, and the requests on it. Screens share its mails: a
/// change of one is seen wherever it is shown.
/// </summary>
public sealed class MailSys : Sys_Singleton<MailSys>, ISubSys
{
    /// <summary>Null until the mailbox has been asked for.</summary>
    private MSG_RESP_MAIL_LOAD? MailData;

    /// <summary>These two were told at login, and count until the mailbox itself is here.</summary>
    private int unread;
    private int Attachment;

    /// <summary>Invitations to guilds that the player hasn't looked at. The guild's screens set it back.</summary>
    public int GuildInviteUnread { get; set; }

    /// <summary>Reports of battles that have come in since the arena has last set it back.</summary>
    public int NewWarMail { get; set; }

    /// <summary>The server has announced mail to everyone, which nobody has asked for yet.</summary>
    public bool HasGlobalMail { get; private set; }

    public MSG_RESP_MAIL_LOAD? GetMailList() => MailData;

    public MAIL_INFO? GetMail(long MailId) => MailData?.MailData.FirstOrDefault(mail => mail.Id == MailId);

    /// <summary>Letters that the player hasn't read. Battle reports and invitations are told elsewhere.</summary>
    public int GetUnreadNum() => MailData == null ? unread : Count(MailData.MailData, IsUnread);

    /// <summary>Letters with something left to take.</summary>
    public int GetAttachmentNum() => MailData == null ? Attachment : Count(MailData.MailData, MailInfoExtension.HasGifts);

    /// <summary>Any mail of the mailbox hasn't been read, or its gifts haven't been taken, if it had some.</summary>
    public bool CheckMailIsUnReadOrUnReceive() => MailData?.MailData.Any(static mail => mail.MailStatus is not { ReadFlag: true, GotFlag: true }) == true;

    public void RequestMail() => Send(new MSG_REQUEST_MAIL_LOAD());

    /// <param name="MailId">0 for all mails of the type.</param>
    public void MailOperation(long MailId, MAIL_ACTION aMailAction, MAIL_TYPE type) =>
        SendOnce<MSG_RESP_MAIL_OPERATE>(new MSG_REQUEST_MAIL_OPERATE { Id = MailId, Aciton = aMailAction, Type = type });

    /// <summary>The player sees the mail.</summary>
    public void Read(MAIL_INFO mail)
    {
        if (!mail.MailStatus.ReadFlag)
        {
            mail.MailStatus.ReadFlag = true;
            MailOperation(mail.Id, MAIL_ACTION.MaRead, MAIL_TYPE.MtNone);
            Post(SysMessageTypes.SMT_Mail_Unread, GetUnreadNum());
        }
    }

    /// <param name="SelectedId">The places of the chosen answers, from 0.</param>
    public void RequestSurveyMail(long MailId, IEnumerable<uint> SelectedId) =>
        Send(new MSG_REQUEST_SURVEY_REPLY { Id = MailId, Selected = { SelectedId } });

    public void RequestSendGuildMail(MSG_REQUEST_SEND_UNION_MAIL aMail) => Send(aMail);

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

    /// <summary>Nobody reads the mail of who played before.</summary>
    public void Clear()
    {
        MailData = null;
        HasGlobalMail = false;
        unread = Attachment = GuildInviteUnread = NewWarMail = 0;
    }

    private static bool IsUnread(MAIL_INFO mail) => !mail.MailStatus.ReadFlag;

    private static int Count(IEnumerable<MAIL_INFO> mails, Func<MAIL_INFO, bool> condition) =>
        mails.Count(mail => IsLetter(mail) && condition(mail));

    private static bool IsLetter(MAIL_INFO mail) => (MAIL_TYPE)mail.Type is MAIL_TYPE.MtSystem or MAIL_TYPE.MtUnion;

    /// <summary>A mail that says nothing of its state is a new one.</summary>
    private static void FillIn(IEnumerable<MAIL_INFO> mails)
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
            FillIn(reply.MailData);
        }
        Post(SysMessageTypes.SMT_Mail_List, reply.RetCode);
    }

    private void ON_MSG_NOTICE_ADD_MAIL(MSG_NOTICE_ADD_MAIL notice)
    {
        var mails = notice.MailData;
        FillIn(mails);
        if (MailData != null)
        {
            MailData.MailData.Add(mails);
            NewWarMail += mails.Count(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtBattlefield);
        }
        else
        {
            unread = 1; // until the mailbox is here, it's enough to know that there is something
            Attachment += Count(mails, MailInfoExtension.HasGifts);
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

    private static void ON_MSG_RESP_SEND_UNION_MAIL(MSG_RESP_SEND_UNION_MAIL reply) => Post(SysMessageTypes.SMT_Mail_SendResp, reply.RetCode, reply);

    private void ON_MSG_NOTICE_GLOBAL_MAIL(MSG_NOTICE_GLOBAL_MAIL notice)
    {
        HasGlobalMail = true;
        Post(SysMessageTypes.SMT_Mail_NoticeGlobalMail);
    }

    /// <summary>The mails themselves come as new ones.</summary>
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
