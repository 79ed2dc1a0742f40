using AccountMsg;
using ActivityMsg;
using ArenaMsg;
using ChatMsg;
using DuplicateMsg;
using FriendMsg;
using GuildMsg;
using HeroMsg;
using ItemMsg;
using MailMsg;
using MapMsg;
using QuestMsg;
using TreasureMsg;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>
/// Checks that the local servers recover after the clock of their device was wrong and has been corrected. The servers trust a clock that moves ahead by
/// up to a week. After a longer jump, or a jump back, they trust the clock when it has kept the new time for 12 hours.
/// </summary>
/// <remarks>In a list from Player.Hear, <c>[^1]</c> is what the server has sent last.</remarks>
public sealed class WrongClockTests : IDisposable
{
    private const int _secondsADay = 86_400;

    /// <summary>An item that hires one more builder for a week. Each further contract adds a week.</summary>
    private const int _contract = 5112;

    private readonly Player _player = new();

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
    public void Daily_resets_are_at_the_next_midnight_after_a_correction()
    {
        var (quests, orders, expedition) = (_player.Hear(MSG_RESP_QUEST.Parser), _player.Hear(MSG_RESP_REWARD_ORDER_INFO.Parser), _player.Hear(MSG_RESP_KING_EXPEDITION_INFO.Parser));
        _player.PlayAtWrongDate(daysAhead: 40);
        var tomorrow = FindNextMidnight();
        Assert.Equal(tomorrow, (long)quests[^1].DailyQuestResetTime);
        Assert.Equal(tomorrow, orders[^1].Data.DailyRefreshTime);
        Assert.Equal(tomorrow, (long)expedition[^1].Data.QuickHangResetTime);
    }

    /// <summary>New players get a reward for each of their first seven days, one a day.</summary>
    [Fact]
    public void Player_checks_in_once_a_day_after_a_correction()
    {
        _player.PlayAtWrongDate(daysAhead: 40, () => Assert.Equal(0, CheckIn(1)));
        Assert.Equal(0, CheckIn(2)); // possible today, because the first check-in was at the wrong date
        Assert.NotEqual(0, CheckIn(3));
        _player.Clock.Pass(_secondsADay);
        Assert.Equal(0, CheckIn(3));

        int CheckIn(int day) => _player.Ask(new MSG_REQUEST_ACTIVITY_GET_REWARDS { Type = ACTIVITY_TYPE.AtCheckin7Days, Id = day }, MSG_RESP_ACTIVITY_GET_REWARDS.Parser).RetCode;
    }

    /// <summary>Players who leave a guild must wait for half a day before they can found another. Adverts can be watched again from midnight on.</summary>
    [Fact]
    public void Waiting_times_are_right_after_a_correction()
    {
        const int ahead = 40 * _secondsADay;
        _player.Clock.SetAhead(ahead);
        _player.Clock.Pass(1); // the servers go on at the wrong date, without a restart
        Assert.Equal((0, 0), (CreateGuild("Mine"), WatchAdvert()));
        _player.Ask(new MSG_REQUEST_EXIT_GUILD(), MSG_RESP_EXIT_GUILD.Parser);
        _player.Clock.SetBack(ahead);
        _player.RestartAndLogIn();

        _player.Clock.Pass(_secondsADay / 2); // until midnight, because the test began at noon
        Assert.Equal((0, 0), (CreateGuild("Again"), WatchAdvert()));

        int WatchAdvert() => _player.Ask(new MSG_REQUEST_AD_WELFARE { AdType = EM_AD_TYPE.EArenaPointProtect }, MSG_RESP_AD_WELFARE.Parser).RetCode;
    }

    /// <summary>A guild earns money all the time. At least one lord, a strong monster on the world map, appears every hour.</summary>
    [Fact]
    public void Lords_appear_and_guilds_earn_money_after_a_correction()
    {
        const int ahead = 40 * _secondsADay;
        _player.Clock.SetAhead(ahead);
        _player.Clock.Pass(1); // the world map continues at the wrong date
        Assert.Equal(0, CreateGuild("Mine"));
        _player.Clock.SetBack(ahead);
        _player.RestartAndLogIn();

        var money = GetGuildMoney();
        _player.ReceiveAfter(3600, MSG_PUSH_MAP_MONSTER_SIEGE_LORD_APPEAR.Parser);
        Assert.InRange(GetGuildMoney(), money + 1, int.MaxValue);

        int GetGuildMoney() => _player.Ask(new MSG_REQUEST_GET_GUILD_INFO(), MSG_RESP_GET_GUILD_INFO.Parser).Info.Money;
    }

    /// <summary>Players buy a fund for gems. It pays back gems every day for some time.</summary>
    [Fact]
    public void Fund_bought_at_a_wrong_date_is_not_from_the_future()
    {
        const int fund = 1;
        var funds = _player.Hear(MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO.Parser);
        _player.Give(ResourceType.RT_Gem, 1000);
        _player.PlayAtWrongDate(daysAhead: 5, () => Assert.Equal(0, _player.Ask(new MSG_REQUEST_ACTIVITY_BUY_ISLAND_FUND { ListId = fund }, MSG_RESP_ACTIVITY_BUY_ISLAND_FUND.Parser).RetCode));
        _player.WaitUntilClockIsTrusted();
        Assert.InRange(Assert.Single(funds[^1].IslandFundDatas).BuyTime, 0, _player.Clock.Seconds);
    }

    [Fact]
    public void Guest_hero_invited_at_a_wrong_date_leaves_in_time()
    {
        const int guest = 1;
        const int visit = 3 * _secondsADay;
        var heroes = _player.Hear(MSG_DBSERVER_HEROINFO.Parser);
        _player.SendCommand("stage 100205"); // guest heroes can be invited from stage 100201 on
        _player.PlayAtWrongDate(daysAhead: 5, () => Assert.Equal(0, _player.Ask(new MSG_REQUEST_ACTIVITY_GET_LIMIT_TIME { Id = guest }, MSG_RESP_ACTIVITY_GET_LIMIT_TIME.Parser).RetCode));
        _player.WaitUntilClockIsTrusted();
        var now = _player.Clock.Seconds;
        Assert.InRange(Assert.Single(heroes[^1].Data, static hero => hero.IsLimitHero).ExpireAt, now, now + visit);
    }

    /// <summary>In the legends event, players look for a hero for some minutes. Then the hero offers to join for gems, for one day at most.</summary>
    [Fact]
    public void Offer_of_a_legend_at_a_wrong_date_ends_in_time()
    {
        const int searchSeconds = 300;
        var legends = _player.Hear(MSG_DBSERVER_ACTIVITY_DIAMOND_LEGEND_INFO.Parser);
        _player.Clock.Pass(3 * _secondsADay); // the event begins on the eighth day: today is the fourth, and the wrong clock will show the ninth
        _player.PlayAtWrongDate(daysAhead: 5, () =>
        {
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_VISIT { ChooseRace = 1 }, MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT.Parser).RetCode);
            _player.Clock.Pass(searchSeconds);
            var offer = _player.Ask(new MSG_REQUEST_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT(), MSG_RESP_ACTIVITY_DIAMOND_LEGEND_VISIT_RESULT.Parser);
            Assert.Equal((0, _player.Clock.Seconds + _secondsADay), (offer.RetCode, offer.VisitExchangeTime));
        });
        _player.WaitUntilClockIsTrusted();
        var now = _player.Clock.Seconds;
        Assert.InRange(legends[^1].DiamondLegendData.VisitExchangeTime, now, now + _secondsADay);
    }

    /// <summary>The player buys a contract and a look of the island, each for a week. While the date is wrong, the player buys both again.</summary>
    /// <param name="lastsADay">Whether the wrong date lasts for a day. After that, the servers trust it even if it is a year ahead.</param>
    [Theory]
    [InlineData(5)]
    [InlineData(365)]
    [InlineData(365, true)]
    public void Extension_bought_at_a_wrong_date_lasts_its_full_time(int daysAhead, bool lastsADay = false)
    {
        const int autumnSky = 3;
        const int autumnSkyItem = 5701;
        const int firstWayToPay = 1;
        var roles = _player.Hear(MSG_DBSERVER_ROLEINFO.Parser);
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        _player.Give(_contract, 2);
        _player.Give(autumnSkyItem, 2);
        var inTwoWeeks = _player.Clock.Seconds + (14 * _secondsADay);
        BuyBoth();
        _player.PlayAtWrongDate(daysAhead, () =>
        {
            BuyBoth();
            _player.Clock.Pass(lastsADay ? _secondsADay : 0);
            _player.RestartAndLogIn();
        });
        _player.WaitUntilClockIsTrusted();

        Assert.Equal(inTwoWeeks, roles[^1].BuildQueueExperTime); // the end of the contract
        Assert.Equal(inTwoWeeks, Assert.Single(roles[^1].SkinInfo).ExpireTime);

        void BuyBoth()
        {
            UseContract();
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_ACTIVE_ISLAND_SKIN { IslandId = autumnSky, ListId = firstWayToPay }, MSG_RESP_ACTIVE_ISLAND_SKIN.Parser).RetCode);
        }
    }

    [Fact]
    public void Extensions_bought_at_two_wrong_dates_add_up()
    {
        var roles = _player.Hear(MSG_DBSERVER_ROLEINFO.Parser);
        _player.Give(_contract, 2);
        foreach (var days in (int[])[40, 300])
        {
            _player.Clock.SetAhead(days * _secondsADay);
            _player.RestartAndLogIn();
            UseContract();
        }
        _player.Clock.SetBack((40 + 300) * _secondsADay);
        _player.RestartAndLogIn();
        Assert.Equal(_player.Clock.Seconds + (14 * _secondsADay), roles[^1].BuildQueueExperTime); // the end of the second contract
    }

    /// <param name="lastsADay">Whether the wrong date lasts for a day. After that, the servers trust it even if it is a year ahead.</param>
    [Theory]
    [InlineData(5)]
    [InlineData(365)]
    [InlineData(365, true)]
    public void Player_muted_at_a_wrong_date_can_chat_again_in_time(int daysAhead, bool lastsADay = false)
    {
        const int muteSeconds = 3600;
        const int worldChannel = 2;
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        _player.PlayAtWrongDate(daysAhead, () =>
        {
            _player.SendCommand($"mute {muteSeconds}");
            _player.Clock.Pass(lastsADay ? _secondsADay : 0);
            _player.RestartAndLogIn();
        });
        _player.WaitUntilClockIsTrusted();
        _player.Clock.Pass(muteSeconds);
        Assert.Equal(0, _player.Ask(new MSG_REQUEST_TALK { ChannelType = worldChannel, TalkContent = "Hello" }, MSG_RESP_TALK.Parser).RetCode);
    }

    /// <summary>A special offer and a treasure begin at the wrong date. After the correction, both count as just begun.</summary>
    [Fact]
    public void Offers_and_treasures_expire_in_time_after_a_correction()
    {
        const int gold = 1;
        const int digSeconds = 3600;
        var offers = _player.Hear(MSG_DBSERVER_ACTIVITY_GIFT_INFO.Parser);
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        _player.PlayAtWrongDate(daysAhead: 365, () =>
        {
            _player.Ask(new MSG_REQUEST_ACTIVITY_TRIGGER_GIFT { TriggerType = EM_GIFT_TRIGGER_TYPE.EGttResource, TriggerParam = gold }, MSG_RESP_ACTIVITY_TRIGGER_GIFT.Parser);
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_TREASURE_USE { Type = TREASURE_TYPE.TtPersonal }, MSG_RESP_TREASURE_USE.Parser).RetCode);
        });

        Assert.Equal(_player.Clock.Seconds, Assert.Single(offers[^1].GiftDatas, static gift => gift.GiftType == ACTIVITY_TYPE.AtTrigerGift).TriggerTime);
        Assert.Equal(_player.Clock.Seconds + digSeconds, (long)Assert.Single(_player.Ask(new MSG_REQUEST_TREASURE_REFRESH(), MSG_NOTICE_TREASURE.Parser).Data.Values).DisappearAt);

        _player.Clock.Pass(7000); // the offer ends after two hours
        _player.RestartAndLogIn();
        Assert.Contains(offers[^1].GiftDatas, static gift => gift.GiftType == ACTIVITY_TYPE.AtTrigerGift);
    }

    /// <summary>
    /// A weekly card gives gems for seven days, the first of them at once. At the wrong date, the player's card has ended, so they buy another. After the
    /// correction, the first card runs again. The second card can't run too, so it gives the gems of its other six days at once.
    /// </summary>
    [Fact]
    public void Weekly_card_ended_by_a_wrong_date_continues_after_correction()
    {
        const int weeklyCard = 37; // its id in the mall
        const int gemsADay = 40;
        var cards = _player.Hear(MSG_DBSERVER_DAILY_CYCLE_CARD_INFO.Parser);
        var firstPurchase = _player.Clock.Seconds;
        var gems = Gems();
        Buy();
        _player.PlayAtWrongDate(daysAhead: 365, () =>
        {
            Assert.Empty(cards[^1].CardDatas);
            Buy();
            _player.RestartAndLogIn();
            Assert.Equal(gems + (2 * gemsADay), Gems());
        });
        _player.RestartAndLogIn(); // the previous login sent the resources before the gems were added

        Assert.Equal(firstPurchase, Assert.Single(cards[^1].CardDatas).BuyTime);
        Assert.Equal(gems + (2 * gemsADay) + (6 * gemsADay), Gems());

        void Buy() => _player.Buy(_player.Tables.Get<MallInfoList>()._Mall_DailyCycleCardInfoList[weeklyCard].pc_id);

        long Gems() => _player.Resources[(int)ResourceType.RT_Gem];
    }

    [Fact]
    public void Mail_and_chat_are_not_from_the_future_after_a_correction()
    {
        const int worldChannel = 2;
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        _player.PlayAtWrongDate(daysAhead: 40, () =>
        {
            _player.DeliverMail(new() { Type = (int)MAIL_TYPE.MtSystem });
            Assert.Equal(0, _player.Ask(new MSG_REQUEST_TALK { ChannelType = worldChannel, TalkContent = "Hello" }, MSG_RESP_TALK.Parser).RetCode);
        });
        var mails = _player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData;
        var messages = _player.Ask(new MSG_REQUEST_HISTORY { ChannelType = worldChannel }, MSG_RESP_HISTORY.Parser).TalkDatas;
        Assert.Equal(_player.Clock.Seconds, mails.Max(static mail => mail.SendTime));
        Assert.Equal(_player.Clock.Seconds, messages.Max(static message => message.SendTime));
    }

    /// <summary>At the wrong date, a season of the showdown ends before the player has points in it.</summary>
    [Fact]
    public void Showdown_gives_daily_boxes_after_a_correction()
    {
        _player.LogInAs(12345); // the usual number is also that of a robot, which has a rank
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        _player.PlayAtWrongDate(daysAhead: 40);
        _player.SendCommand("points 0 300"); // sets the points in showdowns to 300
        _player.Clock.Pass(_secondsADay);
        _player.RestartAndLogIn();
        Assert.Single(_player.Ask(new MSG_REQUEST_ARENA_GET_SHOWDOWN_REWARD(), MSG_RESP_ARENA_GET_SHOWDOWN_REWARD.Parser).RankData);
    }

    private long FindNextMidnight() => ((_player.Clock.Seconds / _secondsADay) + 1) * _secondsADay;

    private void UseContract() => Assert.Equal(0, _player.Ask(new MSG_REQUEST_USE_ITEM { ItemId = _contract, Count = 1 }, MSG_RESP_USE_ITEM.Parser).RetCode);

    /// <summary>Gives the player the level and the gems that a guild needs, and founds one. Returns 0 on success.</summary>
    private int CreateGuild(string name)
    {
        _player.Give(ResourceType.RT_AccountExp, 1_000_000);
        _player.Give(ResourceType.RT_Gem, 1000);
        return _player.Ask(new MSG_REQUEST_CREATE_GUILD { Name = name, ShortName = name[..4].ToUpperInvariant(), LanguageType = 2 }, MSG_RESP_CREATE_GUILD.Parser).RetCode;
    }
}
