using AccountMsg;
using ActivityMsg;
using DuplicateMsg;
using FriendMsg;
using GuildMsg;
using MapMsg;
using QuestMsg;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>The clock of the machine on which the local servers run is wrong, and put right.</summary>
public sealed class WrongClockTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Nobody_waits_longer_because_it_is_put_back_while_he_plays()
    {
        _player.Give(-(int)ResourceType.RT_AccountExp, 100_000);
        _player.Ask(new MSG_REQUEST_FRIEND_LIST_OPERATE { UserId = 1001, Operate = FRIEND_OPERATE.FoAdd }, MSG_RESP_FRIEND_LIST_OPERATE.Parser);
        _player.Clock.PutBack(3600);
        Assert.Equal(1001u, _player.Await(5, MSG_NOTICE_ADD_FRIEND.Parser).FriendData[0].UserId);
    }

    [Fact]
    public void Days_that_began_while_it_was_ahead_end_all_the_same()
    {
        const int ahead = 40 * 86_400;
        var (quests, orders, expedition) = (_player.Hear(MSG_RESP_QUEST.Parser), _player.Hear(MSG_RESP_REWARD_ORDER_INFO.Parser), _player.Hear(MSG_RESP_KING_EXPEDITION_INFO.Parser));
        _player.Clock.Pass(ahead);
        _player.ComeBack();
        Assert.Equal(0, CheckIn(1));
        _player.Clock.Pass(-ahead);
        _player.ComeBack();

        var tomorrow = ((_player.Clock.Seconds / 86_400) + 1) * 86_400;
        Assert.Equal(
            (tomorrow, tomorrow, tomorrow),
            ((long)quests[^1].DailyQuestResetTime, orders[^1].Data.DailyRefreshTime, (long)expedition[^1].Data.QuickHangResetTime));
        Assert.Equal(0, CheckIn(2));
        Assert.NotEqual(0, CheckIn(3));
    }

    [Fact]
    public void Nothing_is_held_up_for_as_long_as_it_was_ahead()
    {
        const int ahead = 40 * 86_400;
        const int halfADay = 43_200;
        _player.Clock.Pass(ahead);
        Assert.Equal((0, 0), (Found("Mine"), Watch()));
        _player.Ask(new MSG_REQUEST_EXIT_GUILD(), MSG_RESP_EXIT_GUILD.Parser);
        _player.ComeAs(8);
        Assert.Equal(0, Found("Other"));
        _player.Clock.Pass(-ahead);
        _player.ComeBack();
        var money = Money();
        _player.Await(3600, MSG_PUSH_MAP_MONSTER_SIEGE_LORD_APPEAR.Parser);
        Assert.InRange(Money(), money + 1, int.MaxValue);
        _player.ComeAs(7);

        _player.Clock.Pass(halfADay);
        Assert.Equal((0, 0), (Found("Again"), Watch()));

        int Found(string name)
        {
            const int gems = -2;
            _player.Give(-(int)ResourceType.RT_AccountExp, 1_000_000);
            _player.Give(gems, 1000);
            return _player.Ask(new MSG_REQUEST_CREATE_GUILD { Name = name, ShortName = name[..4].ToUpperInvariant(), LanguageType = 2 }, MSG_RESP_CREATE_GUILD.Parser).RetCode;
        }

        int Money() => _player.Ask(new MSG_REQUEST_GET_GUILD_INFO(), MSG_RESP_GET_GUILD_INFO.Parser).Info.Money;

        int Watch() => _player.Ask(new MSG_REQUEST_AD_WELFARE { AdType = EM_AD_TYPE.EArenaPointProtect }, MSG_RESP_AD_WELFARE.Parser).RetCode;
    }

    private int CheckIn(int day) => _player.Ask(new MSG_REQUEST_ACTIVITY_GET_REWARDS { Type = ACTIVITY_TYPE.AtCheckin7Days, Id = day }, MSG_RESP_ACTIVITY_GET_REWARDS.Parser).RetCode;
}
