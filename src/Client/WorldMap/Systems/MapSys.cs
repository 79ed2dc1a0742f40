using LoginMsg;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>
/// What all world maps have in common: it asks who is in sight, sends the player's home on its way, and hands what the server
/// tells of homes to the system of their kind of map.
/// </summary>
public sealed partial class MapSys : LoggedSys<MapSys>, ISubSys
{
    /// <summary>Seconds between two marches. What is asked for in between is dropped.</summary>
    private const double _moveDelayTime = 0.5;

    /// <summary>Server positions further apart than this are too far to sail there for the looks of it.</summary>
    private const int _far = 500;

    /// <summary>Steps a second.</summary>
    private const int _simulatedSpeed = 200;

    private double _nextMove;

    /// <summary>The systems of all maps on which players meet, by the server's word for each.</summary>
    internal Dictionary<EM_MAP_TYPE, ICastleReceiver> Kinds { get; } = new ICastleReceiver[]
    {
        MainMapSys.GetInstance(), MultiDungeonSys.GetInstance(), BorderlandSys.GetInstance(), GuildBossSys.GetInstance(), GuildHuntingSys.GetInstance(),
    }.ToDictionary(static system => system.kind);

    /// <summary>Asks the server to put the player's island on the map.</summary>
    public void RequestMapCastleState() => Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());

    /// <summary>Who is around a cell.</summary>
    public void RequestMapViewInfo(Vector2Int cell) =>
        Send(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = new ST_MAP_POINT { X = cell.x, Y = cell.y } });

    /// <summary>What the server is to give back with the player's home; 0 once it has arrived and everything is done.</summary>
    public void RequestSetCastleStateClientParam(int client_ret_arg) => Send(new MSG_REQUEST_MAP_SET_RET_ARG { ClientRetArg = client_ret_arg });

    /// <summary>The player's home sails there, or as near as it can come.</summary>
    /// <param name="target">A server position.</param>
    public void RequestMovePath(Vector2Int target, int client_ret_arg)
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (Time.Now < _nextMove || map == null || map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) is not HomeLogic home)
        {
            return;
        }
        _nextMove = Time.Now + _moveDelayTime;
        var start = new Vector2Int(home.data.role.posX, home.data.role.posY);
        var end = map.GetNearestValidPoint(start, target);
        if (map is not NewGuideMap)
        {
            map.pathFinderMgr?.RequestMoveToTargetPos(start, end, client_ret_arg);
        }
        else if (map.pathFinderMgr?.SearchTargetPosClient(start, end, client_ret_arg) is { } error and not 0)
        {
            Log.Error($"新手引导地图 寻路失败 错误码:{error}");
        }
        else
        {
            home.NotifyMoveEnd(end);
        }
    }

    public static bool IsTooFar(Vector2Int a, Vector2Int b)
    {
        var x = (long)a.x - b.x;
        var y = (long)a.y - b.y;
        return (x * x) + (y * y) > _far * _far;
    }

    /// <summary>A straight way that only this client knows.</summary>
    public static PathData CreateSimulateClientPath(ulong id, Vector2Int start, Vector2Int end, int client_ret_arg) => new()
    {
        unitId = id,
        endTime = Math.Max(1, (long)(Vector2.Distance(start, end) / _simulatedSpeed * 1000)),
        points = [start, end],
        attachment = PathData.ArrivedAttachment.Unpack(client_ret_arg),
    };

    /// <summary>Homes on other maps of the kind are none of the player's business.</summary>
    public void OnReceivePlayerCastleState(CastleState record)
    {
        var mapId = (short)(record.MapType >> 16);
        var player = PlayerSys.GetInstance().GetPlayerData();
        if (record.Info.BaseInfo.UserId == PlayerSys.OwnId || record.TeamSnakeList.Any(static follower => follower.BaseInfo.UserId == PlayerSys.OwnId))
        {
            player.MapId = mapId;
        }
        else if (mapId != player.MapId)
        {
            WorldMapSystem.LogWarning("当前地图ID:{0} 接收到其他地图ID:{1}的消息", player.MapId, mapId);
            return;
        }
        FindSystem(record.MapType)?.OnReceiveCastleMsg(record);
    }

    public MapBase? GetMap(EM_MAP_TYPE kind) => FindSystem((int)kind)?.map;

    /// <param name="map_type">The kind of map, and above it the map's number.</param>
    private ICastleReceiver? FindSystem(int map_type) => Kinds.GetValueOrDefault((EM_MAP_TYPE)(map_type & 0xFFFF));
}
