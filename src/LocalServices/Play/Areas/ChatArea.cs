using ChatMsg;

namespace Vantor.LocalServices;

/// <summary>The chat: with everyone, the guild, the team, players nearby, or a single player.</summary>
internal sealed partial class ChatArea : Area
{
    // Numbers of the channels.
    public const uint Team = 5;
    public const uint Private = 6;

    private const uint _system = 1;
    private const uint _world = 2;
    private const uint _guild = 3;
    private const uint _near = 4;

    /// <summary>The channel in which teams look for members.</summary>
    private const uint _teamSearch = 7;

    /// <summary>Seconds that must lie between two messages of a player. A little less than the client demands.</summary>
    private const int _secondsBetweenMessages = 3;

    private readonly GameServer _server;

    /// <summary>When the player last sent a message.</summary>
    private long _lastMessage;

    public ChatArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_TALK>(SendMessage);
        On<MSG_REQUEST_HISTORY>(TellHistory);
    }

    private Guild? Guild => _server.Guilds.Of(OwnId);

    public override void Enter()
    {
        if (Player.WaitingTalks.TalkDatas.Count > 0) // private messages that have arrived while the player was away
        {
            Send(Player.WaitingTalks);
            Player.WaitingTalks = new();
        }
        Player.Answers.ForEach(ScheduleAnswer); // answers that simulated players still have to send
        Later(_secondsToFirstRemark, LetSimulatedPlayersTalk);
    }

    private void TellHistory(MSG_REQUEST_HISTORY request)
    {
        var room = request.ChannelType switch
        {
            _world => ChatRooms.World,
            _guild when Guild is { } guild => ChatRooms.RoomOf(guild),
            _teamSearch => ChatRooms.TeamSearch,
            _ => "",
        };
        Send(new MSG_RESP_HISTORY { ChannelType = request.ChannelType, TalkDatas = { _server.Chat.MessagesAfter(room, request.SendTime).Where(talk => !Player.Friends.Blocked.Contains(talk.UserId)) } });
        Greet(); // at the player's first login, a greeting appears below the earlier messages
    }

    private void SendMessage(MSG_REQUEST_TALK request)
    {
        var code = Check(request);
        if (code == ChatRetCode.Msg_Error_Chat_None)
        {
            _lastMessage = Clock.Seconds;
            Deliver(request, _server.Chat.CreateMessage(Player, request.TalkContent, request.TalkMsgType));
        }
        Send(new MSG_RESP_TALK
        {
            RetCode = (int)code,
            ChannelType = request.ChannelType,
            ToUserId = request.ToUserId,
            TalkContent = request.TalkContent,
            TalkMsgType = request.TalkMsgType,
            SendTime = Clock.Seconds,
        });
    }

    /// <summary>Returns why the player can't send a message, or no error.</summary>
    private ChatRetCode Check(MSG_REQUEST_TALK request)
    {
        if (!Tables.Get<ChatInfoList>()._List.TryGetValue((int)request.ChannelType, out var channel) || request.TalkContent == "")
        {
            return ChatRetCode.Msg_Error_Chat_UnknownErr;
        }
        return request.ChannelType switch
        {
            _ when Player.MutedUntil > Clock.Seconds => ChatRetCode.Msg_Error_Chat_Forbided,
            _ when Player.Role.Level < channel.UnlockLv => ChatRetCode.Msg_Error_Chat_LevelLimit,
            _ when Clock.Seconds < _lastMessage + _secondsBetweenMessages => ChatRetCode.Msg_Error_Chat_TooFast,
            _ when LengthOf(request.TalkContent) > channel.CodeLimite => ChatRetCode.Msg_Error_Chat_LongText,
            _system => ChatRetCode.Msg_Error_Chat_CanNotTalk,
            _guild when Guild == null => ChatRetCode.Msg_Error_Chat_NoGuild,
            Team when _server.Teams.Of(OwnId) == null => ChatRetCode.Msg_Error_Chat_NoTeam,
            Private when request.ToUserId == OwnId => ChatRetCode.Msg_Error_Chat_CanNotTalkSelf,
            Private when _server.Find(request.ToUserId) == null => ChatRetCode.Msg_Error_Chat_OfflineOrNoExist,
            Private when _server.Find(request.ToUserId)!.Friends.Blocked.Contains(OwnId) => ChatRetCode.Msg_Error_Chat_Whisper_InTargetBlackList,
            _ => ChatRetCode.Msg_Error_Chat_None,
        };
    }

    /// <summary>Returns the length of a text, in which Chinese characters count twice.</summary>
    private static int LengthOf(string text) => text.Sum(static character => character is >= '\u4E00' and <= '\u9FBB' ? 2 : 1);

    /// <summary>Sends a message to the players in its channel, and lets simulated players answer.</summary>
    private void Deliver(MSG_REQUEST_TALK request, TALK_BEAN talk)
    {
        // After a call for team members, some simulated players apply.
        if (request.TalkMsgType == ChatRooms.Link && ChatRooms.IsCallForTeam(talk.TalkContent))
        {
            Session.Teams.LetApply(request.ChannelType == _guild && Guild is { } ownGuild ? SimulatedPlayersAmong(ownGuild.Ranks.Keys) : _server.SimulatedPlayers.All);
        }
        switch (request.ChannelType)
        {
            case _world:
                _server.Chat.AddMessage(ChatRooms.World, talk);
                _server.Guilds.OpenThroughLink(OwnId, talk.TalkContent); // if the message is a guild's link, players can join through it
                LetAnswer(_server.SimulatedPlayers.All, talk, answer => _server.Chat.AddMessage(ChatRooms.World, answer));
                break;
            case _guild when Guild is { } guild:
                TellGuild(guild, talk);
                LetAnswer(SimulatedPlayersAmong(guild.Ranks.Keys), talk, answer => TellGuild(guild, answer));
                break;
            case Team when _server.Teams.Of(OwnId) is { } team:
                TellAll(team.Members, Team, talk);
                LetAnswer(SimulatedPlayersAmong(team.Members), talk, answer => TellAll(team.Members, Team, answer));
                break;
            case _near:
                var listeners = _server.Map.FindNearby(OwnId).ToArray();
                TellAll(listeners, _near, talk);
                LetAnswer(SimulatedPlayersAmong(listeners), talk, answer => TellAll([OwnId, .. listeners], _near, answer));
                break;
            case _teamSearch:
                _server.Chat.AddMessage(ChatRooms.TeamSearch, talk);
                break;
            case Private when _server.SimulatedPlayers.Find(request.ToUserId) is { } simulatedPlayer:
                LetAnswer(simulatedPlayer, talk);
                break;
            case Private:
                _server.SendPrivateMessage(request.ToUserId, talk);
                break;
        }
    }

    private void TellGuild(Guild guild, TALK_BEAN talk)
    {
        _server.Chat.AddMessage(ChatRooms.RoomOf(guild), talk);
        TellAll(guild.Ranks.Keys, _guild, talk);
    }

    /// <summary>Sends a message to all listeners except its sender, whose client already shows it.</summary>
    private void TellAll(IEnumerable<ulong> listeners, uint channel, TALK_BEAN talk)
    {
        foreach (var listener in listeners.Where(listener => listener != talk.UserId))
        {
            _server.Tell(listener, new MSG_PUSH_TALK { ChannelType = channel, TalkData = talk });
        }
    }
}
