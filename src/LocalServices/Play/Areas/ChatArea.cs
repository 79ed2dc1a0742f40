using ChatMsg;
using Google.Protobuf;
using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.LocalServices;

/// <summary>The chat: one room for all, private messages, and neighbours who answer.</summary>
internal sealed class ChatArea : Area
{
    public const uint Private = 6;

    private const uint _system = 1;
    private const uint _world = 2;
    private const uint _guild = 3;
    private const uint _team = 5;

    private const string _bullhorn = "H99999s";

    /// <summary>A little less than the client makes the player wait.</summary>
    private const int _secondsBetweenTalks = 3;
    private const int _secondsToType = 6;
    private const int _secondsBetweenRemarks = 150;

    private readonly GameServer _server;
    private long _lastTalk;
    private bool _isGreeted;

    public ChatArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_TALK>(Talk);
        On<MSG_REQUEST_HISTORY>(TellHistory);
    }

    public static TALK_BEAN Describe(PlayerState sender, string text, long time) => new()
    {
        UserId = sender.Role.UserId,
        Name = sender.Role.Name,
        FigureID = sender.Role.FaceId,
        Level = sender.Role.Level,
        TalkContent = text,
        SendTime = time,
    };

    public override void Enter()
    {
        if (Player.WaitingTalks.TalkDatas.Count > 0)
        {
            Send(Player.WaitingTalks);
            Player.WaitingTalks = new();
        }
        Later(_secondsBetweenRemarks / 5, Remark);
    }

    private void TellHistory(MSG_REQUEST_HISTORY request)
    {
        Send(new MSG_RESP_HISTORY
        {
            ChannelType = request.ChannelType,
            RetCode = (int)(request.ChannelType == _guild && Player.Guild.GuildId == 0 ? ChatRetCode.Msg_Error_Chat_NoGuild : ChatRetCode.Msg_Error_Chat_None),
            TalkDatas = { request.ChannelType == _world ? _server.Chat.Since(request.SendTime) : [] },
        });
        if (!_isGreeted)
        {
            _isGreeted = true;
            Later(1, () => Announce(Chatter.Known.Greeting)); // after what was said before
        }
    }

    private void Talk(MSG_REQUEST_TALK request)
    {
        var code = Check(request);
        var answer = new MSG_RESP_TALK
        {
            RetCode = (int)code,
            ChannelType = request.ChannelType,
            ToUserId = request.ToUserId,
            TalkContent = request.TalkContent,
            TalkMsgType = request.TalkMsgType,
            SendTime = Clock.Seconds,
        };
        if (code == ChatRetCode.Msg_Error_Chat_None)
        {
            _lastTalk = Clock.Seconds;
            var talk = Describe(Player, request.TalkContent, Clock.Seconds);
            talk.TalkMsgType = request.TalkMsgType;
            Deliver(request, talk);
        }
        Send(answer);
    }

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
            _ when Clock.Seconds < _lastTalk + _secondsBetweenTalks => ChatRetCode.Msg_Error_Chat_TooFast,
            _ when LengthOf(request.TalkContent) > channel.CodeLimite => ChatRetCode.Msg_Error_Chat_LongText,
            _system => ChatRetCode.Msg_Error_Chat_CanNotTalk,
            _guild when Player.Guild.GuildId == 0 => ChatRetCode.Msg_Error_Chat_NoGuild,
            _team => ChatRetCode.Msg_Error_Chat_NoTeam,
            Private when request.ToUserId == Player.Role.UserId => ChatRetCode.Msg_Error_Chat_CanNotTalkSelf,
            Private when _server.Find(request.ToUserId) == null => ChatRetCode.Msg_Error_Chat_OfflineOrNoExist,
            Private when _server.Find(request.ToUserId)!.Friends.Blocked.Contains(Player.Role.UserId) => ChatRetCode.Msg_Error_Chat_Whisper_InTargetBlackList,
            _ => ChatRetCode.Msg_Error_Chat_None,
        };
    }

    /// <summary>Characters of Chinese and its like count twice.</summary>
    private static int LengthOf(string text) => text.Sum(static character => character is >= '\u4E00' and <= '\u9FBB' ? 2 : 1);

    private void Deliver(MSG_REQUEST_TALK request, TALK_BEAN talk)
    {
        if (request.ChannelType == _world)
        {
            _server.Chat.Say(talk);
            var language = LanguageOf(talk.TalkContent);
            var listener = Chatter.Pick(_server.Neighbours.All.Where(neighbour => neighbour.Role.Language == language).ToList());
            Later(_secondsToType, () => _server.Chat.Say(Answer(listener, talk.TalkContent)));
        }
        else if (request.ChannelType == Private && _server.Neighbours.Find(request.ToUserId) is { } neighbour)
        {
            Later(_secondsToType, () => _server.Whisper(Player.Role.UserId, Answer(neighbour, talk.TalkContent)));
        }
        else if (request.ChannelType == Private)
        {
            _server.Whisper(request.ToUserId, talk);
        }
    }

    private static uint LanguageOf(string text) => LengthOf(text) > text.Length ? Phrase.Chinese : Phrase.English;

    private TALK_BEAN Answer(PlayerState neighbour, string text) => Describe(neighbour, Chatter.Known.AnswerTo(text).In(LanguageOf(text)), Clock.Seconds);

    /// <summary>Now and then a neighbour says something by himself, and perhaps another one answers.</summary>
    private void Remark()
    {
        Later(_secondsBetweenRemarks + Random.Shared.Next(_secondsBetweenRemarks), Remark);
        if (!_server.IsLively)
        {
            return;
        }
        if (Random.Shared.Next(4) == 0)
        {
            Announce(Chatter.Pick(Chatter.Known.News));
            return;
        }
        var remark = Chatter.Pick(Chatter.Known.Remarks);
        var speakers = _server.Neighbours.All.OrderBy(static _ => Random.Shared.Next()).Take(2).ToList();
        Say(speakers[0], remark);
        if (remark.Answer is { } answer)
        {
            Later(_secondsToType * 2, () => Say(speakers[1], answer));
        }
    }

    private void Say(PlayerState neighbour, Phrase phrase) => _server.Chat.Say(Describe(neighbour, WordsOf(neighbour, phrase), 0));

    /// <summary>Who is used to English speaks the player's language.</summary>
    private string WordsOf(PlayerState neighbour, Phrase phrase) =>
        phrase.In(neighbour.Role.Language == Phrase.English ? Player.Role.Language : neighbour.Role.Language);

    private void Announce(Phrase phrase) => Send(new MSG_PUSH_TALK
    {
        ChannelType = _system,
        TalkData = new TALK_BEAN { FigureID = _bullhorn, TalkContent = string.Format(phrase.In(Player.Role.Language), Player.Role.Name), SendTime = Clock.Seconds },
    });
}
