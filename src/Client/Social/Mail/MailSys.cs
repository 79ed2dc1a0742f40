using MailMsg;
using Vantor.Net;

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

    public MSG_RESP_MAIL_LOAD? GetMailList() => MailData;

    public MAIL_INFO? GetMail(long MailId) => MailData?.MailData.FirstOrDefault(mail => mail.Id == MailId);

    /// <summary>Letters that the player hasn't read. Battle reports and invitations are told elsewhere.</summary>
    public int GetUnreadNum() => MailData == null ? unread : Count(MailData.MailData, IsUnread);

    /// <summary>Letters with something left to take.</summary>
    public int GetAttachmentNum() => MailData == null ? Attachment : Count(MailData.MailData, MailInfoExtension.HasGifts);

    public void RequestMail() => NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_MAIL_LOAD());

    /// <param name="MailId">0 for all mails of the type.</param>
    public void MailOperation(long MailId, MAIL_ACTION aMailAction, MAIL_TYPE type) =>
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_MAIL_OPERATE { Id = MailId, Aciton = aMailAction, Type = type });

    /// <summary>The player sees the mail.</summary>
    public void Read(MAIL_INFO mail)
    {
        if (!mail.MailStatus.ReadFlag)
        {
            mail.MailStatus.ReadFlag = true;
            MailOperation(mail.Id, MAIL_ACTION.MaRead, (MAIL_TYPE)mail.Type == MAIL_TYPE.MtBattlefield ? MAIL_TYPE.MtBattlefield : MAIL_TYPE.MtNone);
            Post(SysMessageTypes.SMT_Mail_Unread, GetUnreadNum());
        }
    }

    /// <param name="SelectedId">The places of the chosen answers, from 0.</param>
    public void RequestSurveyMail(long MailId, IEnumerable<uint> SelectedId) =>
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_SURVEY_REPLY { Id = MailId, Selected = { SelectedId } });

    public void RequestSendGuildMail(MSG_REQUEST_SEND_UNION_MAIL aMail) => NetManager.GetInstance().SendMessage_ProtoBuf(aMail);

    /// <summary>Asks for the mail to everyone, which the server has only announced.</summary>
    public void RequestGlobalMail() => NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_GLOBAL_MAIL());

    public void RegisterMessageCallback()
    {
        var net = NetManager.GetInstance();
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_MAIL_LOGIN), ON_MSG_NOTICE_MAIL_LOGIN);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_MAIL_LOAD), ON_MSG_RESP_MAIL_LOAD);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_ADD_MAIL), ON_MSG_NOTICE_ADD_MAIL);
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_MAIL_STATUS), ON_MSG_NOTICE_MAIL_STATUS);
        net.RegisterReceiveDataCallback_Protobuf(
            typeof(MSG_RESP_MAIL_OPERATE), static head => Post(SysMessageTypes.SMT_Mail_Action, NetManager.ParseProtobuf(head, MSG_RESP_MAIL_OPERATE.Parser).RetCode));
        net.RegisterReceiveDataCallback_Protobuf(
            typeof(MSG_RESP_SURVEY_REPLY), static head => Post(SysMessageTypes.SMT_Mail_Survey, NetManager.ParseProtobuf(head, MSG_RESP_SURVEY_REPLY.Parser).RetCode));
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_SEND_UNION_MAIL), static head =>
        {
            var reply = NetManager.ParseProtobuf(head, MSG_RESP_SEND_UNION_MAIL.Parser);
            Post(SysMessageTypes.SMT_Mail_SendResp, reply.RetCode, reply);
        });
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_NOTICE_GLOBAL_MAIL), _ => RequestGlobalMail());
        net.RegisterReceiveDataCallback_Protobuf(typeof(MSG_RESP_GLOBAL_MAIL), static _ => { }); // the mails themselves come as new ones
    }

    /// <summary>Nobody reads the mail of who played before.</summary>
    public void Clear()
    {
        MailData = null;
        unread = Attachment = GuildInviteUnread = NewWarMail = 0;
    }

    private static bool IsUnread(MAIL_INFO mail) => !mail.MailStatus.ReadFlag;

    private static int Count(IEnumerable<MAIL_INFO> mails, Func<MAIL_INFO, bool> condition) =>
        mails.Count(mail => (MAIL_TYPE)mail.Type is MAIL_TYPE.MtSystem or MAIL_TYPE.MtUnion && condition(mail));

    /// <summary>A mail that says nothing of its state is a new one.</summary>
    private static void FillIn(IEnumerable<MAIL_INFO> mails)
    {
        foreach (var mail in mails)
        {
            mail.MailStatus ??= new();
        }
    }

    private void ON_MSG_NOTICE_MAIL_LOGIN(MsgHead head)
    {
        var notice = NetManager.ParseProtobuf(head, MSG_NOTICE_MAIL_LOGIN.Parser);
        (unread, Attachment, GuildInviteUnread) = (notice.Unread, notice.Attachment, notice.GuildInviteUnread);
        Post(SysMessageTypes.SMT_Mail_Unread, unread);
    }

    private void ON_MSG_RESP_MAIL_LOAD(MsgHead head)
    {
        var reply = NetManager.ParseProtobuf(head, MSG_RESP_MAIL_LOAD.Parser);
        if (reply.RetCode == 0)
        {
            MailData = reply;
            FillIn(reply.MailData);
        }
        Post(SysMessageTypes.SMT_Mail_List, reply.RetCode);
    }

    private void ON_MSG_NOTICE_ADD_MAIL(MsgHead head)
    {
        var mails = NetManager.ParseProtobuf(head, MSG_NOTICE_ADD_MAIL.Parser).MailData;
        FillIn(mails);
        MailData?.MailData.Add(mails);
        unread += Count(mails, IsUnread);
        Attachment += Count(mails, MailInfoExtension.HasGifts);
        NewWarMail += mails.Count(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtBattlefield);
        GuildInviteUnread += mails.Count(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtUnionInvite);
        Post(SysMessageTypes.SMT_Mail_Unread, GetUnreadNum());
        if (GuildInviteUnread > 0)
        {
            Post(SysMessageTypes.SMT_Mail_HasNewGuildInvite);
        }
    }

    private void ON_MSG_NOTICE_MAIL_STATUS(MsgHead head)
    {
        foreach (var change in NetManager.ParseProtobuf(head, MSG_NOTICE_MAIL_STATUS.Parser).StatusData)
        {
            if (GetMail(change.Id) is { } mail)
            {
                mail.MailStatus = change.Status ?? new();
            }
        }
        Post(SysMessageTypes.SMT_Mail_Unread, GetUnreadNum());
    }
}
