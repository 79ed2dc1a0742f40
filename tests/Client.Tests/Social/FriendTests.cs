using FriendMsg;
using Google.Protobuf;
using Vantor.Net;
using Vantor.Sys.Friend;
using Vantor.UI.SimplePlayerInfo;
using Vantor.UI.Team;

namespace Vantor.Tests.Social;

/// <summary>Tests friendship with simulated players.</summary>
public sealed class FriendTests : IDisposable
{
    /// <summary>The user id of a simulated player.</summary>
    private const ulong _isolde = 1002;

    // Rows of the friend list, counted from 0. The first row is the heading "New friends".
    private const string _friendsHeading = "Item 1";
    private const string _firstFriend = "Item 2";

    private readonly TestGame _game = TestGame.Playing();

    public FriendTests()
    {
        // Gives experience for the level that unlocks friends. Resources have negative item ids.
        _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -(int)ResourceType.RT_AccountExp, 2_500);
        _game.Restart(); // closes the panels that announce new levels
        _game.Until(() => _game.IsShown("Btn_Friend") && !_game.IsShown("LoginLoader(Clone)"));
        _game.Clock.Pass(5);
        _game.Until(() => _game.IsShown("RedPoint_Friend")); // a simulated player has sent a friend request
    }

    private static FriendSys Friends => FriendSys.GetInstance();

    private static uint Points => PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_FriendshipPoint];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Late_search_result_doesnt_replace_the_friend_requests()
    {
        _game.Press("Btn_Friend");
        _game.Until(() => _game.IsShown("Btn_Accept"));
        Friends.RequestSearchPlayer(FRIEND_SEARCH_TYPE.FsId, _isolde, $"{_isolde}"); // as if the player had emptied the field before the answer
        _game.Until(() => Friends.searchResultList.Count > 0);
        _game.Pass(0.5);
        Assert.True(_game.IsShown("Btn_Accept"));
    }

    /// <summary>The answer of a fast server comes between the clicks. The next request is then under the second click.</summary>
    [Fact]
    public void Double_click_answers_one_friend_request()
    {
        var server = _game.Server!.Game;
        using (server.TakeTurn())
        {
            foreach (var player in server.SimulatedPlayers.All.Take(3))
            {
                server.Find(PlayerSys.OwnId)!.Friends.Applications[player.Role.UserId] = server.Clock.Seconds;
            }
        }
        Friends.RequestFriend_Load();
        _game.Until(() => Friends.applicationDic.Count >= 3);
        var count = Friends.applicationDic.Count;
        _game.Press("Btn_Friend");
        _game.Until(() => _game.IsShown("Btn_Accept"));
        _game.Pass(1);
        _game.Press("Item0/Btn_Remove");
        _game.Pass(0.2);
        _game.Press("Item0/Btn_Remove");
        _game.Pass(1);
        Assert.Equal((count - 1, 0), (Friends.applicationDic.Count, Friends.friendList.Count));
        Assert.False(_game.IsShown($"Item{count - 1}/Btn_Remove")); // the list has become shorter, too
        Assert.Equal(count - 1, server.Find(PlayerSys.OwnId)!.Friends.Applications.Count); // the request doesn't come back at the next login
    }

    [Theory]
    [InlineData("InputField_Search", "GO_NewFriend")]
    [InlineData("Item 2", "GO_BlackList")] // the heading "Blocked players"
    public void Page_stays_open_when_the_friends_are_loaded_late(string control, string page)
    {
        NetManager.GetInstance().UnregisterReceiveDataCallback(typeof(MSG_RESP_FRIEND_LOAD)); // as if this message were late
        _game.Press("Btn_Friend");
        _game.Press("Btn_Accept");
        _game.Until(() => Friends.friendList.Count == 1);
        _game.Pass(0.2); // until the list has stopped, because a moving row can't be pressed
        _game.Press(control);
        Input.Feed.Text("Isolde");
        _game.Pass(0.1);
        MessageShortcuts.Post(SysMessageTypes.SMT_Friend_OnLoad); // the message arrives
        _game.Pass(0.5);
        Assert.True(_game.IsShown(page));
    }

    [Fact]
    public void Friend_requests_appear_when_they_are_loaded_late()
    {
        _game.Press("Btn_Friend");
        _game.Until(() => _game.IsShown("Btn_Accept"));
        Friends.Clear(); // as if the server hadn't answered yet
        _game.Press("Item 0"); // the heading "New friends"
        _game.Until(() => !_game.IsShown("Btn_Accept"));
        Friends.RequestFriend_Load();
        _game.Until(() => _game.IsShown("Btn_Accept"));
    }

    [Fact]
    public void Friends_exchange_points_and_help_each_other()
    {
        Assert.Equal("1", _game.TextOf("RedPoint_Friend"));
        _game.Press("Btn_Friend");
        _game.Until(() => _game.IsShown("Btn_Accept"));
        _game.Press("Btn_AcceptAll");
        _game.Until(() => Friends.friendList.Count == 1);
        _game.Pass(0.2); // until the list has stopped, because a moving row can't be pressed
        _game.Press(_friendsHeading);
        _game.Until(() => _game.IsShown("Btn_Donate"));

        _game.Press("Btn_DoAll"); // gives points to all friends, and collects theirs
        _game.Until(() => _game.IsShown("Text_Msg1"));
        Assert.Equal("Collected today: 0/50 friendship points.", _game.TextOf("Text_Msg1"));
        _game.Clock.Pass(5);
        _game.Until(() => _game.IsShown("Btn_Receive_Dot")); // the simulated player returns the gift
        _game.Press("Btn_Receive");
        _game.Until(() => _game.TextOf("Text_Times") == "Collected today: 5/50");
        Assert.Equal(5u, Points);
        Assert.False(Friends.canGetFriendPoint);

        _game.Clock.Pass(90); // the simulated player then asks for help
        _game.Until(() => _game.IsShown("BtnHelp"));
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown("Text_Times"));
        Assert.False(_game.IsShown("RedPoint_Friend"));
        _game.Press("Btn_FriendHelp");
        _game.Until(() => !_game.IsShown("Btn_FriendHelp") && Points == 10);
    }

    [Fact]
    public void Friendship_points_can_be_given_again_the_next_day()
    {
        _game.Press("Btn_Friend");
        _game.Until(() => _game.IsShown("Btn_Accept"));
        _game.Press("Btn_Accept");
        _game.Until(() => Friends.friendList.Count == 1);
        _game.Pass(0.2); // until the list has stopped
        _game.Press(_friendsHeading);
        _game.Until(() => _game.IsShown("Btn_Donate"));
        _game.Press(_firstFriend);
        _game.Press("Btn_Donate");
        _game.Until(() => Friends.sendDic.Count == 1);
        _game.Clock.Pass(5);
        _game.Until(() => Friends.canGetFriendPoint, "the friend's gift");
        _game.Press("Btn_DoAll"); // only collects, because all friends have got points today
        _game.Until(() => Points == 5);
        _game.Clock.Pass(86_400);
        _game.Until(() => Friends.sendDic.Count == 0, "the new day");
        _game.Pass(0.5);
        Assert.True(_game.IsShown("InputObj"), "the conversation with the friend stays open");
    }

    [Fact]
    public void Players_can_be_found_befriended_blocked_and_removed()
    {
        _game.Press("Btn_Friend");
        _game.Until(() => _game.IsShown("Btn_Accept"));
        Search("Nobody");
        _game.Until(() => _game.IsShown("Empty") && _game.TextOf("Empty") == "Nobody has that name or number.");
        Search("#1001"); // by user id
        _game.Until(() => _game.IsShown("Btn_Add"));
        Search(" isolde ");
        _game.Until(() => _game.IsShown("Btn_Add") && _game.TextOf("Name") == "[LAMP]Isolde");
        _game.Press("Btn_Add");
        _game.WaitForMessage("Friend request sent.");
        _game.Press("Btn_Add");
        _game.WaitForMessage("You have already sent a request.");
        _game.Clock.Pass(5);
        _game.Until(() => Friends.IsFriend(_isolde));
        _game.Press("Btn_Cancel");
        _game.Until(() => _game.IsShown("Btn_Accept"));

        _game.Press(_friendsHeading);
        _game.Until(() => _game.IsShown("Icon_Player"));
        _game.Press(_firstFriend);
        OpenPlayerCard();
        _game.Press("Btn_More");
        _game.Press("Btn_Block");
        _game.Press("Btn_Ok");
        _game.Until(() => Friends.IsBlacklist(_isolde));
        Assert.True(Friends.IsFriend(_isolde)); // a blocked friend stays a friend
        _game.Clock.Pass(45); // friends send a gift every 40 seconds
        _game.Until(() => Friends.canGetFriendPoint, "the friend's gift");
        OpenPlayerCard();
        _game.Press("Btn_Unfriend");
        _game.Press("Btn_Ok");
        _game.Until(() => _game.IsShown("Text_NoFriends"));
        Assert.False(Friends.canGetFriendPoint);

        const string blockedHeading = "Item 2"; // follows the heading "Friends", because there are no friends left
        _game.Press(blockedHeading);
        _game.Until(() => _game.IsShown("Btn_Remove"));
        _game.Press("Btn_Remove");
        _game.Until(() => _game.IsShown("Empty"));
        Assert.False(Friends.IsBlacklist(_isolde));
    }

    [Fact]
    public void Removed_friend_disappears_from_the_team_invitations()
    {
        Friends.RequestHandleAllApplication(agree: true);
        _game.Until(static () => Friends.friendList.Count == 1, "the friend");
        UIMgr.instance.OpenPanel<TeamInvitePanel>();
        _game.Until(() => _game.IsShown("PlayerIcon"), "the list");
        Friends.RequestRemoveFriend(Friends.friendList[0].userId);
        _game.Until(() => _game.IsShown("TeamInvitePanel(Clone)/Empty"), "the empty list");
        Assert.False(_game.IsShown("PlayerIcon"));
    }

    [Fact]
    public void Server_messages_update_friends_and_requests_for_friendship_and_help()
    {
        Send(new MSG_RESP_FRIEND_LOAD
        {
            FriendList = { new FRIEND_ROLE_INFO { UserId = 1 }, new FRIEND_ROLE_INFO { UserId = 2 }, new FRIEND_ROLE_INFO { UserId = 3, OnlineFlag = true } },
            RecvInfo = { [2] = new RECV_POINT_INFO { UserId = 2, State = RECV_STATE.RsRecv } },
            GotNum = 10,
        });
        _game.Until(() => Friends.friendList.Count == 3);
        Assert.Equal([3ul, 2, 1], Friends.friendList.Select(friend => friend.userId));
        Assert.False(Friends.canGetFriendPoint); // the day's limit is reached

        Send(new MSG_NOTICE_FS_BUILDING_UPGRADE { UserId = 1, AddHelp = { HelpRequest(1, 1), HelpRequest(2, 1), HelpRequest(3, 2) } });
        _game.Until(() => _game.IsShown("Btn_FriendHelp"));
        Assert.Equal((2, 1), (Friends.recvHelpUserIds[1], Friends.recvHelpUserIds[2]));
        Send(new MSG_NOTICE_FS_BUILDING_UPGRADE { UserId = 1, RemoveHelp = { 1, 2 }, GotNum = 4 });
        _game.Until(() => _game.TextOf("RedPoint_FriendHelp") == "1");
        Assert.Equal(4, Friends.helpGotNum);

        // The error code Not_In_ApplyList only shows a message. Not_In_Apply_List also removes the friend request.
        var sender = Friends.GetApplicationByIndex(0)!.userId;
        Assert.Null(Friends.GetApplicationByIndex(1));
        Send(new MSG_RESP_REVIEW_ADD_FRIEND { RetCode = (int)FriendRetCode.Msg_Error_Friend_Not_In_ApplyList, UserId = sender });
        _game.WaitForMessage("This request no longer exists.");
        Assert.Single(Friends.applicationDic);
        Send(new MSG_RESP_REVIEW_ADD_FRIEND { RetCode = (int)FriendRetCode.Msg_Error_Friend_Not_In_Apply_List, UserId = sender });
        _game.Until(() => Friends.applicationDic.Count == 0);

        // After unregistering, messages are ignored until the callbacks are registered again.
        Friends.UnRegisterMessageCallback();
        Send(new MSG_NOTICE_FS_STATE { GotNum = 3 });
        _game.Pass(0.5);
        Assert.Equal(10, Friends.gotNum);
        Friends.RegisterMessageCallback();
        Send(new MSG_NOTICE_FS_STATE { GotNum = 3 });
        _game.Until(() => Friends.gotNum == 3);

        static RECV_BUILDING_ELEM HelpRequest(ulong index, ulong user) => new() { Index = index, RoleId = user };
    }

    private void Send(IMessage message) => _game.Server!.Game.Send(message);

    private void Search(string text)
    {
        if (_game.IsShown("Btn_Cancel"))
        {
            _game.Press("Btn_Cancel");
        }
        _game.Type("InputField_Search", text);
        _game.Press("Btn_Search");
    }

    private void OpenPlayerCard()
    {
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_isolde, ModuleType.Friend);
        _game.Until(() => _game.IsShown("Btn_More"));
    }
}
