using MailMsg;

namespace Vantor.LocalServices;

/// <content>The part of the mailbox for guilds: mail and surveys among members, welcome mail, and invitations.</content>
internal sealed partial class MailArea
{
    /// <summary>Seconds between two checks whether a guild sends the player a mail.</summary>
    private const int _secondsBetweenGuildMails = 30;

    /// <summary>Seconds until the next simulated player votes in a survey.</summary>
    private const int _secondsToThink = 5;

    /// <summary>The text of mails that players write. It contains only a placeholder for what they have typed.</summary>
    private const int _typedText = 682018;

    /// <summary>The text of the mail in which a survey's sender sees the votes. Also identifies this mail.</summary>
    private const int _votesText = 682019;

    /// <summary>English, in which players get the welcome mail if there is none in their language.</summary>
    private const uint _english = 2;

    /// <summary>Welcome mails from the leaders of simulated players' guilds, by the new member's language.</summary>
    private static readonly Dictionary<uint, MAIL_INFO> _welcomes = PlayerStore.ReadEmbedded<Dictionary<uint, MAIL_INFO>>("welcomes.json");

    /// <summary>Sends the player's mail to members of the guild. If the mail contains a survey, the player also gets a mail that shows the votes.</summary>
    private MailRetCode WriteMail(MSG_REQUEST_SEND_UNION_MAIL request)
    {
        var refusal = CheckMail(request, _server.Guilds.Of(OwnId));
        if (refusal != MailRetCode.Msg_Error_Mail_None)
        {
            return refusal;
        }
        var mail = new MAIL_INFO
        {
            Type = (int)MAIL_TYPE.MtUnion,
            NameArgs = { new MAIL_DESC_ARGS { Value = request.Subject } },
            Desc = _typedText,
            DescArgs = { new MAIL_DESC_ARGS { Value = request.Content } },
            FromUserId = (long)OwnId,
            FromUserName = Player.Role.Name,
        };
        if (request.IsSurvey == 1)
        {
            mail.IsSurvey = 1;
            mail.SurveyData = new MAIL_SURVEY(request.SurveyData) { ReceiversId = { request.ReceiversId } };
            mail.SurveyExpiryDate = Clock.Seconds + request.SurveyData.Duration;
        }
        foreach (var receiver in request.ReceiversId)
        {
            Mails.Send((ulong)receiver, mail);
        }
        if (request.IsSurvey == 1)
        {
            Mails.Send(OwnId, new MAIL_INFO(mail) { Type = (int)MAIL_TYPE.MtSystem, Desc = _votesText });
            LetSimulatedPlayersVote(mail);
        }
        return refusal;
    }

    private MailRetCode CheckMail(MSG_REQUEST_SEND_UNION_MAIL request, Guild? guild)
    {
        const int maxOptions = 6;
        const int maxSeconds = 32 * ServerClock.SecondsAnHour;
        var recipients = request.ReceiversId;
        var hasRightLength = request.Subject.Length is > 0 and <= GlobalInfo.UnionMailTitleLimit && request.Content.Length is > 0 and <= GlobalInfo.UnionMailContentLimit;
        return guild switch
        {
            null => MailRetCode.Msg_Error_Mail_Not_Join_Guild,
            _ when guild.Ranks[OwnId] > GlobalInfo.UnionMailRank => MailRetCode.Msg_Error_Mail_Permission_Denied, // higher ranks have lower numbers
            _ when recipients.Count == 0 => MailRetCode.Msg_Error_Mail_Empty_Receiver,
            _ when recipients.Distinct().Count() < recipients.Count => MailRetCode.Msg_Error_Mail_Duplicate_Receiver,
            _ when recipients.Any(user => (ulong)user == OwnId || !guild.Ranks.ContainsKey((ulong)user)) => MailRetCode.Msg_Error_Mail_Invalid_Receiver,
            _ when !hasRightLength => MailRetCode.Msg_Error_Mail_Content_Exceed,
            _ when request.IsSurvey != 1 => MailRetCode.Msg_Error_Mail_None,
            _ when request.SurveyData?.Options.Count is null or 0 or > maxOptions => MailRetCode.Msg_Error_Mail_Invalid_Option,
            _ when request.SurveyData.Duration is < 1 or > maxSeconds => MailRetCode.Msg_Error_Mail_Invalid_Duration,
            _ => MailRetCode.Msg_Error_Mail_None,
        };
    }

    /// <summary>
    /// Lets the simulated players who have received a survey vote one after another. Skips as many players as there are votes: these have voted already.
    /// </summary>
    private void LetSimulatedPlayersVote(MAIL_INFO survey)
    {
        var voteCount = survey.SurveyData.Reply.Values.Sum();
        var remainingPlayers = survey.SurveyData.ReceiversId.Where(user => _server.SimulatedPlayers.Find((ulong)user) != null).Skip(voteCount).ToList();
        for (var turn = 1; turn <= remainingPlayers.Count; turn++)
        {
            Later(_secondsToThink * turn, () =>
            {
                if (Clock.Seconds < survey.SurveyExpiryDate)
                {
                    CountVotes(survey, [survey.SurveyData.Options[Random.Shared.Next(survey.SurveyData.Options.Count)]]);
                }
            });
        }
    }

    /// <summary>Adds answers to the votes that the survey's sender sees in a mail, and marks this mail as unread.</summary>
    private void CountVotes(MAIL_INFO survey, List<string> answers) => _server.ChangePlayer((ulong)survey.FromUserId, player =>
    {
        var votesMail = player.Mailbox.MailData.FirstOrDefault(mail =>
            mail.Desc == _votesText && mail.SurveyExpiryDate == survey.SurveyExpiryDate && mail.SurveyData.Options.Equals(survey.SurveyData.Options));
        if (votesMail == null)
        {
            return;
        }
        foreach (var answer in answers)
        {
            votesMail.SurveyData.Reply[answer] = (votesMail.SurveyData.Reply.TryGetValue(answer, out var count) ? count : 0) + 1;
        }
        votesMail.MailStatus.ReadFlag = false;
        var status = new MAIL_STATUS { Id = votesMail.Id, Status = votesMail.MailStatus };
        _server.Tell(player.Role.UserId, new MSG_NOTICE_MAIL_STATUS { StatusData = { status } });
    });

    /// <summary>Regularly sends mail from guilds that simulated players lead: a welcome to members, an invitation to other players.</summary>
    private void SendGuildMails()
    {
        Later(_secondsBetweenGuildMails, SendGuildMails);
        if (!Features.IsOpen(Tables, Player, Feature.Guild))
        {
            return;
        }
        if (_server.Guilds.Of(OwnId) is { } ownGuild)
        {
            Welcome(ownGuild);
        }
        else if (!Mailbox.Any(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtUnionInvite)
            && _server.Guilds.All.OrderByDescending(guild => Phrase.IsSameLanguage((uint)guild.Info.LanguageType, Player.Role.Language)).FirstOrDefault(IsInviting) is { } guild)
        {
            guild.Invited.Add(OwnId);
            _server.Guilds.Save();
            Mails.Send(OwnId, _server.Guilds.CreateInvitation(guild));
        }
    }

    /// <summary>Updates what the invitations say about their guilds, so that they agree with the list of guilds.</summary>
    private void UpdateInvitations()
    {
        foreach (var mail in Mailbox)
        {
            if (mail.Sheet?.Invitation is { } invitation && _server.Guilds.Find(invitation.GuildId) is { } guild)
            {
                mail.Sheet = _server.Guilds.CreateInvitation(guild).Sheet;
            }
        }
    }

    /// <summary>Whether a guild sends the player an invitation now. Only guilds that simulated players lead do so.</summary>
    private bool IsInviting(Guild guild) => _server.SimulatedPlayers.Find(guild.Master) != null && !guild.Invited.Contains(OwnId) && !_server.Guilds.IsFull(guild);

    private void Welcome(Guild guild)
    {
        var info = _server.Guilds.Describe(guild);
        var leader = _server.SimulatedPlayers.Find(info.MasterId);
        if (leader == null || Player.WelcomedBy == guild.Info.Id)
        {
            return;
        }
        Player.WelcomedBy = guild.Info.Id;
        var mail = _welcomes.GetValueOrDefault(Player.Role.Language) ?? _welcomes[_english];
        Mails.Send(OwnId, new MAIL_INFO(mail)
        {
            FromUserId = (long)leader.Role.UserId,
            FromUserName = leader.Role.Name,
            SurveyExpiryDate = Clock.Seconds + mail.SurveyData.Duration, // all welcome mails contain a survey
        });
    }
}
