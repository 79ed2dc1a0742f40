using System.Collections;
using GuildMsg;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.Guild;

namespace Vantor.Sys.WorldMap;

/// <summary>The system of the guild hunt. Once a week, each guild books a time, at which its members hunt monsters on a separate map.</summary>
public sealed class GuildHuntingSys : MapKindSys<GuildHuntingSys, GuildHuntingMap>, ISubSys
{
    /// <summary>The guilds, ordered by score. Panels keep a reference to this list, so it is never replaced.</summary>
    private readonly List<ST_GUILD_HUNT_GUILD_INFO> _rankList = [];

    /// <summary>
    /// What the server has last reported about the guild's hunt; null before that. Its Session is the time that the guild has booked. Its
    /// ActivitySeesion is the time of the hunt that is running now.
    /// </summary>
    public MSG_RESP_GUILD_HUNT_ACTIVITY_INFO? curHuntInfo { get; private set; }

    public GUILD_HUNT_STATE_TYPE curHuntState { get; private set; }

    /// <summary>Number of attacks that the player has left.</summary>
    public int remainAtkCnt { get; set; }

    /// <summary>Whether guilds can book hunts now, or the hunt of the player's guild is running.</summary>
    public bool showRedPoint => curHuntState switch
    {
        GUILD_HUNT_STATE_TYPE.EBooking => true,
        GUILD_HUNT_STATE_TYPE.EHungting => curHuntInfo is { ActivitySeesion: { } running } info && running.Equals(info.Session),
        _ => false,
    };

    private static ulong guildId => GuildSys.GetInstance() is { hasGuild: true, GuildData: { } guild } ? guild.GuildId : 0;

    public override EM_MAP_TYPE mapType => EM_MAP_TYPE.EMapTypeGuildHunt;

    protected override string NotLoadedLogLine => "接收到玩家数据,但联盟狩猎地图还未加载完成"; // "Player data has arrived, but the map isn't loaded yet."

    public void RegisterMessageCallback()
    {
        Hear(MSG_GUILD_HUNT_BOOKING_OPEN.Parser, ON_MSG_GUILD_HUNT_BOOKING_OPEN);
        Hear(MSG_GUILD_HUNT_BOOKING_CLOSE.Parser, ON_MSG_GUILD_HUNT_BOOKING_CLOSE);
        Hear(MSG_GUILD_HUNT_ACTIVITY_CLOSE.Parser, ON_MSG_GUILD_HUNT_ACTIVITY_CLOSE);
        Hear(MSG_GUILD_HUNT_ACTIVITY_OPEN.Parser, ON_MSG_GUILD_HUNT_ACTIVITY_OPEN);
        Hear(MSG_RESP_GUILD_HUNT_ACTIVITY_INFO.Parser, ON_MSG_RESP_GUILD_HUNT_ACTIVITY_INFO);
        Hear(MSG_RESP_GUILD_HUNT_SCORE_RANK.Parser, ON_MSG_RESP_GUILD_HUNT_SCORE_RANK);
        Hear(MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK.Parser, ON_MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK);
        Hear(MSG_RESP_BOOKING_GUILD_HUNT.Parser, ON_MSG_RESP_BOOKING_GUILD_HUNT);
        Hear(MSG_RESP_GUILD_HUNT_BOOKING_INFOS.Parser, ON_MSG_RESP_GUILD_HUNT_BOOKING_INFOS);
        Hear(MSG_RESP_GUILD_HUNT_GROUP_MEMBERS.Parser, ON_MSG_RESP_GUILD_HUNT_GROUP_MEMBERS);
        Hear(MSG_PUSH_MAP_GUILD_HUNT_INFO.Parser, ON_MSG_PUSH_MAP_GUILD_HUNT_INFO);
        Hear(MSG_RESP_GUILD_HUNT_ENTRY_ROOM.Parser, ON_MSG_RESP_GUILD_HUNT_ENTRY_ROOM);
        Hear(MSG_RESP_MAP_GUILD_HUNT_EXIT.Parser, ON_MSG_RESP_MAP_GUILD_HUNT_EXIT);
    }

    public override void Clear()
    {
        base.Clear();
        _rankList.Clear();
        (curHuntInfo, curHuntState, remainAtkCnt) = (null, GUILD_HUNT_STATE_TYPE.ENone, 0);
    }

    public void RequestEnterScene() => Send(new MSG_REQUEST_GUILD_HUNT_ENTRY_ROOM());

    public void RequestExitScene() => Send(new MSG_REQUEST_MAP_GUILD_HUNT_EXIT());

    public void RequestGuildHuntInfo() => Send(new MSG_REQUEST_GUILD_HUNT_ACTIVITY_INFO { GuildId = guildId });

    public void RequestGuildHuntScoreRank() => Send(new MSG_REQUEST_GUILD_HUNT_SCORE_RANK());

    /// <summary>A routine that requests the scores every 30 seconds during a hunt.</summary>
    public IEnumerator RequestScoresRepeatedly()
    {
        const float pause = 30;
        while (true)
        {
            yield return Wait.Seconds(pause);
            if (curHuntState == GUILD_HUNT_STATE_TYPE.EHungting)
            {
                RequestGuildHuntScoreRank();
            }
        }
    }

    /// <summary>Requests the ranking of the guilds in the last hunt.</summary>
    public void RequestGuildHuntHistoryScoreRank() => Send(new MSG_REQUEST_GUILD_HUNT_HISTORY_SCORE_RANK());

    /// <summary>Books a time for the guild's hunt, by its weekday and first hour in the server's time zone.</summary>
    /// <param name="weekday">From 1 for Monday to 7 for Sunday.</param>
    public void RequestBookingGuildHunt(int weekday, int hour) =>
        SendOnce<MSG_RESP_BOOKING_GUILD_HUNT>(new MSG_REQUEST_BOOKING_GUILD_HUNT { GuildId = guildId, Session = new() { Weekday = weekday, Hour = hour } });

    /// <summary>Requests how many guilds have booked each time.</summary>
    public void RequestGuildBookingInfo() => Send(new MSG_REQUEST_GUILD_HUNT_BOOKING_INFOS());

    /// <summary>Requests the guilds of the group in which the player's guild competes.</summary>
    public void RequestGuildHuntGroupMembers() => Send(new MSG_REQUEST_GUILD_HUNT_GROUP_MEMBERS { GuildId = guildId });

    protected override void LeaveMap() => SceneController.singleton.LeaveGuildHunting();

    private void ON_MSG_GUILD_HUNT_BOOKING_OPEN(MSG_GUILD_HUNT_BOOKING_OPEN message) => SetState(GUILD_HUNT_STATE_TYPE.EBooking);

    private void ON_MSG_GUILD_HUNT_BOOKING_CLOSE(MSG_GUILD_HUNT_BOOKING_CLOSE message) => SetState(GUILD_HUNT_STATE_TYPE.ENone);

    private static void ON_MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK(MSG_RESP_GUILD_HUNT_HISTORY_SCORE_RANK reply) =>
        PostIf(reply.RetCode == 0, SysMessageTypes.SMT_GuildHunt_HistoryRank, reply);

    private static void ON_MSG_RESP_GUILD_HUNT_BOOKING_INFOS(MSG_RESP_GUILD_HUNT_BOOKING_INFOS reply) => Post(SysMessageTypes.SMT_GuildHunt_GetBookingInfo, 0, reply);

    private static void ON_MSG_RESP_GUILD_HUNT_GROUP_MEMBERS(MSG_RESP_GUILD_HUNT_GROUP_MEMBERS reply) => PostIf(reply.RetCode == 0, SysMessageTypes.SMT_GuildHunt_GetGroupInfo, reply);

    private static void PostIf(bool isSuccess, SysMessageTypes type, object reply)
    {
        if (isSuccess)
        {
            Post(type, 0, reply);
        }
    }

    private static void ON_MSG_PUSH_MAP_GUILD_HUNT_INFO(MSG_PUSH_MAP_GUILD_HUNT_INFO message)
    {
        Log.Warning($"联盟狩猎 进入场景 {message}"); // "Guild hunt: enters the map"
        Post(SysMessageTypes.SMT_GuildHunt_EnterScene);
        SceneController.singleton.EnterGuildHunting();
    }

    private static void ON_MSG_RESP_GUILD_HUNT_ENTRY_ROOM(MSG_RESP_GUILD_HUNT_ENTRY_ROOM reply)
    {
        const int noHuntText = 676518;
        Log.Warning($"联盟狩猎 请求进入 {reply}"); // "Guild hunt: answer to the request to enter"
        if (reply.RetCode == (int)MapRetCode.Msg_Error_GuildHunt_NotExistRoom && !PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.GuildHunt))
        {
            return; // the player's level is too low, which the server doesn't say
        }
        if (reply.RetCode != 0)
        {
            var text = (MapRetCode)reply.RetCode switch
            {
                MapRetCode.Msg_Error_Map_PlayerIsInDuplicate => SharedTexts.LeaveDungeonFirst,
                MapRetCode.Msg_Error_GuildHunt_NotExistRoom => noHuntText,
                _ => 0,
            };
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"The server has refused to open the map of the guild hunt: code {reply.RetCode}", text);
        }
    }

    /// <summary>Leaves the map even if the server has refused this, so that the player can't get stuck there.</summary>
    private void ON_MSG_RESP_MAP_GUILD_HUNT_EXIT(MSG_RESP_MAP_GUILD_HUNT_EXIT reply)
    {
        Log.Warning($"联盟狩猎 退出场景 {reply}"); // "Guild hunt: leaves the map"
        OnMapClosed(reply, E_ViewStatus.GUILDHUNTING);
    }

    private void SetState(GUILD_HUNT_STATE_TYPE state)
    {
        curHuntState = state;
        Post(SysMessageTypes.SMT_GuildHunt_StateChange);
    }

    private void ON_MSG_GUILD_HUNT_ACTIVITY_OPEN(MSG_GUILD_HUNT_ACTIVITY_OPEN message)
    {
        curHuntInfo?.ActivitySeesion = message.Session;
        SetState(GUILD_HUNT_STATE_TYPE.EHungting);
    }

    /// <summary>Ends the hunt. If the guild had booked this hunt, also removes the booking.</summary>
    private void ON_MSG_GUILD_HUNT_ACTIVITY_CLOSE(MSG_GUILD_HUNT_ACTIVITY_CLOSE message)
    {
        const int huntIsOverText = 676520;
        if (curHuntInfo is { } info)
        {
            if (message.Session != null && message.Session.Equals(info.Session))
            {
                info.Session = new();
                Toast(huntIsOverText);
            }
            info.ActivitySeesion = new();
        }
        SetState(GUILD_HUNT_STATE_TYPE.ENone);
    }

    private void ON_MSG_RESP_GUILD_HUNT_ACTIVITY_INFO(MSG_RESP_GUILD_HUNT_ACTIVITY_INFO reply)
    {
        if (reply.RetCode != 0)
        {
            Log.Warning($"The server hasn't sent the state of the guild hunt: code {reply.RetCode}");
            return;
        }
        curHuntInfo = reply;
        curHuntState = reply.State;
        Post(SysMessageTypes.SMT_GuildHunt_GetHuntInfo, 0, reply);
    }

    /// <summary>Sorts the guilds by score. Guilds with equal scores are sorted by the time when they reached them.</summary>
    private void ON_MSG_RESP_GUILD_HUNT_SCORE_RANK(MSG_RESP_GUILD_HUNT_SCORE_RANK reply)
    {
        if (reply.RetCode != 0)
        {
            return;
        }
        remainAtkCnt = reply.RemainAtkCnt;
        _rankList.Clear();
        _rankList.AddRange(reply.GuildList.OrderByDescending(static guild => guild.Score).ThenBy(static guild => guild.ScoreTm));
        Post(SysMessageTypes.SMT_GuildHunt_Rank, reply.RemainAtkCnt, _rankList);
    }

    private void ON_MSG_RESP_BOOKING_GUILD_HUNT(MSG_RESP_BOOKING_GUILD_HUNT reply)
    {
        if (reply.RetCode != 0)
        {
            Toast(GuildRefusals.Of(reply.RetCode));
            Log.Warning($"报名联盟狩猎 返回 MSG_RESP_BOOKING_GUILD_HUNT  redCode:{reply.RetCode}"); // "Guild hunt: answer to the booking."
            return;
        }
        curHuntInfo?.Session = reply.Session;
        Post(SysMessageTypes.SMT_GuildHunt_OnBooking, 0, reply);
    }
}
