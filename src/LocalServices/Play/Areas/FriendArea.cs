using FriendMsg;

namespace Vantor.LocalServices;

/// <summary>
/// Friends and blocked players. Simulated players accept the player's friend requests as soon as they are online, and sometimes send
/// one themselves.
/// </summary>
internal sealed partial class FriendArea : Area
{
    /// <summary>Seconds until a simulated player reacts.</summary>
    private const int _secondsToThink = 4;
    private const int _secondsBetweenFriendRequests = 300;

    /// <summary>Seconds from a declined friend request to the next one if the player has no friends. Quests can ask for a friend.</summary>
    private const int _secondsAfterDeclining = 30;

    private readonly GameServer _server;

    /// <summary>Whether another friend request comes soon, because the player has declined one.</summary>
    private bool _isRequestComing;

    public FriendArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_FRIEND_LOAD>(_ => Send(Describe()));
        On<MSG_REQUEST_FRIEND_LIST_OPERATE>(request =>
        {
            var code = request.Operate == FRIEND_OPERATE.FoAdd ? Apply(request.UserId) : EndFriendship(request.UserId);
            Send(new MSG_RESP_FRIEND_LIST_OPERATE { RetCode = (int)code, UserId = request.UserId, Operate = request.Operate });
        });
        On<MSG_REQUEST_REVIEW_ADD_FRIEND>(AnswerFriendRequests);
        On<MSG_REQUEST_BLACK_LIST_OPERATE>(BlockOrUnblockPlayer);
        On<MSG_REQUEST_MSG_SEARCH>(request => Send(new MSG_RESP_MSG_SEARCH { SearchList = { Search(request).Select(Describe) } }));
        RegisterGiftRequests();
        RegisterHelpRequests();
    }

    /// <summary>The player's friendships. Resets the daily counts if a new day has begun.</summary>
    private Friendships State
    {
        get
        {
            Player.Friends.BeginDay(ServerClock.DayOf(Clock.Seconds - (GlobalInfo.FrinedGiftRefresh * ServerClock.SecondsAnHour)));
            return Player.Friends;
        }
    }

    private SimulatedPlayers SimulatedPlayers => _server.SimulatedPlayers;

    private bool IsFull => State.Friends.Count >= GlobalInfo.FriendCount;

    public override void Enter()
    {
        // If the device's clock was wrong, times can lie in the future.
        State.Applications = State.Applications.ToDictionary(static request => request.Key, request => Clock.LimitToNow(request.Value));
        foreach (var user in State.Applications.Keys.Where(user => State.Applications[user] + GlobalInfo.ApplyExpires < Clock.Seconds).ToArray())
        {
            State.Applications.Remove(user);
        }
        foreach (var user in State.SentFriendRequests.ToArray())
        {
            Later(_secondsToThink + _server.SecondsUntilOnline(user), () => Accept(user));
        }
        State.HelpComing.ForEach(ScheduleHelp);
        Later(_secondsToThink, ReceiveFriendRequests);
        Later(_secondsBetweenGifts, ReceiveGifts);
        Later(_secondsBetweenHelpRequests, ReceiveHelpRequest);
    }

    private bool IsOpen(FunctionOpenType feature) => Features.IsOpen(Tables, Player, feature);

    private MSG_RESP_FRIEND_LOAD Describe() => new()
    {
        ApplyList = { Find(State.Applications.Keys).Select(DescribeFriendRequest) },
        FriendList = { Find(State.Friends).Select(Describe) },
        BlackList = { Find(State.Blocked).Select(Describe) },
        SendInfo = { State.Given.ToDictionary(static user => user, DescribeGift) },
        RecvInfo = { State.Received.Keys.ToDictionary(static user => user, DescribeReceived) },
        GotNum = (uint)State.Collected,
        RecvHelpInfo = { State.HelpWanted.ToDictionary(static request => request.Index) },
        HelpGotNum = (uint)State.HelpsReceived,
    };

    private FRIEND_ROLE_INFO Describe(PlayerState other) => new()
    {
        UserId = other.Role.UserId,
        Name = other.Role.Name,
        Level = (int)other.Role.Level,
        FightingPower = other.Power.Power,
        Face = other.Role.FaceId,
        GuildId = _server.Guilds.Of(other.Role.UserId)?.Info.Id ?? 0,
        GuildName = _server.Guilds.Of(other.Role.UserId)?.Info.ShortName ?? "",
        OnlineFlag = _server.IsOnline(other.Role.UserId),
        InRequest = State.SentFriendRequests.Contains(other.Role.UserId),
    };

    private FRIEND_ROLE_APPLY DescribeFriendRequest(PlayerState other) => new()
    {
        UserId = other.Role.UserId,
        ApplyTime = State.Applications[other.Role.UserId],
        Name = other.Role.Name,
        Level = (int)other.Role.Level,
        FightingPower = other.Power.Power,
        Face = other.Role.FaceId,
        GuildId = _server.Guilds.Of(other.Role.UserId)?.Info.Id ?? 0,
        GuildName = _server.Guilds.Of(other.Role.UserId)?.Info.ShortName ?? "",
    };

    private IEnumerable<PlayerState> Find(IEnumerable<ulong> users) => users.Select(SimulatedPlayers.Find).OfType<PlayerState>();

    private IEnumerable<PlayerState> Search(MSG_REQUEST_MSG_SEARCH request) => SimulatedPlayers.All.Where(player => request.Type == FRIEND_SEARCH_TYPE.FsId
        ? player.Role.UserId == request.UserId
        : player.Role.Name.Equals(request.Pattern, StringComparison.OrdinalIgnoreCase));

    /// <summary>Sends a friend request to another player, who accepts at once if they have sent one, too.</summary>
    private FriendRetCode Apply(ulong user)
    {
        if (user == OwnId)
        {
            return FriendRetCode.Msg_Error_Friend_Add_Self;
        }
        if (SimulatedPlayers.Find(user) == null)
        {
            return FriendRetCode.Msg_Error_Friend_User_Not_Exists;
        }
        if (State.Blocked.Contains(user))
        {
            return FriendRetCode.Msg_Error_Friend_In_Claimer_Black_List;
        }
        if (State.Friends.Contains(user))
        {
            return FriendRetCode.Msg_Error_Friend_In_Friend_List;
        }
        if (IsFull)
        {
            return FriendRetCode.Msg_Error_Friend_Exceed_Num_Limit;
        }
        if (!State.SentFriendRequests.Add(user))
        {
            return FriendRetCode.Msg_Error_Friend_In_Apply_List;
        }
        Later(State.Applications.ContainsKey(user) ? 0 : _secondsToThink + _server.SecondsUntilOnline(user), () => Accept(user));
        return FriendRetCode.Msg_Error_Friend_None;
    }

    /// <summary>Lets a simulated player accept the player's friend request.</summary>
    private void Accept(ulong user)
    {
        if (State.SentFriendRequests.Remove(user) && !State.Blocked.Contains(user) && !IsFull)
        {
            AddFriends([user]);
        }
    }

    private void AddFriends(IReadOnlyCollection<ulong> users)
    {
        foreach (var user in users)
        {
            State.Applications.Remove(user);
            State.SentFriendRequests.Remove(user);
        }
        var friends = users.Except(State.Friends).ToList();
        State.Friends.AddRange(friends);
        Send(new MSG_NOTICE_ADD_FRIEND { FriendData = { Find(friends).Select(Describe) } });
    }

    private FriendRetCode EndFriendship(ulong user)
    {
        if (!State.Friends.Remove(user))
        {
            return FriendRetCode.Msg_Error_Friend_Not_In_Friend_List;
        }
        RemoveUncollectedGift(user); // otherwise, the client would keep a red dot for this friend's gift
        Send(new MSG_NOTICE_DEL_FRIEND { FriendData = { user } });
        RemoveHelpRequests(user);
        return FriendRetCode.Msg_Error_Friend_None;
    }

    /// <summary>Accepts or rejects a player's friend request, or all friend requests if the message names no player.</summary>
    private void AnswerFriendRequests(MSG_REQUEST_REVIEW_ADD_FRIEND request)
    {
        var users = State.Applications.Keys.Where(user => request.UserId == 0 || user == request.UserId).ToArray();
        var code = FriendRetCode.Msg_Error_Friend_None;
        if (request.UserId != 0 && users.Length == 0)
        {
            code = FriendRetCode.Msg_Error_Friend_Not_In_Apply_List;
        }
        else if (request.Agree && State.Friends.Count + users.Length > GlobalInfo.FriendCount)
        {
            code = FriendRetCode.Msg_Error_Friend_Exceed_Num_Limit;
        }
        Send(new MSG_RESP_REVIEW_ADD_FRIEND { RetCode = (int)code, UserId = request.UserId, Agree = request.Agree });
        if (code != FriendRetCode.Msg_Error_Friend_None)
        {
            return;
        }
        if (request.Agree)
        {
            AddFriends(users);
        }
        else if (State.Friends.Count == 0 && !_isRequestComing)
        {
            _isRequestComing = true;
            Later(_secondsAfterDeclining, () =>
            {
                _isRequestComing = false;
                ReceiveFriendRequest();
            });
        }
        Array.ForEach(users, user => State.Applications.Remove(user));
    }

    /// <summary>Blocks or unblocks a player. Blocking removes the other player's friend request, but doesn't end a friendship.</summary>
    private void BlockOrUnblockPlayer(MSG_REQUEST_BLACK_LIST_OPERATE request)
    {
        var reply = new MSG_RESP_BLACK_LIST_OPERATE { Operate = request.Operate };
        State.Blocked.Remove(request.UserId);
        if (SimulatedPlayers.Find(request.UserId) is not { } other)
        {
            reply.RetCode = (int)FriendRetCode.Msg_Error_Friend_User_Not_Exists;
        }
        else
        {
            reply.BlackData.Add(Describe(other));
            if (request.Operate == FRIEND_OPERATE.FoAdd)
            {
                State.Blocked.Add(request.UserId);
                State.Applications.Remove(request.UserId);
            }
        }
        Send(reply);
    }

    /// <summary>Lets simulated players send a friend request now and then, as soon as friends are unlocked.</summary>
    private void ReceiveFriendRequests()
    {
        var isOpen = IsOpen(Feature.Friends);
        Later(isOpen ? _secondsBetweenFriendRequests : _secondsToThink, ReceiveFriendRequests);
        if (isOpen)
        {
            ReceiveFriendRequest();
        }
    }

    /// <summary>Lets a simulated player send a friend request, unless the player still has to answer one.</summary>
    private void ReceiveFriendRequest()
    {
        if (State.Applications.Count > 0)
        {
            return;
        }
        // A quest asks for a friend, so players without friends can get another request from the same sender.
        var known = State.Friends.Concat(State.Blocked).Concat(State.SentFriendRequests).Concat(State.Friends.Count > 0 ? State.SimulatedSenders : []);
        var stranger = SimulatedPlayers.All.Where(other => _server.IsOnline(other.Role.UserId)).ExceptBy(known, static other => other.Role.UserId)
            .MinBy(other => (State.SimulatedSenders.Contains(other.Role.UserId), Math.Abs((long)other.Role.Level - Player.Role.Level)));
        if (stranger != null)
        {
            State.SimulatedSenders.Add(stranger.Role.UserId);
            State.Applications[stranger.Role.UserId] = Clock.Seconds;
            Send(new MSG_NOTICE_ADD_APPLY { ApplyData = DescribeFriendRequest(stranger) });
        }
    }
}
