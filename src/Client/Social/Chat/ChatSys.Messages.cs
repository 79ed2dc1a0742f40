using ChatMsg;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Friend;
using Vantor.Sys.Guild;

namespace Vantor.Sys.Chat;

/// <content>
/// The messages of the chat. The server pushes the messages of most channels. Only those of the channels World and TeamHall must be
/// requested, including the player's own.
/// </content>
public sealed partial class ChatSys
{
    /// <summary>Minimum number of seconds between two messages of the player.</summary>
    private const int sendInterval = 4;

    /// <summary>Maximum number of messages that are announced to the screens at once.</summary>
    private const int _maxAnnounced = 4;

    private const int _notSentText = 22;

    /// <summary>The ids of the texts that tell the player why the server has refused a message.</summary>
    private static readonly Dictionary<ChatRetCode, int> _refusals = new()
    {
        [ChatRetCode.Msg_Error_Chat_UnknownErr] = _notSentText,
        [ChatRetCode.Msg_Error_Chat_Forbided] = 93012,
        [ChatRetCode.Msg_Error_Chat_OfflineOrNoExist] = 93013,
        [ChatRetCode.Msg_Error_Chat_NoGuild] = 93014,
        [ChatRetCode.Msg_Error_Chat_NoTeam] = 93015,
        [ChatRetCode.Msg_Error_Chat_Whisper_InTargetBlackList] = 93016,
        [ChatRetCode.Msg_Error_Chat_LongText] = 93017,
        [ChatRetCode.Msg_Error_Chat_LevelLimit] = 93018,
        [ChatRetCode.Msg_Error_Chat_TooFast] = 93019,
        [ChatRetCode.Msg_Error_Chat_CanNotTalk] = 93020,
        [ChatRetCode.Msg_Error_Chat_IllegalText] = 92154,
    };

    /// <summary>Messages that aren't in their channels yet. They are added together when all requested messages have arrived.</summary>
    private readonly List<ChatMessageData> _msgCache = [];

    /// <summary>Number of channels whose earlier messages haven't arrived yet.</summary>
    private int _requestHistoryCount;

    public void RegisterMessageCallback()
    {
        Hear(MSG_PUSH_TALK.Parser, ON_MSG_PUSH_TALK);
        Hear(MSG_RESP_TALK.Parser, ON_MSG_RESP_TALK);
        Hear(MSG_RESP_HISTORY.Parser, ON_MSG_RESP_HISTORY);
        Hear(MSG_PUSH_RELATION_OFFLINE_TALK.Parser, ON_MSG_PUSH_RELATION_OFFLINE_TALK);
        Hear(SysMessageTypes.SMT_WorldMap_TeamExit, On_SMT_WorldMap_TeamExit);
        Hear<MSG_MAP_TEAM_REASON>(SysMessageTypes.SMT_WorldMap_TeamCreate, On_SMT_WorldMap_TeamCreate);
        Hear<SimpleMemberInfo>(SysMessageTypes.SMT_WorldMap_TeamChangeEvent, DeleteMessagesAfterTeamChange);
        Hear(SysMessageTypes.SMT_Guild_Exit, (result, _) => ON_SMT_GuildExit(result));
    }

    /// <summary>Deletes the team channel's messages when the player isn't in the team any more. SMT_WorldMap_TeamExit doesn't report removals.</summary>
    /// <param name="change">The kind of the change. It is 1000 or more if the team only enters or leaves a dungeon; then the messages stay.</param>
    private void DeleteMessagesAfterTeamChange(int change, SimpleMemberInfo member)
    {
        if ((EM_MAP_TEAM_TYPE)change is EM_MAP_TEAM_TYPE.ETeamExit or EM_MAP_TEAM_TYPE.ETeamKickOut
            && member.userId == PlayerSys.OwnId)
        {
            RemoveChannelMsg(ChannelType.Team);
        }
    }

    /// <summary>Whether the player can write again after the last message. If not, tells them how long they have to wait.</summary>
    public bool CheckPauseOrExplain()
    {
        if (sendTimer > 0)
        {
            Toast(Text(SharedTexts.WritesTooFast, sendTimer.ToString()));
        }
        return sendTimer == 0;
    }

    /// <summary>Sends a message, or tells the player why that isn't possible. Doesn't check <see cref="sendTimer"/>, but restarts it.</summary>
    /// <param name="targetUserId">Id of the player, guild or team that gets the message; 0 for public channels.</param>
    public void RequestSendMsg(int channelType, ulong targetUserId, string msgContent, ChatMsgType msgType)
    {
        var refusal = (ChannelType)channelType switch
        {
            ChannelType.Guild when targetUserId == 0 => _refusals[ChatRetCode.Msg_Error_Chat_NoGuild],
            ChannelType.Team when targetUserId == 0 => _refusals[ChatRetCode.Msg_Error_Chat_NoTeam],
            ChannelType.PrivateChat when FriendSys.GetInstance().IsBlacklist(targetUserId) => SharedTexts.PlayerIsBlocked,
            _ => 0,
        };
        if (refusal != 0)
        {
            Toast(refusal);
            return;
        }
        SendOnce<MSG_RESP_TALK>(new MSG_REQUEST_TALK
        {
            ChannelType = (uint)channelType,
            ToUserId = targetUserId,
            TalkContent = msgContent,
            TalkMsgType = (uint)msgType,
        });
        sendTimer = sendInterval;
    }

    /// <summary>Requests the messages that were sent in a channel since the given time.</summary>
    /// <param name="isFirstLoad">Whether the chat is just starting. The messages then appear when all channels are loaded.</param>
    public void RequestHistory(int channelType, long time, bool isFirstLoad)
    {
        _requestHistoryCount += isFirstLoad ? 1 : 0;
        Send(new MSG_REQUEST_HISTORY { ChannelType = (uint)channelType, SendTime = time });
    }

    /// <summary>Requests the new messages of a channel, if the player has this channel.</summary>
    public void RequestNewMessages(ChannelType channel)
    {
        if (GetChannelData_UI((int)channel, userId: 0) is { } channelData)
        {
            // More messages may have been sent in the second of the latest one, so this second is requested again.
            RequestHistory((int)channel, Math.Max(0, (channelData.GetLatelyMsg()?.sendTime ?? 0) - 1), isFirstLoad: false);
        }
    }

    private static bool IsKnown(int channelType) => channelListBase.ContainsKey(channelType);

    private static bool MustBeRequested(ChannelType channel) => channel is ChannelType.World or ChannelType.TeamHall;

    private void ON_MSG_PUSH_TALK(MSG_PUSH_TALK push)
    {
        if (push.TalkData is not { } talk || !IsKnown((int)push.ChannelType))
        {
            return;
        }
        var partner = push.ChannelType == (int)ChannelType.PrivateChat ? talk.UserId : 0;
        var message = new ChatMessageData((int)push.ChannelType, partner, talk);
        if (isInit)
        {
            AddMsgData(message, isRead: false, isAnnounced: true);
        }
        else if (push.ChannelType != (int)ChannelType.Guild) // guild messages needn't be kept, because InitData requests all of them
        {
            _msgCache.Add(message);
        }
    }

    private void ON_MSG_RESP_TALK(MSG_RESP_TALK reply)
    {
        if (reply.RetCode != 0)
        {
            ShowRefusal(reply.RetCode);
        }
        else if (MustBeRequested((ChannelType)reply.ChannelType))
        {
            RequestNewMessages((ChannelType)reply.ChannelType);
        }
        else if (isInit)
        {
            AddMsgData(OwnMessage(reply), isRead: false, isAnnounced: true);
        }
        Post(SysMessageTypes.SMT_Chat_SendCallback, reply.RetCode, reply.ChannelType);
    }

    private static void ShowRefusal(int code)
    {
        if (_refusals.TryGetValue((ChatRetCode)code, out var text))
        {
            Toast(text);
            return;
        }
        Toast(Text(_notSentText) + code);
    }

    private static ChatMessageData OwnMessage(MSG_RESP_TALK reply)
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        return new ChatMessageData
        {
            channelType = (int)reply.ChannelType,
            targetId = reply.ChannelType == (int)ChannelType.PrivateChat ? reply.ToUserId : 0,
            senderId = PlayerSys.OwnId,
            name = player.Name,
            lv = player.Level,
            faceId = player.FaceId,
            guildName = GuildSys.GetInstance() is { hasGuild: true, GuildData.GuildMsgData: { } guild } ? guild.ShortName : "",
            msgContent = reply.TalkContent,
            msgType = (ChatMsgType)reply.TalkMsgType,
            sendTime = reply.SendTime,
        };
    }

    private void ON_MSG_RESP_HISTORY(MSG_RESP_HISTORY reply)
    {
        if (!isInit)
        {
            return;
        }
        if (reply.RetCode == 0 && GetChannelData_UI((int)reply.ChannelType, userId: 0) is { } channel)
        {
            var latest = _msgCache.FindLast(message => message.channelType == channel.channelType) ?? channel.GetLatelyMsg();
            // The world and the team hall are requested often, so a message can arrive twice.
            var knownUntil = latest != null && MustBeRequested((ChannelType)reply.ChannelType) ? latest.sendTime : long.MinValue;
            var knownOfLastSecond = channel.msgList.Concat(_msgCache).Where(message => message.sendTime == knownUntil).Select(GetIdentity).ToHashSet();
            // The server sends the newest message first.
            _msgCache.AddRange(reply.TalkDatas.Reverse().Where(talk => talk.SendTime >= knownUntil)
                .Select(talk => new ChatMessageData(channel.channelType, 0, talk)).Where(message => !knownOfLastSecond.Contains(GetIdentity(message))));
        }
        _requestHistoryCount = Math.Max(0, _requestHistoryCount - 1);
        if (_requestHistoryCount == 0)
        {
            AddHistoryMsg();
        }
    }

    private void ON_MSG_PUSH_RELATION_OFFLINE_TALK(MSG_PUSH_RELATION_OFFLINE_TALK push)
    {
        _msgCache.AddRange(push.TalkDatas.Reverse().Select(static talk => new ChatMessageData((int)ChannelType.PrivateChat, talk.UserId, talk)));
        if (isInit && _requestHistoryCount == 0)
        {
            AddHistoryMsg();
        }
    }

    /// <summary>Adds the collected messages to their channels, oldest first.</summary>
    private void AddHistoryMsg()
    {
        var messages = _msgCache.Where(message => !IsAlreadyStored(message)).OrderBy(static message => message.sendTime).ToList();
        _msgCache.Clear();
        for (var i = 0; i < messages.Count; i++)
        {
            var isRead = (ChannelType)messages[i].channelType is ChannelType.World or ChannelType.Guild or ChannelType.TeamHall;
            AddMsgData(messages[i], isRead, isAnnounced: i >= messages.Count - _maxAnnounced);
        }
        SortChannelByTime_UI();
    }

    /// <param name="isRead">Whether the message counts as read from the start.</param>
    /// <param name="isAnnounced">Whether screens are notified of the message.</param>
    private void AddMsgData(ChatMessageData message, bool isRead, bool isAnnounced)
    {
        AddChannel(message.channelType, message.targetId, message.name, message.faceId);
        var channel = GetChannelData_UI(message.channelType, message.targetId)!;
        channel.msgList.Add(message);
        if (message.senderId != PlayerSys.OwnId)
        {
            if (message.channelType == (int)ChannelType.PrivateChat)
            {
                channel.channelData.channelName = message.name;
                channel.channelData.faceId = message.faceId;
            }
            channel.noticeNum += isRead ? 0 : 1;
        }
        channel.saveCacheList.Add(message);
        channel.AddRow(message);
        InsertChannel_UI(message.channelType, message.targetId); // moves the channel up in the list
        if (isAnnounced)
        {
            Post(SysMessageTypes.SMT_Chat_MsgRecevied, isRead ? 1 : 0, message);
        }
    }
}
