using AccountMsg;
using ActivityMsg;
using ArenaMsg;
using BuildingMsg;
using ChatMsg;
using DuplicateMsg;
using FriendMsg;
using GmMsg;
using GuildMsg;
using HeroMsg;
using ItemMsg;
using MailMsg;
using MapMsg;
using OperatingActivitiesMsg;
using QuestMsg;
using TreasureMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>
/// Checks that the local servers recover after the clock of their machine was wrong and has been corrected. They trust a clock that moves ahead by up
/// to a week. After a longer jump, or a jump back, they trust the clock when it has kept the new time for 12 hours. Until then, they delete nothing for
/// good.
/// </summary>
public sealed class WrongClockTests : IDisposable
{
    private const int _aDay = 86_400;

    /// <summary>Seconds for which the machine's clock must keep a new time until the servers trust it.</summary>
    private const int _secondsUntilTrusted = _aDay / 2;

    // Title of a mail, and the id of the weekly check-in, by which the tests find them again.
    private const int _mailName = 1;
    private const uint _eventId = 1;

    /// <summary>Id of the daily card in the mall.</summary>
    private const int _dailyCard = 37;

    /// <summary>An item that hires one more builder for a week.</summary>
    private const int _contract = 5112;

    private Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Clock_set_back_during_play_delays_nothing()
    {
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        _player.Ask(new MSG_REQUEST_FRIEND_LIST_OPERATE { UserId = 1001, Operate = FRIEND_OPERATE.FoAdd }, MSG_RESP_FRIEND_LIST_OPERATE.Parser);
        _player.Clock.SetBack(3600);
        // The simulated player accepts after some seconds.
        Assert.Equal(1001u, _player.ReceiveAfter(5, MSG_NOTICE_ADD_FRIEND.Parser).FriendData[0].UserId);
    }

    [Fact]
    public void Daily_resets_are_right_after_a_clock_correction()
    {
        const int ahead = 40 * _aDay;
        var (quests, orders, expedition) = (_player.Hear(MSG_RESP_QUEST.Parser), _player.Hear(MSG_RESP_REWARD_ORDER_INFO.Parser), _player.Hear(MSG_RESP_KING_EXPEDITION_INFO.Parser));
        _player.Clock.SetAhead(ahead);
        _player.RestartAndLogIn();
        Assert.Equal(0, CheckIn(1));
        _player.Clock.SetBack(ahead);
        _player.RestartAndLogIn();

        var tomorrow = ((_player.Clock.Seconds / _aDay) + 1) * _aDay;
        Assert.Equal(
            (tomorrow, tomorrow, tomorrow),
            ((long)quests[^1].DailyQuestResetTime, orders[^1].Data.DailyRefreshTime, (long)expedition[^1].Data.QuickHangResetTime));
        Assert.Equal(0, CheckIn(2)); // the first check-in was on another date, so one more is possible today
        Assert.NotEqual(0, CheckIn(3));
    }

    [Fact]
    public void Waiting_times_are_right_after_a_clock_correction()
    {
        const int ahead = 40 * _aDay;
        const int waitAfterLeavingGuild = _aDay / 2;
        _player.Clock.SetAhead(ahead);
        _player.Clock.Pass(1); // a new day begins on the world map
        Assert.Equal((0, 0), (CreateGuild("Mine"), WatchAdvert()));
        _player.Ask(new MSG_REQUEST_EXIT_GUILD(), MSG_RESP_EXIT_GUILD.Parser);
        _player.LogInAs(8); // another player, who founds a guild while the clock is wrong
        Assert.Equal(0, CreateGuild("Other"));
        _player.Clock.SetBack(ahead);
        _player.RestartAndLogIn();
        // The next siege on the world map and the guild's earnings don't wait for the wrong date.
        var money = GetGuildMoney();
        _player.ReceiveAfter(3600, MSG_PUSH_MAP_MONSTER_SIEGE_LORD_APPEAR.Parser);
        Assert.InRange(GetGuildMoney(), money + 1, int.MaxValue);
        _player.LogInAs(7); // the first player again

        _player.Clock.Pass(waitAfterLeavingGuild); // midnight, when adverts become available again, is earlier
        Assert.Equal((0, 0), (CreateGuild("Again"), WatchAdvert()));

        int CreateGuild(string name)
        {
            _player.Give(ResourceType.RT_AccountExp, 1_000_000);
            _player.Give(ResourceType.RT_Gem, 1000);
            return _player.Ask(new MSG_REQUEST_CREATE_GUILD { Name = name, ShortName = name[..4].ToUpperInvariant(), LanguageType = 2 }, MSG_RESP_CREATE_GUILD.Parser).RetCode;
        }

        int GetGuildMoney() => _player.Ask(new MSG_REQUEST_GET_GUILD_INFO(), MSG_RESP_GET_GUILD_INFO.Parser).Info.Money;

        int WatchAdvert() => _player.Ask(new MSG_REQUEST_AD_WELFARE { AdType = EM_AD_TYPE.EArenaPointProtect }, MSG_RESP_AD_WELFARE.Parser).RetCode;
    }

    [Fact]
    public void Funds_guests_and_legends_expire_in_time_after_a_correction()
    {
        const int ahead = 5 * _aDay;
        const int fund = 1;
        const int guest = 1;
        const int visitSeconds = 300;
        var (funds, heroes) = (_player.Hear(MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO.Parser), _player.Hear(MSG_DBSERVER_HEROINFO.Parser));
        var legends = _player.Hear(MSG_DBSERVER_ACTIVITY_DIAMOND_LEGEND_INFO.Parser);
        // In the legends event, a hero offers to join for gems. It begins on the player's eighth day: three days pass here, five by the wrong clock.
        _player.Clock.Pass(3 * _aDay);
        _player.Give(ResourceType.RT_Gem, 1000);
        _player.Ask(new MSG_REQUEST_GM_CMD { Cmd = "stage 100205" }, MSG_RESP_GM_CMD.Parser);
        _player.Clock.SetAhead(ahead);
        _player.RestartAndLogIn();
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_ACTIVITY_BUY_ISLAND_FUND { ListId = fund }, MSG_RESP_ACTIVITY_BUY_ISLAND_FUND.Parser).RetCode);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_ACTIVITY_GET_LIMIT_TIME { Id = guest }, MSG_RESP_ACTIVITY_GET_LIMIT_TIME.Parser).RetCode);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_VISIT { ChooseRace = 1 }, MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT.Parser).RetCode);
        _player.Clock.Pass(visitSeconds);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT(), MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT.Parser).RetCode);
        _player.Clock.SetBack(ahead);
        _player.RestartAndLogIn();
        _player.Clock.Pass(_secondsUntilTrusted);
        _player.RestartAndLogIn();

        var now = _player.Clock.Seconds;
        Assert.InRange(Assert.Single(funds[^1].IslandFundDatas).BuyTime, 0, now);
        Assert.InRange(Assert.Single(heroes[^1].Data, static hero => hero.IsLimitHero).ExpireAt, now, now + (3 * _aDay));
        Assert.InRange(legends[^1].DiamondLegendData.VisitExchangeTime, now, now + _aDay);
    }

    /// <param name="isTrusted">Whether the wrong time lasts long enough for the servers to trust it.</param>
    [Theory]
    [InlineData(5)]
    [InlineData(365)]
    [InlineData(365, true)]
    public void Extension_bought_at_a_wrong_date_lasts_its_full_time(int days, bool isTrusted = false)
    {
        const int autumnSky = 5701;
        const int muteSeconds = 3600;
        const int worldChannel = 2;
        var roles = _player.Hear(MSG_DBSERVER_ROLEINFO.Parser);
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        _player.Give(_contract, 2);
        _player.Give(autumnSky, 2);
        var twoWeeks = _player.Clock.Seconds + (14 * _aDay); // two contracts and two purchases of a skin, each for a week
        Buy();
        _player.Clock.SetAhead(days * _aDay);
        _player.RestartAndLogIn();
        Buy();
        _player.Ask(new MSG_REQUEST_GM_CMD { Cmd = $"mute {muteSeconds}" }, MSG_RESP_GM_CMD.Parser);
        _player.Clock.Pass(isTrusted ? _aDay : 0);
        _player.RestartAndLogIn();
        _player.Clock.SetBack(days * _aDay);
        _player.RestartAndLogIn();
        _player.Clock.Pass(_secondsUntilTrusted);
        _player.RestartAndLogIn();

        Assert.Equal((twoWeeks, twoWeeks), (roles[^1].BuildQueueExperTime, Assert.Single(roles[^1].SkinInfo).ExpireTime));
        _player.Clock.Pass(muteSeconds);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_TALK { ChannelType = worldChannel, TalkContent = "Hello" }, MSG_RESP_TALK.Parser).RetCode);

        void Buy()
        {
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_USE_ITEM { ItemId = _contract, Count = 1 }, MSG_RESP_USE_ITEM.Parser).RetCode);
            // The skin costs an autumn sky.
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_ACTIVE_ISLAND_SKIN { IslandId = 3, ListId = 1 }, MSG_RESP_ACTIVE_ISLAND_SKIN.Parser).RetCode);
        }
    }

    [Fact]
    public void Extensions_bought_at_two_wrong_dates_add_up()
    {
        var roles = _player.Hear(MSG_DBSERVER_ROLEINFO.Parser);
        _player.Give(_contract, 2);
        foreach (var days in (int[])[40, 300])
        {
            _player.Clock.SetAhead(days * _aDay);
            _player.RestartAndLogIn();
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_USE_ITEM { ItemId = _contract, Count = 1 }, MSG_RESP_USE_ITEM.Parser).RetCode);
        }
        _player.Clock.SetBack(340 * _aDay);
        _player.RestartAndLogIn();
        Assert.Equal(_player.Clock.Seconds + (14 * _aDay), roles[^1].BuildQueueExperTime);
    }

    [Fact]
    public void Offers_and_treasures_expire_in_time_after_a_correction()
    {
        const int gold = 1;
        const int digSeconds = 3600;
        var offers = _player.Hear(MSG_DBSERVER_ACTIVITY_GIFT_INFO.Parser);
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        _player.Clock.SetAhead(365 * _aDay);
        _player.RestartAndLogIn();
        _player.Ask(new MSG_REQUEST_ACTIVITY_TRIGGER_GIFT { TriggerType = EM_GIFT_TRIGGER_TYPE.EGttResource, TriggerParam = gold }, MSG_RESP_ACTIVITY_TRIGGER_GIFT.Parser);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_TREASURE_USE { Type = TREASURE_TYPE.TtPersonal }, MSG_RESP_TREASURE_USE.Parser).RetCode);
        _player.Clock.SetBack(365 * _aDay);
        _player.RestartAndLogIn();

        Assert.Equal(_player.Clock.Seconds, Assert.Single(offers[^1].GiftDatas, static gift => gift.GiftType == ACTIVITY_TYPE.AtTrigerGift).TriggerTime);
        Assert.Equal(_player.Clock.Seconds + digSeconds, (long)Assert.Single(_player.Ask(new MSG_REQUEST_TREASURE_REFRESH(), MSG_NOTICE_TREASURE.Parser).Data.Values).DisappearAt);
    }

    [Fact]
    public void Daily_card_ended_by_a_wrong_date_continues_after_correction()
    {
        const int aDaysGems = 40;
        var cards = _player.Hear(MSG_DBSERVER_DAILY_CYCLE_CARD_INFO.Parser);
        var bought = _player.Clock.Seconds;
        var before = Gems();
        Buy();
        _player.Clock.SetAhead(365 * _aDay);
        _player.RestartAndLogIn();
        Assert.Empty(cards[^1].CardDatas);
        Buy();
        _player.RestartAndLogIn();
        Assert.Equal(before + (2 * aDaysGems), Gems());
        _player.Clock.SetBack(365 * _aDay);
        _player.RestartAndLogIn();
        _player.RestartAndLogIn(); // the previous login sent the resources before the gems were added
        // Each card paid its first day at once. Now the first card is still running, so the second one has also paid its other six days.
        Assert.Equal((bought, before + (8 * aDaysGems)), (Assert.Single(cards[^1].CardDatas).BuyTime, Gems()));

        void Buy() => _player.Buy(_player.Tables.Get<MallInfoList>()._Mall_DailyCycleCardInfoList[_dailyCard].pc_id);

        long Gems() => _player.Resources[(int)ResourceType.RT_Gem];
    }

    /// <summary>The clock is wrong because of a mistyped date, or years behind because of an empty battery.</summary>
    /// <param name="steps">Days by which the date changes, one after another, before it is corrected.</param>
    [Theory]
    [InlineData(false, 40)]
    [InlineData(false, -7000)]
    [InlineData(true, 40)]
    [InlineData(false, 40, 300)]
    [InlineData(false, -7000, 7365)]
    public void Nothing_is_lost_after_a_wrong_date_is_corrected(bool isPlaying, params int[] steps)
    {
        var before = PlayForDays();
        foreach (var days in steps)
        {
            _player.Clock.SetAhead(days * _aDay);
            if (!isPlaying)
            {
                _player.RestartAndLogIn();
            }
            _player.Clock.Pass(300); // the servers save the state of their clock every 5 minutes
            ReadState();
        }
        _player.Clock.SetBack(steps.Sum() * _aDay);
        _player.RestartAndLogIn();
        Assert.Equal(before, ReadState());
    }

    [Theory]
    [InlineData(5)]
    [InlineData(7)]
    [InlineData(365)]
    public void Season_ended_by_a_wrong_date_continues_and_pays_only_once(int days)
    {
        var expected = PlaySeasons(0);
        _player.Dispose();
        _player = new Player();
        Assert.Equal(expected, PlaySeasons(days));
    }

    [Fact]
    public void Guilds_do_not_develop_by_a_wrong_date()
    {
        PlayForDays();
        var before = ReadGuilds();
        _player.Clock.SetAhead(365 * _aDay);
        _player.RestartAndLogIn();
        _player.Clock.Pass(600);
        _player.Clock.SetBack(365 * _aDay);
        _player.RestartAndLogIn();
        Assert.Equal(before, ReadGuilds());

        string ReadGuilds() => string.Join(' ', _player.Ask(new MSG_REQUEST_GET_GUILD_LIST(), MSG_RESP_GET_GUILD_LIST.Parser).GuildList.OrderBy(static guild => guild.Id).Select(static guild => guild.Level));
    }

    [Fact]
    public void Mail_and_first_week_expire_a_day_after_an_absence()
    {
        var before = PlayForDays();
        _player.Clock.SetAhead(40 * _aDay); // as if the machine was off for so long
        _player.RestartAndLogIn();
        // Mail and the first week would be deleted for good, so they stay until the servers trust the clock.
        Assert.Equal(before with { Pass = 0, Raids = 0, Cards = 0, Events = 0 }, ReadState());
        Assert.Equal(((_player.Clock.Seconds / _aDay) + 1) * _aDay, (long)_player.Hear(MSG_RESP_QUEST.Parser)[^1].DailyQuestResetTime);

        _player.Clock.Pass(_aDay);
        _player.RestartAndLogIn();
        Assert.Equal(new State(Pass: 0, Raids: 0, Cards: 0, Events: 0, HasMail: false, HasFirstWeek: false), ReadState());
    }

    /// <summary>Plays until all seasons have ended, and returns what the player has got by mail.</summary>
    /// <param name="daysAhead">Days by which the date was wrong for a while.</param>
    private string PlaySeasons(int daysAhead)
    {
        PlayForDays();
        _player.Ask(new MSG_REQUEST_GM_CMD { Cmd = "points 0 300" }, MSG_RESP_GM_CMD.Parser); // in showdowns
        _player.Ask(new MSG_REQUEST_GM_CMD { Cmd = "points 1 3700" }, MSG_RESP_GM_CMD.Parser); // in the Peak Arena
        _player.Clock.SetAhead(daysAhead * _aDay);
        _player.RestartAndLogIn();
        _player.Clock.SetBack(daysAhead * _aDay);
        _player.RestartAndLogIn();
        _player.Clock.Pass(_secondsUntilTrusted);
        _player.RestartAndLogIn();
        var state = ReadState();
        _player.Clock.Pass(8 * _aDay);
        _player.RestartAndLogIn();
        _player.Clock.Pass(8 * _aDay); // the weekly ranking's reward comes by mail if it isn't claimed for a week
        _player.RestartAndLogIn();
        var mails = _player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData;
        var rewards = mails.SelectMany(static mail => mail.ItemData.Select(item => (mail.Name, Id: (long)item.ItemId, Count: (long)item.Count)))
            .Concat(mails.SelectMany(static mail => mail.ResourceData.Select(resource => (mail.Name, Id: -(long)resource.ResourceType, resource.Count))))
            .GroupBy(static reward => (reward.Name, reward.Id), static reward => reward.Count);
        return string.Join('\n', rewards.Select(static reward => $"{reward.Key} {reward.Sum()}").Order().Prepend($"{state.Pass} {state.Raids} {state.Events}"));
    }

    /// <summary>Plays for five days, so that the player has something of everything that expires.</summary>
    private State PlayForDays()
    {
        // From now on, these messages are recorded. ReadState and a test need the last ones.
        _player.Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser);
        _player.Hear(MSG_DBSERVER_DAILY_CYCLE_CARD_INFO.Parser);
        _player.Hear(MSG_RESP_QUEST.Parser);
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        _player.Clock.Pass(5 * _aDay);
        _player.Ask(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = 2 }, MSG_RESP_BUILD_RESOURCE_GET.Parser);
        _player.Ask(new MSG_REQUEST_GM_CMD { Cmd = "points 2 300" }, MSG_RESP_GM_CMD.Parser); // in raids
        var free = _player.Tables.Get<ActivityInfo>().DailyCycleCardList.Find(static day => day.MallId == _dailyCard)!.FirstMallId;
        _player.Ask(new MSG_REQUEST_ACTIVITY_BUY_DAILY_CYCLE_CARD { MallId = free }, MSG_RESP_ACTIVITY_BUY_DAILY_CYCLE_CARD.Parser);
        _player.Ask(new MSG_REQUEST_OA_CHECKIN_OPERATION { Id = _eventId, Index = 5 }, MSG_RESP_OA_CHECKIN_OPERATION.Parser);
        _player.DeliverMail(new() { Type = (int)MAIL_TYPE.MtSystem, Name = _mailName, ItemData = { new ITEM_INFO { ItemId = 5101, Count = 1 } } });
        _player.RestartAndLogIn();
        var state = ReadState();
        Assert.Equal(new State(Pass: 5, Raids: 300, Cards: 1, Events: 1, HasMail: true, HasFirstWeek: true), state);
        return state;
    }

    private State ReadState() => new(
        (int)_player.Ask(new MSG_REQUEST_GET_REWARD_TOKEN(), MSG_RESP_GET_REWARD_TOKEN.Parser).Info.CurValue,
        _player.Hear(MSG_DBSERVER_ARENA_PLUNDER_INFO.Parser)[^1].SeasonPoint,
        _player.Hear(MSG_DBSERVER_DAILY_CYCLE_CARD_INFO.Parser)[^1].CardDatas.Count,
        _player.Ask(new MSG_REQUEST_OPERATING_ACTIVITIES_LOAD(), MSG_RESP_OPERATING_ACTIVITIES_LOAD.Parser).ActivitiesStatus[_eventId].CheckIn.Days.Count(static day => day.Status == OAD_STATUS.OadGot),
        _player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData.Any(static mail => mail.Name == _mailName),
        _player.Ask(new MSG_REQUEST_7DAYS(), MSG_RESP_7DAYS.Parser).Activity7DaysId != 0);

    private int CheckIn(int day) => _player.Ask(new MSG_REQUEST_ACTIVITY_GET_REWARDS { Type = ACTIVITY_TYPE.AtCheckin7Days, Id = day }, MSG_RESP_ACTIVITY_GET_REWARDS.Parser).RetCode;

    /// <summary>What the player has of everything that expires.</summary>
    /// <param name="Pass">Points of the pass.</param>
    /// <param name="Raids">Points of the raid season.</param>
    /// <param name="Cards">Number of daily cards.</param>
    /// <param name="Events">Number of days checked in at the weekly event.</param>
    /// <param name="HasFirstWeek">Whether the player still has the quests for newcomers, which end after the first week.</param>
    private sealed record State(int Pass, int Raids, int Cards, int Events, bool HasMail, bool HasFirstWeek);
}
