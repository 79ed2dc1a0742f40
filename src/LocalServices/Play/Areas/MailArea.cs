using MailMsg;

namespace Vantor.LocalServices;

/// <summary>The player's mailbox: reading mails, taking their gifts, and deleting them.</summary>
internal sealed partial class MailArea : Area
{
    /// <summary>
    /// Mails that every player gets once, in the order in which they are sent. SendTime is in seconds since the midnight at which the player's first day began.
    /// </summary>
    private static readonly List<MAIL_INFO> _globalMails = PlayerStore.ReadEmbedded<List<MAIL_INFO>>("global-mails.json");

    private readonly GameServer _server;

    public MailArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_MAIL_LOAD>(_ =>
        {
            UpdateInvitations();
            Send(Player.Mailbox);
        });
        On<MSG_REQUEST_GLOBAL_MAIL>(_ => SendGlobalMails());
        On<MSG_REQUEST_MAIL_OPERATE>(request => Send(new MSG_RESP_MAIL_OPERATE { RetCode = (int)Operate(request) }));
        On<MSG_REQUEST_SURVEY_REPLY>(request => Send(new MSG_RESP_SURVEY_REPLY { RetCode = (int)AnswerSurvey(request) }));
        On<MSG_REQUEST_SEND_UNION_MAIL>(request => Send(new MSG_RESP_SEND_UNION_MAIL { RetCode = (int)WriteMail(request) }));
    }

    private IEnumerable<MAIL_INFO> Mailbox => Player.Mailbox.MailData;

    public override void Enter()
    {
        foreach (var mail in Mailbox)
        {
            mail.SendTime = Clock.LimitToNow(mail.SendTime); // the device's clock may have been ahead
        }
        DeleteOldMails();
        Send(new MSG_NOTICE_MAIL_LOGIN
        {
            Unread = Mailbox.Count(mail => IsCounted(mail) && !mail.MailStatus.ReadFlag),
            Attachment = Mailbox.Count(mail => IsCounted(mail) && HasGifts(mail)),
            GuildInviteUnread = Mailbox.Count(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtUnionInvite && !mail.MailStatus.ReadFlag),
        });
        TellNewGlobalMails();
        Later(_secondsBetweenGuildMails, SendGuildMails); // sends welcome mails and invitations
        // Simulated players continue to vote in the surveys that the player has sent.
        foreach (var surveyMail in Mailbox.Where(mail => mail.Desc == _votesText && mail.FromUserId == (long)OwnId).ToList())
        {
            LetSimulatedPlayersVote(surveyMail);
        }
    }

    /// <summary>Whether a mail causes a red dot while it is unread or has gifts. The client's <c>MailSys</c> has the same rule.</summary>
    private bool IsCounted(MAIL_INFO mail) => (MAIL_TYPE)mail.Type switch
    {
        MAIL_TYPE.MtSystem => true,
        MAIL_TYPE.MtUnion => _server.Guilds.Of(OwnId) != null, // without a guild, the player can't open the mails of the former one
        _ => false,
    };

    private static bool HasGifts(MAIL_INFO mail) => !mail.MailStatus.GotFlag && mail.ItemData.Count + mail.ResourceData.Count > 0;

    /// <summary>
    /// Deletes expired mails, and surplus mails of each type. The player gets their gifts. Uses <see cref="ServerClock.TrustedSeconds"/>,
    /// since the device's clock may be wrong.
    /// </summary>
    private void DeleteOldMails()
    {
        var mailsByType = Mailbox.Where(mail => mail.SendTime + LifeOf(mail) > Clock.TrustedSeconds).GroupBy(static mail => mail.Type)
            .Select(static mails => mails.OrderByDescending(HasGifts).ThenBy(static mail => mail.MailStatus.ReadFlag).ThenByDescending(static mail => mail.Id).ToList()).ToList();
        var kept = mailsByType.SelectMany(static mails => mails.Take(GlobalInfo.SMailLimit)).OrderBy(static mail => mail.Id).ToList();
        var deletedWithGifts = Mailbox.Except(kept).Where(HasGifts).ToList();
        Player.Mailbox.MailData.Clear();
        Player.Mailbox.MailData.Add(kept);
        Purse.Gain(deletedWithGifts.SelectMany(static mail => mail.ItemData), deletedWithGifts.SelectMany(static mail => mail.ResourceData));

        // Returns the seconds after which a mail expires.
        static int LifeOf(MAIL_INFO mail)
        {
            if ((MAIL_TYPE)mail.Type == MAIL_TYPE.MtBattlefield)
            {
                return GlobalInfo.BRMailAutoDelete;
            }
            return mail.MailStatus.ReadFlag && !HasGifts(mail) ? GlobalInfo.ReadMailAutoDelete : GlobalInfo.MailAutoDelete;
        }
    }

    /// <summary>
    /// Tells the client if there are new mails that every player gets. Checks again at midnight, because some mails come with a new day.
    /// </summary>
    private void TellNewGlobalMails()
    {
        if (FindNewGlobalMails().Count > 0)
        {
            Send(new MSG_NOTICE_GLOBAL_MAIL());
        }
        Later(Clock.Tomorrow - Clock.Seconds, TellNewGlobalMails);
    }

    private List<MAIL_INFO> FindNewGlobalMails()
    {
        var firstDay = ServerClock.DayOf(Player.Registered) * ServerClock.SecondsADay;
        return [.. _globalMails.Skip(Player.GlobalMailsReceived).TakeWhile(mail => firstDay + mail.SendTime <= Clock.Seconds)];
    }

    private void SendGlobalMails()
    {
        Send(new MSG_RESP_GLOBAL_MAIL());
        var mails = FindNewGlobalMails();
        mails.ForEach(mail => Mails.Send(OwnId, new MAIL_INFO(mail) { SendTime = 0 })); // 0: now
        Player.GlobalMailsReceived += mails.Count;
    }

    /// <summary>Marks a mail as read, takes its gifts, or deletes it. Can also do this with all mails of one type.</summary>
    private MailRetCode Operate(MSG_REQUEST_MAIL_OPERATE request)
    {
        var isBatch = request.Aciton is MAIL_ACTION.MaBatchRead or MAIL_ACTION.MaBatchGot or MAIL_ACTION.MaBatchDel;
        // The client names no type when it marks invitations to guilds as read.
        var type = request.Type == MAIL_TYPE.MtNone ? MAIL_TYPE.MtUnionInvite : request.Type;
        var mails = Mailbox.Where(mail => isBatch ? (MAIL_TYPE)mail.Type == type : mail.Id == request.Id).ToList();
        if (mails.Count == 0 && !isBatch)
        {
            return MailRetCode.Msg_Error_Mail_Id_NotExist;
        }
        switch (request.Aciton)
        {
            case MAIL_ACTION.MaRead or MAIL_ACTION.MaBatchRead:
                MarkRead(mails.FindAll(static mail => !mail.MailStatus.ReadFlag), areGiftsTaken: false);
                return MailRetCode.Msg_Error_Mail_None;
            case MAIL_ACTION.MaGot or MAIL_ACTION.MaBatchGot:
                return TakeGifts(mails.FindAll(HasGifts));
            case MAIL_ACTION.MaDel when HasGifts(mails[0]):
                return MailRetCode.Msg_Error_Mail_Have_Attachment;
            case MAIL_ACTION.MaDel:
                Player.Mailbox.MailData.Remove(mails[0]);
                return MailRetCode.Msg_Error_Mail_None;
            case MAIL_ACTION.MaBatchDel:
                mails.FindAll(mail => type == MAIL_TYPE.MtUnionInvite || (mail.MailStatus.ReadFlag && !HasGifts(mail))).ForEach(mail => Player.Mailbox.MailData.Remove(mail));
                return MailRetCode.Msg_Error_Mail_None;
            default:
                return MailRetCode.Msg_Error_Mail_Invalid_Action;
        }
    }

    private MailRetCode TakeGifts(List<MAIL_INFO> mails)
    {
        if (mails.Count == 0)
        {
            return MailRetCode.Msg_Error_Mail_No_Rewards;
        }
        MarkRead(mails, areGiftsTaken: true);
        Purse.Gain(mails.SelectMany(static mail => mail.ItemData), mails.SelectMany(static mail => mail.ResourceData));
        return MailRetCode.Msg_Error_Mail_None;
    }

    private MailRetCode AnswerSurvey(MSG_REQUEST_SURVEY_REPLY request)
    {
        var mail = Mailbox.FirstOrDefault(mail => mail.Id == request.Id);
        var refusal = mail switch
        {
            null => MailRetCode.Msg_Error_Mail_Id_NotExist,
            { SurveyData: null } => MailRetCode.Msg_Error_Mail_Not_Survey,
            { MailStatus.ReplyFlag: true } => MailRetCode.Msg_Error_Mail_Have_Reply,
            _ when mail.SurveyExpiryDate <= Clock.Seconds => MailRetCode.Msg_Error_Mail_Survey_Expire,
            _ when request.Selected.Count == 0 => MailRetCode.Msg_Error_Mail_Not_Selected,
            _ when request.Selected.Count > 1 && mail.SurveyData.Multi != 1 => MailRetCode.Msg_Error_Mail_Not_Multi,
            _ when request.Selected.Any(option => option >= mail.SurveyData.Options.Count) => MailRetCode.Msg_Error_Mail_Invalid_Option,
            _ => MailRetCode.Msg_Error_Mail_None,
        };
        if (refusal == MailRetCode.Msg_Error_Mail_None)
        {
            mail!.MailStatus.ReplyFlag = true;
            CountVotes(mail, [.. request.Selected.Select(option => mail.SurveyData!.Options[(int)option])]);
            MarkRead([mail], areGiftsTaken: false);
        }
        return refusal;
    }

    /// <summary>Marks mails as read and, if wanted, their gifts as taken. Tells the client.</summary>
    private void MarkRead(List<MAIL_INFO> mails, bool areGiftsTaken)
    {
        foreach (var status in mails.Select(static mail => mail.MailStatus))
        {
            status.ReadFlag = true;
            status.GotFlag |= areGiftsTaken;
        }
        Send(new MSG_NOTICE_MAIL_STATUS { StatusData = { mails.Select(static mail => new MAIL_STATUS { Id = mail.Id, Status = mail.MailStatus }) } });
    }
}
