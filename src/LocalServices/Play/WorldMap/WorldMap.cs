using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>
/// The sea on which the homes of all players float: where each one is, and where it sails. It is kept before anyone hears of a
/// change, so that nothing is lost with a connection or with the server.
/// </summary>
internal sealed partial class WorldMap
{
    private const string _file = "worldmap";

    /// <summary>Thousandths of a step that a home sails in a millisecond. The client reckons with the same.</summary>
    private const int _speed = 297;

    private readonly GameServer _server;
    private readonly PlayerStore _store;

    /// <summary>By user id. What changes gets a new record, so whoever has told the old one knows that there is something to tell.</summary>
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
            Stop(home, PlaceOf(home.Info.StayPoint)); // its fight has ended with the server, or it would begin to sail only when a wrong clock says so
        }
        BringIn();
        foreach (var neighbour in server.Neighbours.All)
        {
            Place(neighbour);
        }
        LetNeighboursDuel();
        Save();
    }

    public SeaChart Chart { get; }

    public Monsters Monsters { get; }

    /// <summary>Of those in a line only the captain's.</summary>
    public IEnumerable<CastleState> Homes => _homes.Values.Where(home => FindLeader(home.Info.BaseInfo.UserId) == null);

    /// <summary>A player in few words.</summary>
    public static ST_MAP_PLAYER_SIMPLE_INFO Introduce(PlayerState player) => new()
    {
        UserId = player.Role.UserId,
        Lvl = (int)player.Role.Level,
        Name = player.Role.Name,
        FaceId = player.Role.FaceId,
        FaceFrame = player.Role.FaceFrame,
    };

    /// <summary>Null while there is no map, or nobody has come with this id.</summary>
    public CastleState? Find(ulong user) => _homes.GetValueOrDefault(user);

    /// <summary>Gives a player who comes for the first time a place, and lets all see what has changed about him.</summary>
    public void Show(PlayerState player)
    {
        if (Place(player))
        {
            Save();
        }
    }

    /// <summary>Where a home is now.</summary>
    public JPSWorldPoint PlaceOf(CastleState home)
    {
        if (home.Status != EM_PLAYER_CASTLE_STATUS.EMove)
        {
            return PlaceOf(home.Info.StayPoint);
        }
        return SeaChart.PlaceOn(home.PathList, (double)(_server.Clock.Milliseconds - home.MarchStartTm) / Math.Max(1, home.MarchEndTm - home.MarchStartTm));
    }

    /// <summary>Sends a home on its way: there, or beside whoever lies there or is about to. One that can't go there stays on the way that it has.</summary>
    /// <param name="argument">The client's own note of what it wants to do there.</param>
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

    /// <summary>Puts a home somewhere else at once: there, or where there is room. Who sends it can't see who is there.</summary>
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
        var place = FindBeside(target, home.Info.BaseInfo.UserId, nearest: 2);
        Change(home, changed =>
        {
            Stop(changed, place);
            changed.ClientRetArg = 0;
        });
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>The sea exists several times, each on a server with a number of its own.</summary>
    public void ChangeServer(CastleState home, int server)
    {
        Halt(home);
        Change(Find(home.Info.BaseInfo.UserId)!, changed => changed.MapType = MapTypeOf(server));
    }

    /// <summary>Ends a march where the home is.</summary>
    public void Halt(CastleState home)
    {
        if (home.Status == EM_PLAYER_CASTLE_STATUS.EMove)
        {
            var place = PlaceOf(home);
            Change(home, changed => Stop(changed, place));
        }
    }

    /// <summary>The client has done what it wanted to do at the end of its way. It needn't hear that again.</summary>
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

    /// <summary>Why a home can't go anywhere by itself, or null.</summary>
    private MapRetCode? FindObstacle(CastleState home) =>
        home.Status > EM_PLAYER_CASTLE_STATUS.EMove ? MapRetCode.Msg_Error_Map_PlayerCastleStatueNotNone
        : FindLeader(home.Info.BaseInfo.UserId) != null ? MapRetCode.Msg_Error_Map_PlayerIsInSnakeTeam : null;

    /// <summary>The map may have become smaller: nobody sails back from outside.</summary>
    private void BringIn()
    {
        if (Chart.Start is { } start)
        {
            foreach (var (user, home) in _homes.Where(home => !Chart.Contains(SeaChart.CellOf(PlaceOf(home.Value.Info.StayPoint)))))
            {
                Stop(home, SeaChart.MiddleOf(FindRoom(start, cell => IsRoomAt(cell, user), first: 0, step: 1)));
            }
        }
    }

    /// <returns>Something has changed.</returns>
    private bool Place(PlayerState player)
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

    private static void Stop(CastleState home, JPSWorldPoint place)
    {
        home.Status = EM_PLAYER_CASTLE_STATUS.ENone;
        home.StatusValue = 0;
        home.Info.StayPoint = PointOf(place);
        home.PathList.Clear();
        home.MarchStartTm = 0;
        home.MarchEndTm = 0;
    }

    private static int MapTypeOf(int server) => (server << 16) | (int)EM_MAP_TYPE.EMapTypeMain;

    private static JPSWorldPoint PlaceOf(ST_WORLD_POINT point) => new(point.X, point.Y);

    private static ST_WORLD_POINT PointOf(JPSWorldPoint place) => new() { X = place.x, Y = place.y };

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
