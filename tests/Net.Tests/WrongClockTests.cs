using ActivityMsg;
using DuplicateMsg;
using FriendMsg;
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

    private int CheckIn(int day) => _player.Ask(new MSG_REQUEST_ACTIVITY_GET_REWARDS { Type = ACTIVITY_TYPE.AtCheckin7Days, Id = day }, MSG_RESP_ACTIVITY_GET_REWARDS.Parser).RetCode;
}
