using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>
/// The sea with the islands of all players: where they are, and where they sail. Changes are saved before any client is told, so that nothing is lost
/// with a connection or the server.
/// </summary>
internal sealed partial class WorldMap
{
    private const string _file = "worldmap";

    /// <summary>Speed of islands, in thousandths of a step per millisecond. The client uses the same speed.</summary>
    private const int _speed = 297;

    private readonly GameServer _server;
    private readonly PlayerStore _store;

    /// <summary>
    /// The islands, by user id. Each change creates a new record, so that an island has changed if its record isn't the one that was last sent.
    /// </summary>
    private readonly Dictionary<ulong, CastleState> _homes;

    public WorldMap(GameServer server, PlayerStore store)
    {
        _server = server;
        _store = store;
        Chart = new SeaChart(server.Tables, server.Log);
        _homes = store.Load<Dictionary<ulong, CastleState>>(_file, static homes => homes.Values.All(static home => home.Info.StayPoint != null && home.Info.BaseInfo != null)) ?? [];
        Monsters = new Monsters(server, store, Chart);
        foreach (var home in _homes.Values.Where(home => home.Status > EM_PLAYER_CASTLE_STATUS.EMove || home.MarchStartTm > server.Clock.Milliseconds))
        {
            Stop(home, PlaceOf(home.Info.StayPoint)); // its battle has ended with the server, or a wrong clock has put its start into the future
        }
        BringHomesInside();
        foreach (var neighbour in server.Neighbours.All)
        {
            UpdateHome(neighbour);
        }
        LetNeighboursDuel();
        Save();
    }

    public SeaChart Chart { get; }

    public Monsters Monsters { get; }

    /// <summary>All islands, except those that follow a captain.</summary>
    public IEnumerable<CastleState> Homes => _homes.Values.Where(home => FindLeader(home.Info.BaseInfo.UserId) == null);

    /// <summary>Returns a short description of a player.</summary>
    public static ST_MAP_PLAYER_SIMPLE_INFO Introduce(PlayerState player) => new()
    {
        UserId = player.Role.UserId,
        Lvl = (int)player.Role.Level,
        Name = player.Role.Name,
        FaceId = player.Role.FaceId,
        FaceFrame = player.Role.FaceFrame,
    };

    /// <summary>Returns a user's island, or null if there is none.</summary>
    public CastleState? Find(ulong user) => _homes.GetValueOrDefault(user);

    /// <summary>Updates what others see of a player. Gives the island of a new player a place on the map.</summary>
    public void Show(PlayerState player)
    {
        if (UpdateHome(player))
        {
            Save();
        }
    }

    /// <summary>Returns where an island is now.</summary>
    public JPSWorldPoint PlaceOf(CastleState home)
    {
        if (home.Status != EM_PLAYER_CASTLE_STATUS.EMove)
        {
            return PlaceOf(home.Info.StayPoint);
        }
        return SeaChart.PlaceOn(home.PathList, (double)(_server.Clock.Milliseconds - home.MarchStartTm) / Math.Max(1, home.MarchEndTm - home.MarchStartTm));
    }

    /// <summary>
    /// Sends an island to a position, or beside another island that is there or going there. If it can't get there, it stays on its current way.
    /// </summary>
    /// <param name="argument">The client's note of what it wants to do on arrival.</param>
    public MapRetCode March(CastleState home, JPSWorldPoint target, int argument, int sequence)
    {
        if (FindObstacle(home) is { } reason)
        {
            return reason;
        }
        target = Chart.Ways.IsFree(target) ? FindBeside(target, home.Info.BaseInfo.UserId, nearest: 1) : target;
        var result = Chart.Ways.Request_Path2(PlaceOf(home), target, out var path);
        if (result != JpsPlus.Result.Success)
        {
            if (home.Status == EM_PLAYER_CASTLE_STATUS.ENone)
            {
                Change(home, changed => (changed.ClientRetArg, changed.MoveSeqId) = (0, sequence));
            }
            return result == JpsPlus.Result.NoWay ? MapRetCode.Msg_Error_Map_Path : MapRetCode.Msg_Error_Map_Point;
        }
        var steps = path.ToArray().Select(step => new ST_MAP_PATH_INFO { Point = PointOf(step.stWorldPoint), Lenth = step.lenth }).ToArray();
        Change(home, changed =>
        {
            changed.Status = EM_PLAYER_CASTLE_STATUS.EMove;
            changed.Info.StayPoint = PointOf(target);
            changed.PathList.Clear();
            changed.PathList.Add(steps);
            changed.MarchStartTm = _server.Clock.Milliseconds;
            changed.MarchEndTm = changed.MarchStartTm + (steps[^1].Lenth / _speed);
            changed.ClientRetArg = argument;
            changed.MoveSeqId = sequence;
        });
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Moves an island to a position at once, or to the nearest one with room, since the player doesn't see who is there.</summary>
    public MapRetCode Jump(CastleState home, JPSWorldPoint target)
    {
        if (FindObstacle(home) is { } reason)
        {
            return reason;
        }
        if (!Chart.Ways.IsFree(target))
        {
            return MapRetCode.Msg_Error_Map_Point;
        }
        var position = FindBeside(target, home.Info.BaseInfo.UserId, nearest: 2);
        Change(home, changed =>
        {
            Stop(changed, position);
            changed.ClientRetArg = 0;
        });
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Moves an island to another server. Each server has the same sea, but other players.</summary>
    public void ChangeServer(CastleState home, int server)
    {
        Halt(home);
        Change(Find(home.Info.BaseInfo.UserId)!, changed => changed.MapType = MapTypeOf(server));
    }

    /// <summary>Stops an island on its way, where it is now.</summary>
    public void Halt(CastleState home)
    {
        if (home.Status == EM_PLAYER_CASTLE_STATUS.EMove)
        {
            var position = PlaceOf(home);
            Change(home, changed => Stop(changed, position));
        }
    }

    /// <summary>Updates the client's note after it has done what it wanted to do on arrival. The change isn't sent back.</summary>
    public void Note(CastleState home, int argument)
    {
        home.ClientRetArg = argument;
        Save();
    }

    public void DoWhatIsDue()
    {
        foreach (var home in _homes.Values.Where(home => home.Status == EM_PLAYER_CASTLE_STATUS.EMove && home.MarchEndTm <= _server.Clock.Milliseconds).ToArray())
        {
            Change(home, changed => Stop(changed, PlaceOf(changed.Info.StayPoint)));
        }
        Monsters.DoWhatIsDue();
        LetNeighboursSail();
        LetNeighboursFight();
    }

    /// <summary>Returns why an island can't sail on its own, or null if it can.</summary>
    private MapRetCode? FindObstacle(CastleState home) =>
        home.Status > EM_PLAYER_CASTLE_STATUS.EMove ? MapRetCode.Msg_Error_Map_PlayerCastleStatueNotNone
        : FindLeader(home.Info.BaseInfo.UserId) != null ? MapRetCode.Msg_Error_Map_PlayerIsInSnakeTeam : null;

    /// <summary>Moves islands that lie outside back onto the map, which an update may have made smaller.</summary>
    private void BringHomesInside()
    {
        if (Chart.Start is { } start)
        {
            foreach (var (user, home) in _homes.Where(home => !Chart.Contains(SeaChart.CellOf(PlaceOf(home.Value.Info.StayPoint)))))
            {
                Stop(home, SeaChart.MiddleOf(FindRoom(start, cell => IsRoomAt(cell, user), first: 0, step: 1)));
            }
        }
    }

    /// <summary>Updates the record of a player's island, or creates it. Returns whether anything has changed.</summary>
    private bool UpdateHome(PlayerState player)
    {
        var id = player.Role.UserId;
        var info = Describe(player);
        if (Find(id) is { } home)
        {
            info.StayPoint = home.Info.StayPoint;
            info.IsPvp = home.Info.IsPvp;
            info.InvincibleEndTm = home.Info.InvincibleEndTm;
            if (info.Equals(home.Info))
            {
                return false;
            }
            _homes[id] = new CastleState(home) { Info = info };
            if (FindLeader(id) is { } captain)
            {
                Change(captain, changed => changed.TeamSnakeList[IndexOf(changed, id)] = info.Clone());
            }
            return true;
        }
        if (FindBerth(player) is not { } berth)
        {
            return false;
        }
        info.StayPoint = PointOf(SeaChart.MiddleOf(berth));
        _homes[id] = new CastleState { Info = info, MapType = MapTypeOf(1) };
        return true;
    }

    private static void Stop(CastleState home, JPSWorldPoint position)
    {
        home.Status = EM_PLAYER_CASTLE_STATUS.ENone;
        home.StatusValue = 0;
        home.Info.StayPoint = PointOf(position);
        home.PathList.Clear();
        home.MarchStartTm = 0;
        home.MarchEndTm = 0;
    }

    private static int MapTypeOf(int server) => (server << 16) | (int)EM_MAP_TYPE.EMapTypeMain;

    private static JPSWorldPoint PlaceOf(ST_WORLD_POINT point) => new(point.X, point.Y);

    private static ST_WORLD_POINT PointOf(JPSWorldPoint position) => new() { X = position.x, Y = position.y };

    private void Change(CastleState home, Action<CastleState> change)
    {
        var changed = home.Clone();
        change(changed);
        foreach (var follower in changed.TeamSnakeList)
        {
            follower.StayPoint = PointOf(PlaceOf(changed));
        }
        _homes[home.Info.BaseInfo.UserId] = changed;
        Save();
    }

    private void Save() => _store.Keep(_file, _homes);

    private CastleState.Types.INNER_ST_PLAYER_INFO Describe(PlayerState player)
    {
        var role = player.Role;
        var guild = _server.Guilds.Of(player.Role.UserId)?.Info;
        return new()
        {
            BaseInfo = Introduce(player),
            CoreLvl = player.Buildings.Find(static building => building.IndexId == 1)?.Level ?? 1,
            GuildId = guild?.Id ?? 0,
            GuildShortName = guild?.ShortName ?? "",
            GuildFlagIndex = (uint)(guild?.WarFlagIndex ?? 0),
            Skin = (int)role.SkinId,
        };
    }
}
