using MapMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The system of the borderland, a map where players fight each other. The server opens it when enough players are waiting.</summary>
public sealed class BorderlandSys : MapKindSys<BorderlandSys, BorderlandMap>, ISubSys
{
    /// <summary>Whether the player is waiting for opponents.</summary>
    public bool isMatching { get; private set; }

    /// <summary>When the borderland closes, in seconds of the server clock.</summary>
    public long EndTime { get; private set; }

    public override EM_MAP_TYPE mapType => EM_MAP_TYPE.EMapTypePvp;

    public override bool HasLines => false;

    protected override string NotLoadedLogLine => "接收到玩家数据,但无主之地地图还未加载完成"; // "Player data has arrived, but the map isn't loaded yet."

    protected override bool SmoothsIslandMovement => false;

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_PVP_MAP_MATCH.Parser, ON_MSG_RESP_PVP_MAP_MATCH);
        Hear(MSG_RESP_PVP_MAP_MATCH_CANCEL.Parser, ON_MSG_RESP_PVP_MAP_MATCH_CANCEL);
        Hear(MSG_RESP_MAP_PVP_EXIT.Parser, ON_MSG_RESP_MAP_PVP_EXIT);
        Hear(MSG_PUSH_MAP_PVP_INFO.Parser, ON_MSG_PUSH_MAP_PVP_INFO);
    }

    public override void Clear()
    {
        base.Clear();
        isMatching = false;
        EndTime = 0;
    }

    /// <summary>Asks the server to look for opponents. The only type is 1.</summary>
    public void RequestPVPMatch(int type) => Send(new MSG_REQUEST_PVP_MAP_MATCH { Type = type });

    public void RequestPVPMatchCancel() => Send(new MSG_REQUEST_PVP_MAP_MATCH_CANCEL());

    public void RequestExit() => Send(new MSG_REQUEST_MAP_PVP_EXIT());

    protected override void LeaveMap() => SceneController.singleton.LeaveBorderLand();

    private void ON_MSG_RESP_PVP_MAP_MATCH(MSG_RESP_PVP_MAP_MATCH reply)
    {
        if (reply.RetCode == 0 && !isMatching)
        {
            isMatching = true;
            Post(SysMessageTypes.SMT_WorldMap_BorderlandMatch, 0, reply);
        }
        WorldMapSystem.LogWarning("ON_MSG_RESP_PVP_MAP_MATCH - 匹配响应 Msg:{0}", reply); // "Answer to the search for opponents"
    }

    private void ON_MSG_RESP_PVP_MAP_MATCH_CANCEL(MSG_RESP_PVP_MAP_MATCH_CANCEL reply) => EndMatch();

    private void ON_MSG_RESP_MAP_PVP_EXIT(MSG_RESP_MAP_PVP_EXIT reply)
    {
        WorldMapSystem.LogWarning("ON_MSG_RESP_MAP_PVP_EXIT - 退出场景的响应 Msg:{0}", reply); // "Answer to the request to leave"
        if (reply.RetCode == 0)
        {
            OnMapClosed(reply, E_ViewStatus.BORDERLAND);
        }
    }

    /// <summary>Enters the borderland, because enough players are waiting.</summary>
    private void ON_MSG_PUSH_MAP_PVP_INFO(MSG_PUSH_MAP_PVP_INFO message)
    {
        EndMatch();
        EndTime = message.RoomEndTm;
        SceneController.singleton.EnterBorderland();
    }

    /// <summary>Ends the search for opponents.</summary>
    private void EndMatch()
    {
        isMatching = false;
        Post(SysMessageTypes.SMT_WorldMap_BorderlandMatch); // the message has no payload, which means that the search has ended
    }
}
