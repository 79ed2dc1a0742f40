using LoginMsg;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>The system for what all maps have in common. Requests the units around the camera, and sends the player's island to other places.</summary>
public sealed partial class MapSys : LoggedSys<MapSys>, ISubSys
{
    /// <summary>Seconds after a request to sail in which further ones are ignored.</summary>
    private const double _moveDelayTime = 0.5;

    /// <summary>Distance above which an island is put in its new place instead of sailing there. In the server's units, which are smaller than a cell.</summary>
    private const int _maxSailDistance = 500;

    /// <summary>Speed on paths that exist only in this client, in the server's units per second.</summary>
    private const int _simulatedSpeed = 200;

    /// <summary>When the next request to sail is accepted, in seconds since the start of the game.</summary>
    private double _nextMove;

    /// <summary>The systems of all maps where players meet, by type of map.</summary>
    internal Dictionary<EM_MAP_TYPE, IIslandReceiver> MapSystems { get; } = new IIslandReceiver[]
    {
        MainMapSys.GetInstance(), MultiDungeonSys.GetInstance(), BorderlandSys.GetInstance(), GuildBossSys.GetInstance(), GuildHuntingSys.GetInstance(),
    }.ToDictionary(static system => system.mapType);

    /// <summary>Requests the records of the player's island and team, and the state of the monster siege.</summary>
    public void RequestMapCastleState() => Send(new MSG_REQUEST_LOGIN_FIRST_ENTRY_MAP());

    /// <summary>Requests the units around a cell.</summary>
    public void RequestMapViewInfo(Vector2Int cell) =>
        Send(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO { ViewPoint = new ST_MAP_POINT { X = cell.x, Y = cell.y } });

    /// <summary>
    /// Tells the server the purpose of a march, as a packed <see cref="PathData.ArrivedAttachment"/>. The server returns this value with the island's
    /// record. Send 0 after arrival.
    /// </summary>
    public void RequestSetCastleStateClientParam(int client_ret_arg) => Send(new MSG_REQUEST_MAP_SET_RET_ARG { ClientRetArg = client_ret_arg });

    /// <summary>Sends the player's island to a place, or as near to it as possible.</summary>
    /// <param name="target">A position in the server's coordinates, which are finer than cells.</param>
    /// <param name="client_ret_arg">The purpose of the march, as a packed <see cref="PathData.ArrivedAttachment"/>.</param>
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
        if (map is not NewGuideMap) // NewGuideMap is a map for the tutorial, not used yet
        {
            map.pathFinderMgr?.RequestMoveToTargetPos(start, end, client_ret_arg);
        }
        else if (map.pathFinderMgr?.SearchTargetPosClient(start, end, client_ret_arg) is { } error and not 0)
        {
            Log.Error($"新手引导地图 寻路失败 错误码:{error}"); // "No path was found on the tutorial's map."
        }
        else
        {
            home.NotifyMoveEnd(end); // the server doesn't know that the island sails, and so won't confirm the end
        }
    }

    /// <summary>Whether two server positions are so far apart that an island is put in its new place instead of sailing there.</summary>
    public static bool IsTooFar(Vector2Int a, Vector2Int b)
    {
        var x = (long)a.x - b.x;
        var y = (long)a.y - b.y;
        return (x * x) + (y * y) > _maxSailDistance * _maxSailDistance;
    }

    /// <summary>Creates a straight path that exists only in this client.</summary>
    public static PathData CreateSimulateClientPath(ulong id, Vector2Int start, Vector2Int end, int client_ret_arg) => new()
    {
        unitId = id,
        endTime = Math.Max(1, (long)(Vector2.Distance(start, end) / _simulatedSpeed * 1000)),
        points = [start, end],
        attachment = PathData.ArrivedAttachment.Unpack(client_ret_arg),
    };

    /// <summary>Passes the record of an island to the system of its map. Ignores islands on maps where the player isn't.</summary>
    public void OnReceivePlayerCastleState(CastleState record)
    {
        var mapId = GetMapId(record.MapType);
        var player = PlayerSys.GetInstance().GetPlayerData();
        if (record.Info.BaseInfo.UserId == PlayerSys.OwnId || record.TeamSnakeList.Any(static follower => follower.BaseInfo.UserId == PlayerSys.OwnId))
        {
            player.MapId = mapId;
        }
        else if (mapId != player.MapId)
        {
            WorldMapSystem.LogWarning("当前地图ID:{0} 接收到其他地图ID:{1}的消息", player.MapId, mapId); // "On map {0}, a message of another map {1} has arrived"
            return;
        }
        FindMapSystem(record.MapType)?.OnReceiveCastleMsg(record);
    }

    public MapBase? GetMap(EM_MAP_TYPE mapType) => FindMapSystem((int)mapType)?.map;

    /// <summary>Whether islands on a map can follow a captain in a line.</summary>
    public bool HasLines(MapBase map)
    {
        foreach (var system in MapSystems.Values)
        {
            if (system.map == map)
            {
                return system.HasLines;
            }
        }
        return false;
    }

    /// <summary>Returns the id of a map, which is in the upper 16 bits.</summary>
    private static short GetMapId(int map_type) => (short)(map_type >> 16);

    /// <param name="map_type">The type of map in the lower 16 bits, and the map's id above them.</param>
    private IIslandReceiver? FindMapSystem(int map_type) => MapSystems.GetValueOrDefault((EM_MAP_TYPE)(map_type & 0xFFFF));
}
