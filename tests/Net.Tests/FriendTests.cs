using BuildingMsg;
using ChatMsg;
using FriendMsg;
using Vantor.Net.Msg;
using static Vantor.Net.Msg.FriendRetCode;

namespace Vantor.Net.Tests;

/// <summary>Tests friends on the local game server. Rowan and Isolde are simulated players.</summary>
public sealed class FriendTests : IDisposable
{
    // User ids of simulated players, and the chat's channel for two players.
    private const ulong _rowan = 1001;
    private const ulong _isolde = 1002;
    private const int _privateChat = 6;

    private readonly Player _player = new();

    public FriendTests()
    {
        _player.Give(ResourceType.RT_AccountExp, 100_000);
        Befriend(_rowan);
        Befriend(_isolde);
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Invalid_requests_are_refused_and_friendship_points_can_be_given_each_day()
    {
        const ulong self = 7;
        const ulong unknown = 5;
        const ulong stranger = 1003;
        const ulong blocked = 1004;
        Assert.Equal(
            [Msg_Error_Friend_Add_Self, Msg_Error_Friend_User_Not_Exists, Msg_Error_Friend_In_Friend_List, Msg_Error_Friend_None, Msg_Error_Friend_In_Apply_List],
            new[] { self, unknown, _rowan, stranger, stranger }.Select(RequestFriendship));
        _player.Ask(new MSG_REQUEST_BLACK_LIST_OPERATE { UserId = blocked, Operate = FRIEND_OPERATE.FoAdd }, MSG_RESP_BLACK_LIST_OPERATE.Parser);
        Assert.Equal(Msg_Error_Friend_In_Claimer_Black_List, RequestFriendship(blocked));
        Assert.Equal([Msg_Error_Friend_None, Msg_Error_Friend_Already_Send, Msg_Error_Friend_Not_In_Friend_List], new[] { _rowan, _rowan, blocked }.Select(GivePoints));
        Assert.Equal(Msg_Error_Friend_Not_Recv, CollectPoints(stranger));

        _player.Clock.Pass(5);
        // Rowan gives the player points, too. The player can collect them once.
        _player.Until(() => Load().RecvInfo.ContainsKey(_rowan));
        Assert.Equal([Msg_Error_Friend_None, Msg_Error_Friend_Not_Recv], new[] { _rowan, _rowan }.Select(CollectPoints));
        Assert.Equal(5, _player.Resources[(int)ResourceType.RT_FriendshipPoint]);
        GivePoints(_isolde);
        _player.Clock.Pass(5);
        _player.Until(() => Load().RecvInfo.ContainsKey(_isolde)); // the player doesn't collect this gift today

        _player.Clock.Pass(86_400);
        _player.RestartAndLogIn();
        var nextDay = Load();
        Assert.Equal((0, 0u), (nextDay.SendInfo.Count, nextDay.GotNum));
        Assert.Equal([_rowan, _isolde], nextDay.FriendList.Take(2).Select(friend => friend.UserId));
        Assert.Equal([blocked], nextDay.BlackList.Select(user => user.UserId));
        Assert.Equal(Msg_Error_Friend_None, GivePoints(_rowan));
        _player.Clock.Pass(5);
        _player.Until(() => Load().RecvInfo.ContainsKey(_rowan));
        _player.Ask(new MSG_REQUEST_DONATE_AND_RECV_FS(), MSG_RESP_DONATE_AND_RECV_FS.Parser); // collects both gifts
        Assert.Equal(15, _player.Resources[(int)ResourceType.RT_FriendshipPoint]);
    }

    [Fact]
    public void Friends_shorten_an_upgrade_that_takes_long()
    {
        const int core = 1;
        _player.Give(ResourceType.RT_Gold, 10_000_000);
        _player.Give(ResourceType.RT_Crystal, 10_000_000);
        var (upgrades, talks) = (_player.Hear(MSG_RESP_CREATEBUILD.Parser), _player.Hear(MSG_PUSH_TALK.Parser));
        while (Upgrade(core).NeedTime < 2400) // upgrades the core until an upgrade takes 40 minutes
        {
            _player.Clock.Pass(2400);
        }
        // Friends help with an upgrade only once, even if the player cancels it and begins again.
        _player.Ask(new MSG_REQUEST_CANCELBUILD { IndexId = core }, MSG_RESP_CANCELBUILD.Parser);
        Upgrade(core);
        var count = upgrades.Count;
        _player.Clock.Pass(10);
        _player.Until(() => upgrades.Count == count + 2);

        // After 10 seconds, each of the two friends takes 600 seconds off.
        Assert.Equal([2400 - 10 - 600, 2400 - 10 - 1200], upgrades.TakeLast(2).Select(upgrade => upgrade.NeedTime));
        Assert.Equal(_rowan, talks.Single(talk => talk.ChannelType == _privateChat).TalkData.UserId); // the first friend who helps also writes to the player

        // The number of helps is limited, and starts over each day.
        Assert.Equal(2u, Load().HelpGotNum);
        _player.Clock.Pass(86_400);
        _player.RestartAndLogIn();
        Assert.Equal(0u, Load().HelpGotNum);
    }

    [Fact]
    public void Friends_still_help_and_answer_after_the_player_reconnects()
    {
        const ulong newFriend = 1003;
        const int core = 1;
        _player.Give(ResourceType.RT_Gold, 10_000_000);
        _player.Give(ResourceType.RT_Crystal, 10_000_000);
        var (upgrades, talks) = (_player.Hear(MSG_RESP_CREATEBUILD.Parser), _player.Hear(MSG_PUSH_TALK.Parser));
        while (Upgrade(core).NeedTime < 2400) // upgrades the core until an upgrade takes 40 minutes
        {
            _player.Clock.Pass(2400);
        }
        _player.Ask(new MSG_REQUEST_TALK { ChannelType = _privateChat, ToUserId = _isolde, TalkContent = "Hello" }, MSG_RESP_TALK.Parser);
        RequestFriendship(newFriend);
        _player.RestartAndLogIn();
        var count = upgrades.Count;
        _player.Clock.Pass(10);
        _player.Until(() => Load().FriendList.Any(static friend => friend.UserId == newFriend));
        _player.Until(() => upgrades.Count == count + 2 && talks.Any(static talk => talk.ChannelType == _privateChat && talk.TalkData.UserId == _isolde));
    }

    [Fact]
    public void Offline_player_accepts_a_friend_request_after_returning()
    {
        const ulong newFriend = 1003;
        _player.Server.AreSimulatedPlayersActive = true;
        PassUntil(isOnline: false);
        RequestFriendship(newFriend);
        _player.Clock.Pass(60);
        Assert.DoesNotContain(Load().FriendList, static friend => friend.UserId == newFriend);

        PassUntil(isOnline: true);
        _player.Clock.Pass(10);
        _player.Until(() => Load().FriendList.Any(static friend => friend is { UserId: newFriend, OnlineFlag: true }));

        void PassUntil(bool isOnline)
        {
            for (var hours = 0; hours < 24 && IsOnline() != isOnline; hours++)
            {
                _player.Clock.Pass(3600);
            }
            Assert.Equal(isOnline, IsOnline());
        }

        bool IsOnline() => _player.Ask(new MSG_REQUEST_MSG_SEARCH { Type = FRIEND_SEARCH_TYPE.FsId, UserId = newFriend }, MSG_RESP_MSG_SEARCH.Parser).SearchList.Single().OnlineFlag;
    }

    private void Befriend(ulong user)
    {
        _player.Tell(new MSG_REQUEST_FRIEND_LIST_OPERATE { UserId = user, Operate = FRIEND_OPERATE.FoAdd });
        _player.Until(() =>
        {
            var isFriend = Load().FriendList.Any(friend => friend.UserId == user);
            if (!isFriend)
            {
                _player.Clock.Pass(5);
            }
            return isFriend;
        });
    }

    private MSG_RESP_FRIEND_LOAD Load() => _player.Ask(new MSG_REQUEST_FRIEND_LOAD(), MSG_RESP_FRIEND_LOAD.Parser);

    private FriendRetCode RequestFriendship(ulong user) =>
        (FriendRetCode)_player.Ask(new MSG_REQUEST_FRIEND_LIST_OPERATE { UserId = user, Operate = FRIEND_OPERATE.FoAdd }, MSG_RESP_FRIEND_LIST_OPERATE.Parser).RetCode;

    private FriendRetCode GivePoints(ulong user) => (FriendRetCode)_player.Ask(new MSG_REQUEST_DONATE_FS { UserId = user }, MSG_RESP_DONATE_FS.Parser).RetCode;

    private FriendRetCode CollectPoints(ulong user) => (FriendRetCode)_player.Ask(new MSG_REQUEST_RECV_FS_POINT { UserId = user }, MSG_RESP_RECV_FS_POINT.Parser).RetCode;

    private MSG_RESP_CREATEBUILD Upgrade(int building) => _player.Ask(new MSG_REQUEST_CREATEBUILD { IndexId = building }, MSG_RESP_CREATEBUILD.Parser);
}
