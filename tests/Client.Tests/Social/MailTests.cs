using MailMsg;
using Vantor.Net.Msg;
using Vantor.Sys;
using Vantor.Sys.Mail;
using Vantor.Sys.Player;
using Vantor.UI.Mail;
using Vantor.UI.Mgr;

namespace Vantor.Tests.Social;

public sealed class MailTests : IDisposable
{
    private const string _rewards = "RewardTip(Clone)";

    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_newcomer_finds_gifts_in_his_mail_and_gets_each_once()
    {
        var gold = PlayerSys.GetInstance().GetResource_Gold();
        _game.Until(() => _game.IsShown("Image_Mail_Flag"));
        OpenMailbox();
        Assert.Equal("Welcome to your island!", _game.TextOf("Text_Title"));

        _game.Press("Button_Del");
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.Equal("Claim the rewards before you delete this mail.", _game.TextOf("Text_Msg1"));

        _game.Press("Button_Receive");
        _game.Until(() => _game.IsShown(_rewards));
        Assert.Equal(gold + 500, PlayerSys.GetInstance().GetResource_Gold());
        Assert.False(_game.IsShown("Button_Receive"));
        _game.Press(Key.Escape);

        _game.Press("Button_OneKeyReceive");
        _game.Until(() => _game.IsShown(_rewards));
        Assert.Equal(gold + 500, PlayerSys.GetInstance().GetResource_Gold());
        _game.Press(Key.Escape);
        _game.Pass(3);

        _game.Press("Button_OneKeyReceive");
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.Equal("There is nothing to claim.", _game.TextOf("Text_Msg1"));

        _game.Press("Button_Del");
        _game.Until(() => _game.TextOf("Text_Title") == "The harbour festival");
        _game.Press("Button_OneKeyDelete");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("GO_NoItem"));
        _game.Press("Button_Close");
        _game.Until(() => !_game.IsShown("GO_NoItem"));
        Assert.False(_game.IsShown("Image_Mail_Flag"));
    }

    [Fact]
    public void The_dot_tells_of_letters_only_and_goes_when_they_are_read()
    {
        OpenMailbox();
        _game.Press("Button_OneKeyReceive");
        _game.Until(() => _game.IsShown(_rewards));
        _game.Press(Key.Escape);
        _game.Press("Button_Close");
        _game.Until(() => !_game.IsShown("Image_Mail_Flag"));

        Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtBattlefield, Name = 682010 });
        Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtUnionInvite, Name = 682010 });
        _game.Until(() => MailSys.GetInstance() is { NewWarMail: 1, GuildInviteUnread: 1 });
        Assert.False(_game.IsShown("Image_Mail_Flag"));

        Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtSystem, NameArgs = { new MAIL_DESC_ARGS { Value = "<b>News</b>" } }, IntDescArgs = { new MAIL_INT_DESC_ARGS { Value = 660015 } }, Desc = 94046 });
        _game.Until(() => _game.IsShown("Image_Mail_Flag"));
        OpenMailbox();
        Assert.Equal("Guild ago", _game.TextOf("Text_Content"));
        Assert.Contains("<", _game.TextOf("Text_Title"));
        _game.Press("Button_Close");
        _game.Until(() => !_game.IsShown("Image_Mail_Flag"));
    }

    [Fact]
    public void A_survey_takes_one_answer_and_shows_its_votes_to_who_has_asked()
    {
        var survey = new MAIL_SURVEY { Options = { "Friday", "Saturday", "Never" }, ReceiversId = { 1001, 1002, 1003 }, Reply = { ["Never"] = 2 } };
        Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtUnion, IsSurvey = 1, SurveyData = survey, SurveyExpiryDate = (long)SysMgr.GetInstance().ServerTime_Second + 60 });
        Deliver(new MAIL_INFO { Type = (int)MAIL_TYPE.MtSystem, IsSurvey = 1, SurveyData = survey });
        OpenMailbox();
        _game.Press("Button_Survey");
        _game.Until(() => _game.IsShown("Text_Reply"));
        Assert.Equal("已投:2/参与:3", _game.TextOf("Text_Reply"));
        _game.Press("Button_Confirm");
        _game.Until(() => !_game.IsShown("Text_Reply"));

        var question = MailSys.GetInstance().GetMailList()!.MailData.First(static mail => mail.Type == (int)MAIL_TYPE.MtUnion);
        UIMgr.instance.OpenPanel<MailContentPanel>().InitGuildMailContent(question);
        _game.Press("Item1");
        _game.Press("Item2");
        var answer = new MSG_REQUEST_SURVEY_REPLY();
        _game.Server!.Game.Received += (kind, data) => answer = kind == MsgTypes._MSG_REQUEST_SURVEY_REPLY ? MSG_REQUEST_SURVEY_REPLY.Parser.ParseFrom(data) : answer;
        _game.Press("Button_Confirm");
        _game.Until(() => MailSys.GetInstance().GetMail(question.Id)!.MailStatus.ReplyFlag);
        Assert.Equal([2u], answer.Selected);
    }

    private void OpenMailbox()
    {
        _game.Press("Btn_Mail");
        _game.Until(() => _game.IsShown("GO_Letter"));
    }

    private void Deliver(MAIL_INFO mail) => _game.Server!.Game.Deliver(PlayerSys.GetInstance().GetUserId(), mail);
}
