using LoginMsg;

namespace Vantor.LocalServices;

/// <summary>The servers between which the player can move the island. This program simulates all of them. All simulated players are on server 1.</summary>
internal sealed class ServerArea : Area
{
    private const int _maxLoad = 500;

    /// <summary>Number of players on each server, beginning with server 1. The last one is full.</summary>
    private static readonly int[] _loads = [212, 340, 471, _maxLoad];

    private readonly GameServer _server;

    /// <summary>Number of the server that is closing; 0 for none. The player can't move the island there.</summary>
    private int _closing;

    public ServerArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_SERVER_LIST>(request => Send(new MSG_RESP_SERVER_LIST { ServerType = MapTypeOf(request.ServerType), LoadList = { OpenServers } }));
        On<MSG_REQUEST_GET_SERVER_INFO>(request =>
        {
            var found = Find(request.ServerId);
            var result = found == null ? MapRetCode.Msg_Error_View_Map_Server_ID : MapRetCode.Msg_Error_Map_None;
            Send(new MSG_RESP_GET_SERVER_INFO { RetCode = (int)result, ReqData = request, LoadCnt = found?.LoadCnt ?? 0, LimitCnt = found?.LimitCnt ?? 0 });
        });
        On<MSG_REQUEST_CHANGE_SERVER>(ChangeServer);
    }

    /// <summary>All servers that aren't closing.</summary>
    private IEnumerable<MSG_RESP_SERVER_LIST.Types.ST_SERVER_INFO> OpenServers => Enumerable.Range(1, _loads.Length)
        .Where(id => id != _closing)
        .Select(static id => new MSG_RESP_SERVER_LIST.Types.ST_SERVER_INFO { ServerId = id, LoadCnt = _loads[id - 1], LimitCnt = _maxLoad });

    /// <summary>Closes the server of the player's island.</summary>
    public void Close()
    {
        _closing = Session.Map.ServerId;
        Send(new MSG_PUSH_MAP_SERVER_CLOSE { ServerType = MapTypeOf(0), ServerId = _closing });
    }

    /// <summary>Returns the type of map that a message means. Clients send 0 for the main map until they have seen it.</summary>
    private static int MapTypeOf(int type) => type == 0 ? (int)EM_MAP_TYPE.EMapTypeMain : type;

    private MSG_RESP_SERVER_LIST.Types.ST_SERVER_INFO? Find(int id) => OpenServers.FirstOrDefault(server => server.ServerId == id);

    private void ChangeServer(MSG_REQUEST_CHANGE_SERVER request)
    {
        request.ServerType = MapTypeOf(request.ServerType);
        if (Find(request.ServerId) is not { } server || server.LoadCnt >= server.LimitCnt)
        {
            Send(new MSG_RESP_CHANGE_SERVER { RetCode = (int)MapRetCode.Msg_Error_View_Map_Server_ID, Data = request });
            return;
        }
        LeaveTeam();
        Send(new MSG_RESP_CHANGE_SERVER { Data = request });
        Session.Map.ChangeServer(request.ServerId);
        Session.Siege.SendLords(); // the client forgets lords (strong monsters) when it changes the server
    }

    private void LeaveTeam()
    {
        var id = OwnId;
        if (_server.Teams.Of(id) is { } team)
        {
            var own = _server.Teams.Describe(team).PlayerList.First(player => player.UserId == id);
            _server.Teams.Leave(id);
            Send(new MSG_PUSH_MAP_TEAM_EVENT { EventType = EM_MAP_TEAM_TYPE.ETeamExit, User = own, TeamId = team.Id });
        }
    }
}
