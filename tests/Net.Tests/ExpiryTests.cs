using AccountMsg;
using ActivityMsg;
using ArenaMsg;
using BuildingMsg;
using GuildMsg;
using ItemMsg;
using MailMsg;
using OperatingActivitiesMsg;
using QuestMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>
/// Tests what expires on the local servers, such as seasons and mail, when the clock of their device was wrong for a while. After a long jump, the servers
/// trust the clock when it has kept the new time for 12 hours. Until then, they delete nothing.
/// </summary>
public sealed class ExpiryTests : IDisposable
{
    private const int _secondsADay = 86_400;

    private Player _player = new();

    public void Dispose() => _player.Dispose();

    /// <summary>The clock is wrong because of a mistyped date, or years behind because of an empty battery.</summary>
    /// <param name="areServersRunning">Whether the servers are running while the date changes. Otherwise they start after the change.</param>
    /// <param name="dateChanges">Days by which each change moves the date, before the date is corrected.</param>
    [Theory]
    [InlineData(false, 40)]
    [InlineData(false, -7000)]
    [InlineData(true, 40)]
    [InlineData(false, 40, 300)]
    [InlineData(false, -7000, 7365)]
    public void Nothing_is_lost_after_a_wrong_date_is_corrected(bool areServersRunning, params int[] dateChanges)
    {
        var before = PlayForDays();
        foreach (var days in dateChanges)
        {
            _player.Clock.SetAhead(days * _secondsADay);
            if (!areServersRunning)
            {
                _player.RestartAndLogIn();
            }
            _player.Clock.Pass(300); // the servers save the state of their clock every 5 minutes
            ReadState(); // makes the servers check what has expired
        }
        _player.Clock.SetBack(dateChanges.Sum() * _secondsADay);
        _player.RestartAndLogIn();
        Assert.Equal(before, ReadState());
    }

    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    [InlineData(365)]
    public void Season_ended_by_a_wrong_date_continues_and_pays_only_once(int daysAhead)
    {
        var expected = PlaySeasons(daysAhead: 0); // with a clock that is always right
        _player.Dispose();
        _player = new Player();
        Assert.Equal(expected, PlaySeasons(daysAhead));
    }

    [Fact]
    public void Guilds_do_not_develop_by_a_wrong_date()
    {
        PlayForDays();
        var before = ReadGuildLevels();
        _player.PlayAtWrongDate(365, () => _player.Clock.Pass(600));
        Assert.Equal(before, ReadGuildLevels());

        string ReadGuildLevels() => string.Join(' ', _player.Ask(new MSG_REQUEST_GET_GUILD_LIST(), MSG_RESP_GET_GUILD_LIST.Parser).GuildList.OrderBy(static guild => guild.Id).Select(static guild => guild.Level));
    }

    /// <summary>The device was off for 40 days. To the servers, this looks like a wrong clock at first.</summary>
    [Fact]
    public void Mail_and_first_week_quests_expire_a_day_after_a_long_absence()
    {
        var before = PlayForDays();
        _player.Clock.SetAhead(40 * _secondsADay);
        _player.RestartAndLogIn();
        // Mail and the first week's quests would be deleted for good, so they stay until the servers trust the clock.
        Assert.Equal(before with { PassPoints = 0, RaidPoints = 0, DailyCards = 0, CheckIns = 0 }, ReadState());
        var tomorrow = ((_player.Clock.Seconds / _secondsADay) + 1) * _secondsADay;
        Assert.Equal(tomorrow, (long)_player.Hear(MSG_RESP_QUEST.Parser)[^1].DailyQuestResetTime);

        _player.Clock.Pass(_secondsADay);
        _player.RestartAndLogIn();
        Assert.Equal(new State(PassPoints: 0, RaidPoints: 0, DailyCards: 0, CheckIns: 0, HasMail: false, HasFirstWeekQuests: false), ReadState());
    }

    /// <summary>Plays until all seasons have ended. Returns what the player had after the date was corrected, and everything that has come by mail.</summary>
    /// <param name="daysAhead">Days by which the date was wrong for a while.</param>
    private string PlaySeasons(int daysAhead)
    {
        PlayForDays();
        _player.SendCommand("points 0 300"); // sets the points in showdowns to 300
        _player.SendCommand("points 1 3700"); // sets the points in the Peak Arena to 3700
        _player.PlayAtWrongDate(daysAhead);
        _player.WaitUntilClockIsTrusted();
        var state = ReadState();
        _player.Clock.Pass(8 * _secondsADay);
        _player.RestartAndLogIn();
        _player.Clock.Pass(8 * _secondsADay); // the weekly ranking's reward comes by mail if it isn't claimed for a week
        _player.RestartAndLogIn();
        var mails = _player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData;
        var rewards = mails.SelectMany(static mail => mail.ItemData.Select(item => (mail.Name, Id: (long)item.ItemId, Count: (long)item.Count)))
            .Concat(mails.SelectMany(static mail => mail.ResourceData.Select(resource => (mail.Name, Id: -(long)resource.ResourceType, resource.Count))))
            .GroupBy(static reward => (reward.Name, reward.Id), static reward => reward.Count);
        return string.Join('\n', rewards.Select(static reward => $"{reward.Key} {reward.Sum()}").Order().Prepend($"{state.PassPoints} {state.RaidPoints} {state.CheckIns}"));
    }

    /// <summary>Plays for five days, so that the player has something of everything in <see cref="State"/>.</summary>
    private State PlayForDays()
    {
        // Begins to collect these messages, so that the last message of each type can be read later.
        _player.Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser);
        _player.Hear(MSG_DBSERVER_DAILY_CYCLE_CARD_INFO.Parser);
        _player.Hear(MSG_RESP_QUEST.Parser);
        _player.Give(ResourceType.RT_AccountExp, 100_000); // enough for the level at which the pass opens
        _player.Clock.Pass(5 * _secondsADay);
        _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = 2 }, MSG_RESP_BUILD_RESOURCE_GET.Parser); // brings points of the pass
        _player.SendCommand("points 2 300"); // sets the points in raids to 300
        const int weeklyCard = 37; // id in the mall; the card brings a reward each day
        var freeCard = _player.Tables.Get<ActivityInfo>().DailyCycleCardList.Find(static row => row.MallId == weeklyCard)!.FirstMallId; // a player's first weekly card is free
        _player.Ask(new MSG_REQUEST_ACTIVITY_BUY_DAILY_CYCLE_CARD { MallId = freeCard }, MSG_RESP_ACTIVITY_BUY_DAILY_CYCLE_CARD.Parser);
        _player.Ask(new MSG_REQUEST_OA_CHECKIN_OPERATION { Id = State.CheckInEvent, Index = 5 }, MSG_RESP_OA_CHECKIN_OPERATION.Parser);
        _player.DeliverMail(new() { Type = (int)MAIL_TYPE.MtSystem, Name = State.MailTitle, ItemData = { new ITEM_INFO { ItemId = 5101, Count = 1 } } });
        _player.RestartAndLogIn();
        var state = ReadState();
        Assert.Equal(new State(PassPoints: 5, RaidPoints: 300, DailyCards: 1, CheckIns: 1, HasMail: true, HasFirstWeekQuests: true), state);
        return state;
    }

    private State ReadState() => new(
        PassPoints: (int)_player.Ask(new MSG_REQUEST_GET_REWARD_TOKEN(), MSG_RESP_GET_REWARD_TOKEN.Parser).Info.CurValue,
        RaidPoints: _player.Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser)[^1].SeasonPoint,
        DailyCards: _player.Hear(MSG_DBSERVER_DAILY_CYCLE_CARD_INFO.Parser)[^1].CardDatas.Count,
        CheckIns: _player.Ask(new MSG_REQUEST_OPERATING_ACTIVITIES_LOAD(), MSG_RESP_OPERATING_ACTIVITIES_LOAD.Parser).ActivitiesStatus[State.CheckInEvent].CheckIn.Days.Count(static day => day.Status == OAD_STATUS.OadGot),
        HasMail: _player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData.Any(static mail => mail.Name == State.MailTitle),
        HasFirstWeekQuests: _player.Ask(new MSG_REQUEST_7DAYS(), MSG_RESP_7DAYS.Parser).Activity7DaysId != 0);

    /// <summary>What the player has of everything that expires.</summary>
    /// <param name="DailyCards">Number of weekly and monthly cards, which bring a reward each day.</param>
    /// <param name="CheckIns">Number of days on which the player has checked in at the publisher's event.</param>
    /// <param name="HasMail">Whether the mail with the title <see cref="MailTitle"/> is still there.</param>
    /// <param name="HasFirstWeekQuests">Whether the player still has the quests for newcomers, which end after the first week.</param>
    private sealed record State(int PassPoints, int RaidPoints, int DailyCards, int CheckIns, bool HasMail, bool HasFirstWeekQuests)
    {
        public const int MailTitle = 1;

        /// <summary>Id of the publisher's event in which players check in.</summary>
        public const uint CheckInEvent = 1;
    }
}
