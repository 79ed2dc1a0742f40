using MailMsg;
using QuestMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests the mailbox on the local game server.</summary>
public sealed class MailboxTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Full_mailbox_deletes_read_mail_first()
    {
        const int limit = GlobalInfo.SMailLimit;
        _player.DeliverMail(new() { Type = (int)MAIL_TYPE.MtSystem, ItemData = { new ItemMsg.ITEM_INFO { ItemId = 5101, Count = 1 } } });
        for (var mail = 0; mail < limit; mail++)
        {
            _player.DeliverMail(new() { Type = (int)MAIL_TYPE.MtSystem });
        }
        _player.Ask(new MSG_REQUEST_MAIL_OPERATE { Type = MAIL_TYPE.MtSystem, Aciton = MAIL_ACTION.MaBatchRead }, MSG_RESP_MAIL_OPERATE.Parser);
        _player.DeliverMail(new() { Type = (int)MAIL_TYPE.MtSystem });

        _player.RestartAndLogIn();

        // The login deletes the two mails above the limit: the oldest read ones. Mail 1 stays because its item hasn't been claimed.
        Assert.Equal([1, .. Enumerable.Range(4, limit - 1)], LoadMails().Select(static mail => (int)mail.Id));

        // It also stays when the player deletes all read mails.
        _player.Ask(new MSG_REQUEST_MAIL_OPERATE { Type = MAIL_TYPE.MtSystem, Aciton = MAIL_ACTION.MaBatchDel }, MSG_RESP_MAIL_OPERATE.Parser);
        Assert.Equal([1, limit + 2], LoadMails().Select(static mail => (int)mail.Id));
    }

    [Fact]
    public void Player_gets_gifts_that_a_full_mailbox_cannot_hold()
    {
        const uint hourglass = 5101;
        var owned = _player.Items.GetValueOrDefault(hourglass);
        for (var mail = 0; mail < GlobalInfo.SMailLimit + 2; mail++)
        {
            _player.DeliverMail(new() { Type = (int)MAIL_TYPE.MtSystem, ItemData = { new ItemMsg.ITEM_INFO { ItemId = hourglass, Count = 1 } } });
        }

        _player.RestartAndLogIn();
        _player.RestartAndLogIn(); // the first login lists the player's items before it adds those of the surplus mails

        Assert.Equal((GlobalInfo.SMailLimit, owned + 2), (LoadMails().Count, _player.Items[hourglass]));
    }

    [Fact]
    public void Player_gets_gifts_of_expired_mails()
    {
        const uint hourglass = 5101;
        var owned = _player.Items.GetValueOrDefault(hourglass);
        _player.DeliverMail(new() { Type = (int)MAIL_TYPE.MtSystem, ItemData = { new ItemMsg.ITEM_INFO { ItemId = hourglass, Count = 7 } } });

        _player.Clock.Pass(GlobalInfo.MailAutoDelete + 1);
        _player.RestartAndLogIn();
        _player.RestartAndLogIn(); // the first login lists the player's items before it adds those of the expired mails

        Assert.Equal(owned + 7, _player.Items.GetValueOrDefault(hourglass));
    }

    [Fact]
    public void Uncollected_rewards_of_the_first_week_come_by_mail()
    {
        const int titleText = 685113;
        const int firstWeekQuestType = 8;
        const int reachLevelStepType = 13;
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        var done = _player.Tables.Get<QuestInfoList>()._List.Values
            .Where(quest => quest.Type == firstWeekQuestType && quest.StepInfoList[0].SubType == reachLevelStepType).ToList();
        Assert.NotEmpty(done);

        _player.Clock.Pass(7 * 86_400);
        _player.RestartAndLogIn();

        var mail = LoadMails().Single(mail => mail.Name == titleText);
        var received = mail.ItemData.Select(static item => ((int)item.ItemId, (int)item.Count)).Concat(mail.ResourceData.Select(static part => (-part.ResourceType, (int)part.Count)));
        // The mail also brings the gifts that new players can claim some time after registration.
        var timeGifts = _player.Tables.Get<ActivityInfo>().OnlineRewardInfoList.SelectMany(static gift => gift.RewardList);
        var expected = done.SelectMany(static quest => quest.Reward).Concat(timeGifts).GroupBy(static part => part.ItemId, static part => part.Num);
        Assert.Equal(expected.Select(static kind => (kind.Key, kind.Sum())).Order(), received.Order());
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_7DAYS(), MSG_RESP_7DAYS.Parser).Activity7DaysId); // 0: the event is over
        Assert.Single(LoadMails(), mail => mail.Name == titleText); // the request for the event hasn't sent the mail again
    }

    [Theory]
    [InlineData(60, 1)]
    [InlineData(0, 0)]
    public void Simulated_players_answer_a_survey_until_it_ends(int secondsLeft, int expectedVotes)
    {
        const int votesText = 682019; // the text of the mail in which a survey's sender sees the votes
        const long sender = 7;
        const long simulatedPlayer = 1004;
        _player.DeliverMail(new()
        {
            Type = (int)MAIL_TYPE.MtSystem,
            Desc = votesText,
            FromUserId = sender,
            SurveyExpiryDate = _player.Server.Clock.Seconds + secondsLeft,
            SurveyData = new MAIL_SURVEY { Options = { "Yes" }, ReceiversId = { simulatedPlayer } },
        });
        _player.RestartAndLogIn();
        _player.Clock.Pass(6); // simulated players answer after five seconds
        Assert.Equal(expectedVotes, LoadMails().Single(static mail => mail.Desc == votesText).SurveyData.Reply.Values.Sum());
    }

    private IList<MAIL_INFO> LoadMails() => _player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData;
}
