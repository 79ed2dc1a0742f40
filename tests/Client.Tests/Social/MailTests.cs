using ItemMsg;
using MailMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Mail;
using Vantor.Tests.Core;
using Vantor.UI.Mail;

namespace Vantor.Tests.Social;

/// <summary>Tests the mailbox: gifts, red dots, and the mails, invitations and surveys of guilds.</summary>
public sealed partial class MailTests : IDisposable
{
    /// <summary>The panel that shows the claimed rewards.</summary>
    private const string _rewards = "RewardTip(Clone)";

    // The tabs of the mailbox.
    private const string _systemTab = "Btn_Tab1";
    private const string _battleReportsTab = "Btn_Tab2";
    private const string _guildTab = "Btn_Tab3";

    /// <summary>The subject of mails in these tests. Any text would do.</summary>
    private const int _subjectText = 682010;

    /// <summary>Id of a guild that every player can join.</summary>
    private const ulong _openGuild = 3;

    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Mail_gifts_can_be_claimed_once()
    {
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        _game.Until(() => _game.IsShown("Image_Mail_Flag"));
        OpenMailbox();
        Assert.Equal("Welcome to your island!", _game.TextOf("Text_Title"));

        _game.Press("Button_Del");
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.Equal("Claim the rewards before you delete this mail.", _game.TextOf("Text_Msg1"));

        _game.Press("LettersSV/Item1"); // "The harbour festival", which brings no gold
        _game.Press("Button_Receive");
        _game.Until(() => _game.IsShown(_rewards));
        Assert.Equal(gold, PlayerSys.GetInstance().GetResource_Gold());
        Assert.False(_game.IsShown("Button_Receive"));
        _game.Press(Key.Escape);

        _game.Press("Button_OneKeyReceive"); // claims the rewards of all mails
        _game.Until(() => _game.IsShown(_rewards));
        Assert.Equal(gold + 500, PlayerSys.GetInstance().GetResource_Gold());
        _game.Press(Key.Escape);
        _game.Pass(3);

        _game.Press("Button_OneKeyReceive");
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.Equal("There is nothing to claim.", _game.TextOf("Text_Msg1"));

        _game.Press("LettersSV/Item1");
        _game.Press("Button_Del");
        _game.Until(() => _game.TextOf("Text_Title") == "Welcome to your island!");
        _game.Press("Button_OneKeyDelete");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("GO_NoItem"));
        var isDotNeeded = true;
        UIMgr.instance.OpenPanel<MailListPanel>().CheckRedPointEvent += isNeeded => isDotNeeded = isNeeded;
        _game.Press("Button_Close");
        _game.Until(() => !_game.IsShown("GO_NoItem"));
        Assert.False(isDotNeeded || _game.IsShown("Image_Mail_Flag"));
    }

    /// <summary>The answer of a fast server comes between the clicks. The next mail is then shown, and may not have been read yet.</summary>
    [Fact]
    public void Double_click_deletes_one_mail()
    {
        for (var i = 0; i < 3; i++)
        {
            Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtSystem, Name = _subjectText });
        }
        OpenMailbox();
        var count = MailSys.GetInstance().GetMailList()!.MailData.Count;
        _game.Pass(1);
        _game.Press("Button_Del");
        _game.Pass(0.2);
        _game.Press("Button_Del");
        _game.Pass(1);
        Assert.Equal(count - 1, MailSys.GetInstance().GetMailList()!.MailData.Count);
    }

    [Fact]
    public void Red_dot_ignores_battle_reports_and_guild_invitations()
    {
        OpenMailbox();
        _game.Press("Button_OneKeyReceive");
        _game.Until(() => _game.IsShown(_rewards));
        _game.Press(Key.Escape);
        _game.Press("Button_Close");
        _game.Until(() => !_game.IsShown("Image_Mail_Flag"));

        Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtBattlefield, Name = _subjectText });
        Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtUnionInvite, Name = _subjectText });
        _game.Until(() => MailSys.GetInstance() is { NewWarMail: 1, GuildInviteUnread: 1 });
        Assert.False(_game.IsShown("Image_Mail_Flag"));

        Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtSystem, NameArgs = { new MAIL_DESC_ARGS { Value = "<b>News</b>" } }, IntDescArgs = { new MAIL_INT_DESC_ARGS { Value = 660015 } }, Desc = 94046 });
        _game.Until(() => _game.IsShown("Image_Mail_Flag"));
        OpenMailbox();
        Assert.Equal("Guild ago", _game.TextOf("Text_Content")); // text 94046, "{0} ago", with text 660015, "Guild"
        Assert.Contains("<", _game.TextOf("Text_Title")); // the tags in this title are shown, not applied
        _game.Press(_battleReportsTab);
        _game.Until(() => _game.IsShown("Button_Share"));
        _game.Press("Button_Share");
        _game.WaitForMessage("Coming soon");
        _game.Press("Button_Close");
        _game.Until(() => !_game.IsShown("Image_Mail_Flag"));
    }

    [Fact]
    public void Red_dot_ignores_mails_of_a_former_guild()
    {
        AllowGuilds();
        OpenMailbox();
        _game.Press("Button_OneKeyReceive");
        _game.Until(() => _game.IsShown(_rewards));
        _game.Press(Key.Escape);
        _game.Press("Button_Close");
        GuildSys.GetInstance().RequestJoinGuild(_openGuild, guildServerId: 1);
        _game.Until(static () => GuildSys.GetInstance().hasGuild);
        Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtUnion, Name = _subjectText });
        _game.Until(() => _game.IsShown("Image_Mail_Flag"));

        GuildSys.GetInstance().RequestExitGuild();
        _game.Until(() => !_game.IsShown("Image_Mail_Flag"));
        _game.Restart();
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        _game.Pass(1);
        Assert.False(_game.IsShown("Image_Mail_Flag"));
        OpenMailbox();
        Assert.False(_game.IsShown("RedFlag3"));
    }

    [Fact]
    public void Duplicate_mails_are_not_shown_and_missing_loot_is_0()
    {
        OpenMailbox();
        var mails = MailSys.GetInstance().GetMailList()!.MailData;
        var count = _game.TextOf("Text_Count");
        mails.Add(mails[0].Clone());
        var attacker = new WAR_ALIGNMENT { UserId = PlayerSys.OwnId, ResourceData = { new RESOURCE_INFO { ResourceType = (int)ResourceType.RT_Gold, Count = 345 } } };
        mails.Add(new MAIL_INFO
        {
            Id = 900,
            Type = (int)MAIL_TYPE.MtBattlefield,
            Name = _subjectText,
            MailStatus = new(),
            Battle = new() { Attacker = attacker, Defender = new() { Name = "Bjorn" }, Result = new() { Winner = attacker.UserId } },
        });
        _game.Press(_battleReportsTab);
        _game.Until(() => _game.IsShown("Button_Share"));
        Assert.Equal(("Bjorn", "345", "0"), (_game.TextOf("GO_WarContent/Text_Name"), _game.TextOf("Text_R1"), _game.TextOf("Text_R3"))); // the opponent and the loot: gold and crystal
        Assert.True(_game.IsShown("GO_Win"));
        _game.Press(_systemTab);
        _game.Until(() => _game.IsShown("Text_Title"));
        Assert.Equal(count, _game.TextOf("Text_Count"));
    }

    [Fact]
    public void Mail_can_be_opened_in_its_own_panel()
    {
        OpenMailbox();
        var mail = MailSys.GetInstance().GetMailList()!.MailData.First(static found => found.HasGifts());
        _game.Press("Button_Close");
        _game.Pass(1);
        var panel = UIMgr.instance.OpenPanel<MailContentPanel>();
        panel.InitSysMailContent(mail);
        var events = new List<long>(); // the id of a mail whose gifts were claimed, or 0 when the panel closes
        panel.ReceiveClickEvent += events.Add;
        panel.PanelCloseEvent += () => events.Add(0);
        _game.Pass(0.5);
        Assert.Equal("From: System", _game.TextOf("Text_Send"));
        Assert.False(_game.IsShown("GO_Select")); // the list of answers, which only surveys have
        _game.Press("Button_Receive");
        _game.Until(() => mail.MailStatus.GotFlag, "the gifts");
        Assert.Equal([mail.Id, 0], events);
    }

    [Fact]
    public void Guild_mails_include_invitations_and_surveys()
    {
        const int untilNextGuildMail = 31; // seconds
        AllowGuilds();
        _game.Pass(untilNextGuildMail);
        _game.Until(static () => MailSys.GetInstance().GuildInviteUnread == 1);

        GuildSys.GetInstance().RequestJoinGuild(_openGuild, guildServerId: 1);
        _game.Until(static () => GuildSys.GetInstance().hasGuild);
        OpenMailbox();
        _game.Press(_guildTab);
        _game.Until(() => _game.IsShown("GO_NoItem"));
        _game.Pass(untilNextGuildMail);
        _game.Until(static () => MailSys.GetInstance().GetMailList()!.MailData.Any(static mail => (MAIL_TYPE)mail.Type == MAIL_TYPE.MtUnion));
        _game.Press(_systemTab);
        _game.Press(_guildTab);
        Assert.Equal("Subject: Welcome aboard!", _game.TextOf("Text_Title"));

        _game.Press("Button_Survey");
        _game.Press("Item1");
        _game.Press("Item3");
        var answer = new MSG_REQUEST_SURVEY_REPLY();
        _game.Server!.Game.Received += (kind, data) => answer = kind == MsgTypes._MSG_REQUEST_SURVEY_REPLY ? MSG_REQUEST_SURVEY_REPLY.Parser.ParseFrom(data) : answer;
        _game.Press("Button_Confirm");
        _game.Until(static () => MailSys.GetInstance().GetMailList()!.MailData.Any(static mail => mail.MailStatus.ReplyFlag));
        Assert.Equal([1u, 3u], answer.Selected);

        _game.Pass(1);
        _game.Press("Button_Survey");
        _game.Until(() => _game.TextOf("Button_Confirm") == "Answered");
    }

    [Fact]
    public void Guild_survey_must_be_complete_and_collects_votes()
    {
        AllowGuilds();
        GuildSys.GetInstance().CreateGuild("Night owls", "OWLS", languageType: 2, warFlagIndex: 0, notice: "");
        _game.Until(static () => GuildSys.GetInstance().hasGuild);
        _game.Pass(21); // until a second player joins
        GuildSys.GetInstance().RequestMemberList();
        _game.Until(static () => GuildSys.GetInstance().GetMemberList()?.Count == 2);

        UIMgr.instance.OpenPanel<GuildMailSendPanel>().InitMailView(GuildSys.GetInstance().GetMemberList()!);
        ConfirmAndExpect("Choose at least one recipient.");
        _game.Press("Button_Add"); // opens the list of recipients, where all members are selected
        _game.Press("Btn_Close2");
        ConfirmAndExpect("Enter a subject.");
        _game.Type("InputTheme", "Friday");
        ConfirmAndExpect("Write a message first.");
        _game.Type("InputContent", "Who comes?");
        _game.Press("Button_Survey");
        ConfirmAndExpect("Write at least one answer.");
        _game.Press("Item0");
        Input.Feed.Text("Me");
        _game.Pass(0.1);

        // The server refuses a subject that is too long. The message is kept for the next attempt.
        FindSubject().Text = new string('x', GlobalInfo.UnionMailTitleLimit + 1);
        ConfirmAndExpect("The mail could not be sent.");
        Assert.False(_game.IsShown("InputTheme"));
        UIMgr.instance.OpenPanel<GuildMailSendPanel>().InitMailView(GuildSys.GetInstance().GetMemberList()!);
        _game.Pass(1);
        Assert.Equal("Who comes?", _game.TextOf("InputContent"));
        _game.Press("Button_Add");
        _game.Press("Btn_Close2");
        FindSubject().Text = "Friday";
        ConfirmAndExpect("Mail sent.");
        Assert.Null(MailSys.GetInstance().UnsentGuildMail);

        OpenMailbox();
        Assert.Equal("Friday", _game.TextOf("Text_Title"));
        var survey = MailSys.GetInstance().GetMailList()!.MailData.First(static mail => mail.IsSurvey == 1);
        Assert.InRange(survey.SurveyExpiryDate - SysMgr.Now, 3 * 3600, 4 * 3600); // four hours, the first choice
        _game.Restart(); // before any member has answered
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        _game.Pass(6);
        MailSys.GetInstance().RequestMail();
        // The mail with the votes becomes unread at each new vote.
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail is { IsSurvey: 1, MailStatus.ReadFlag: false }) == true);
        OpenMailbox();
        _game.Press("Button_Survey");
        _game.Until(() => _game.IsShown("Text_Reply"));
        Assert.Equal("Votes: 1 of 1", _game.TextOf("Text_Reply"));

        static InputField FindSubject() => Scene.Find("InputTheme")!.GetComponent<InputField>()!;

        void ConfirmAndExpect(string message)
        {
            _game.Press("Button_Confirm");
            _game.WaitForMessage(message);
            _game.Pass(3);
        }
    }

    [Fact]
    public void Guild_mail_is_sent_to_the_other_recipients_if_one_has_left()
    {
        AllowGuilds();
        GuildSys.GetInstance().CreateGuild("Night owls", "OWLS", languageType: 2, warFlagIndex: 0, notice: "");
        _game.Until(static () => GuildSys.GetInstance().hasGuild);
        _game.Pass(42); // until two other players have joined
        GuildSys.GetInstance().RequestMemberList();
        _game.Until(static () => GuildSys.GetInstance().GetMemberList()?.Count == 3);
        UIMgr.instance.OpenPanel<GuildMailSendPanel>().InitMailView(GuildSys.GetInstance().GetMemberList()!);
        _game.Press("Button_Add");
        _game.Press("Btn_Close2");
        _game.Type("InputTheme", "Friday");
        _game.Type("InputContent", "Who comes?");
        Finger.Touch(_game, new Vector2(30, 30)); // beside the panel, which stays open
        using (_game.Server!.Game.TakeTurn()) // so that no other thread saves the guild meanwhile
        {
            var guild = _game.Server.Game.Guilds.Of(PlayerSys.OwnId)!;
            _game.Server.Game.Guilds.Leave(guild, guild.Ranks.Keys.Last());
        }
        _game.Until(static () => GuildSys.GetInstance().GetMemberList()!.Count == 2);
        _game.Press("Button_Confirm");
        _game.WaitForMessage("Mail sent.");
    }

    [Fact]
    public void Guild_mail_is_sent_once_although_the_answer_is_late()
    {
        var requestCount = 0;
        _game.Server!.Game.Received += (kind, _) => requestCount += kind == MsgTypes._MSG_REQUEST_SEND_UNION_MAIL ? 1 : 0;
        for (var click = 0; click < 2; click++)
        {
            MailSys.GetInstance().RequestSendGuildMail(new() { Subject = "Friday", Content = "Who comes?" });
        }
        _game.Pass(1);
        Assert.Equal(1, requestCount);
    }

    [Fact]
    public void Late_answer_to_a_guild_mail_does_not_close_the_next_one()
    {
        MailSys.GetInstance().RequestSendGuildMail(new() { Subject = "Friday", Content = "Who comes?" });
        UIMgr.instance.OpenPanel<GuildMailSendPanel>();
        _game.Until(() => _game.IsShown("Text_Msg1"), "the answer");
        _game.Pass(1);
        Assert.True(UIMgr.instance.PanelOpened<GuildMailSendPanel>());
    }

    /// <summary>Lets new players create and join guilds, at no cost.</summary>
    private void AllowGuilds()
    {
        var tables = _game.Server!.Game.Tables;
        var rules = tables.Get<GuildInfo>()._GuildCreateCondition;
        (rules.CreatorLv, rules.MemberLv, rules.CreatorCsot) = (1, 1, 0);
        foreach (var feature in (FunctionInfo[])[tables.Get<AccountInfoList>().FunctionInfoList[(short)Feature.Guild], SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.Guild)!])
        {
            (feature.Level, feature.OpenDungeon) = (1, 0);
        }
    }

    [Fact]
    public void Daily_mail_arrives_while_the_player_is_online()
    {
        _game.Until(() => _game.IsShown("Image_Mail_Flag"));
        OpenMailbox();
        Assert.Equal("Welcome to your island!", _game.TextOf("Text_Title"));
        _game.Press("Button_Close");

        var unread = MailSys.GetInstance().GetUnreadNum();
        _game.Clock.Pass(SysMgr.SecondsADay);
        _game.Until(() => MailSys.GetInstance().GetUnreadNum() > unread);
        OpenMailbox();
        _game.Until(() => _game.TextOf("Text_Title") == "What the robin saw");
    }

    private void OpenMailbox()
    {
        _game.Press("Btn_Mail");
        _game.Until(() => _game.IsShown("GO_Letter"));
    }

    private void Deliver(MAIL_INFO mail) => _game.Server!.Game.Deliver(PlayerSys.GetInstance().GetUserId(), mail);
}
