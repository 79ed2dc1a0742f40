using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>
/// The world map with the islands of all players. A <c>CastleState</c> is the record of an island, in the form that clients get. Its <c>TeamSnakeList</c>
/// contains the islands that follow this one. Changes are saved before any client is told about them.
/// </summary>
internal sealed partial class WorldMap
{
    private const string _file = "worldmap";

    private readonly GameServer _server;
    private readonly PlayerStore _store;

    /// <summary>The islands, by user id. Each change replaces the record with a new object, because <see cref="MapArea"/> sends only new objects to clients.</summary>
    private readonly Dictionary<ulong, CastleState> _islands;

    public WorldMap(GameServer server, PlayerStore store)
    {
        _server = server;
        _store = store;
        Chart = new SeaChart(server.Tables, server.Log);
        _islands = store.Load<Dictionary<ulong, CastleState>>(_file, static islands => islands.Values.All(static island => island.Info.StayPoint != null && island.Info.BaseInfo != null)) ?? [];
        Monsters = new Monsters(server, store, Chart);
        // Ends the battles from before the restart, because they can't continue. Also stops islands that would only depart in the future: their times were
        // saved while the device's clock was wrong.
        foreach (var island in _islands.Values.Where(island => island.Status > EM_PLAYER_CASTLE_STATUS.EMove || island.MarchStartTm > server.Clock.Milliseconds))
        {
            SetIdleAt(island, ToPosition(island.Info.StayPoint));
        }
        MoveIslandsInside();
        foreach (var simulatedPlayer in server.SimulatedPlayers.All)
        {
            UpdateIsland(simulatedPlayer);
        }
        Save();
    }

    /// <summary>The fixed parts of the map, such as its obstacles.</summary>
    public SeaChart Chart { get; }

    public Monsters Monsters { get; }

    /// <summary>All islands, except those that sail in a line behind the island of their team's captain.</summary>
    public IEnumerable<CastleState> Islands => _islands.Values.Where(island => FindFollowedIsland(island.Info.BaseInfo.UserId) == null);

    /// <summary>Returns a short description of a player.</summary>
    public static ST_MAP_PLAYER_SIMPLE_INFO DescribePlayer(PlayerState player) => new()
    {
        UserId = player.Role.UserId,
        Lvl = (int)player.Role.Level,
        Name = player.Role.Name,
        FaceId = player.Role.FaceId,
        FaceFrame = player.Role.FaceFrame,
    };

    /// <summary>Returns a player's island, or null if there is none.</summary>
    public CastleState? Find(ulong user) => _islands.GetValueOrDefault(user);

    /// <summary>Updates what others see of a player. Gives the island of a new player a place on the map.</summary>
    public void UpdatePlayer(PlayerState player)
    {
        if (UpdateIsland(player))
        {
            Save();
        }
    }

    /// <summary>Returns where an island is now.</summary>
    public JPSWorldPoint PositionOf(CastleState island) => SeaChart.PositionOf(island, _server.Clock);

    /// <summary>
    /// Sends an island to a position, or beside another island that is there or going there. Returns why this isn't possible, or no error. Simulated
    /// captains only sail to where the islands behind theirs have room, too.
    /// </summary>
    /// <param name="argument">A number that the client gets back. It says what the client does when the island arrives; 0 for nothing.</param>
    /// <param name="sequence">The client's number for its request, which the client gets back; 0 if no client has asked the island to sail.</param>
    public MapRetCode Sail(CastleState island, JPSWorldPoint target, int argument = 0, int sequence = 0)
    {
        if (FindRefusal(island) is { } reason)
        {
            return reason;
        }
        // Keeps the island away from others. A target on an obstacle or outside the map isn't changed, and Request_Path2 refuses it.
        if (Chart.Paths.IsFree(target))
        {
            var user = island.Info.BaseInfo.UserId;
            var followers = FindFollowers(user);
            target = FindFreePosition(target, user, gap: IsFarEnoughFromIslands(target, user, followers) ? 0 : 2, gapToNpcs: 0, followers);
        }
        var result = Chart.Paths.Request_Path2(PositionOf(island), target, out var path);
        if (result != JpsPlus.Result.Success)
        {
            if (island.Status == EM_PLAYER_CASTLE_STATUS.ENone)
            {
                // The client already shows the island on its way, and moves it back when it gets this record. With the old argument, the client would
                // repeat what it did at the last arrival.
                Change(island, changed => (changed.ClientRetArg, changed.MoveSeqId) = (0, sequence));
            }
            return result == JpsPlus.Result.NoPath ? MapRetCode.Msg_Error_Map_Path : MapRetCode.Msg_Error_Map_Point;
        }
        var steps = SeaChart.ToSteps(path);
        if (_server.SimulatedPlayers.Find(island.Info.BaseInfo.UserId) != null && !HasRoomForLine(island, target, steps))
        {
            return MapRetCode.Msg_Error_Map_Path;
        }
        Change(island, changed =>
        {
            changed.Info.StayPoint = ToPoint(target);
            SeaChart.Depart(changed, steps, _server.Clock, argument, sequence);
        });
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Moves an island at once to a position, or beside another island there. Returns why this isn't possible, or no error.</summary>
    /// <param name="npcId">Id of the NPC or monster to which the island jumps; 0 for none.</param>
    public MapRetCode Jump(CastleState island, JPSWorldPoint target, int npcId = 0)
    {
        if (FindRefusal(island) is { } reason)
        {
            return reason;
        }
        if (!Chart.Paths.IsFree(target))
        {
            return MapRetCode.Msg_Error_Map_Point;
        }
        var position = FindFreePosition(target, island.Info.BaseInfo.UserId, gap: 2, gapToNpcs: 1, FindFollowers(island.Info.BaseInfo.UserId));
        Change(island, changed =>
        {
            SetIdleAt(changed, position);
            if (FindUnit(npcId, position) is { } unit)
            {
                SetHeading(changed, (new() { Point = ToPoint(position) }, new() { Point = ToPoint(unit) })); // clients turn the island in the same way
            }
            changed.ClientRetArg = 0;
        });
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Moves an island to another server. The map is the same on each server, but all simulated players are on the first.</summary>
    public void ChangeServer(CastleState island, int server)
    {
        Halt(island);
        Change(Find(island.Info.BaseInfo.UserId)!, changed => changed.MapType = MapTypeOf(server));
    }

    /// <summary>Stops an island on its way, where it is now.</summary>
    public void Halt(CastleState island)
    {
        if (island.Status == EM_PLAYER_CASTLE_STATUS.EMove)
        {
            var position = PositionOf(island);
            Change(island, changed => SetIdleAt(changed, position));
        }
    }

    /// <summary>Changes the number that says what the client does when the island arrives. Doesn't tell the client, which has sent this number itself.</summary>
    public void SetClientArgument(CastleState island, int argument)
    {
        island.ClientRetArg = argument;
        Save();
    }

    /// <summary>
    /// Stops the islands that have arrived or have announced an attack, updates the monsters, and lets simulated players sail and fight.
    /// </summary>
    public void Update()
    {
        foreach (var island in _islands.Values.Where(island => island.Status is EM_PLAYER_CASTLE_STATUS.EMove or EM_PLAYER_CASTLE_STATUS.EAtkPlayerPrepare
            && island.MarchEndTm <= _server.Clock.Milliseconds).ToArray())
        {
            Change(island, changed => SetIdleAt(changed, ToPosition(changed.Info.StayPoint)));
        }
        Monsters.Update();
        LetSimulatedPlayersAcceptDuels();
        LetSimulatedPlayersSail();
        LetSimulatedPlayersFight();
    }

    /// <summary>Returns why an island can't sail on its own, or null if it can.</summary>
    private MapRetCode? FindRefusal(CastleState island)
    {
        if (island.Status > EM_PLAYER_CASTLE_STATUS.EMove) // the island is in a battle
        {
            return MapRetCode.Msg_Error_Map_PlayerCastleStatueNotNone;
        }
        return FindFollowedIsland(island.Info.BaseInfo.UserId) != null ? MapRetCode.Msg_Error_Map_PlayerIsInSnakeTeam : null;
    }

    /// <summary>Moves islands that lie outside the map to where new players start, because an update may have made the map smaller.</summary>
    private void MoveIslandsInside()
    {
        if (Chart.Start is { } start)
        {
            foreach (var (user, island) in _islands.Where(island => !Chart.Contains(SeaChart.CellOf(ToPosition(island.Value.Info.StayPoint)))))
            {
                var freeCell = FindFreeCell(start, cell => IsCellFree(cell, user));
                SetIdleAt(island, SeaChart.MiddleOf(freeCell));
            }
        }
    }

    /// <summary>Updates the record of a player's island, or creates it. Returns whether anything has changed.</summary>
    private bool UpdateIsland(PlayerState player)
    {
        var id = player.Role.UserId;
        var info = Describe(player);
        if (Find(id) is { } island)
        {
            info.StayPoint = island.Info.StayPoint;
            info.IsPvp = island.Info.IsPvp;
            info.InvincibleEndTm = island.Info.InvincibleEndTm;
            if (info.Equals(island.Info))
            {
                return false;
            }
            _islands[id] = new CastleState(island) { Info = info };
            if (FindFollowedIsland(id) is { } captain)
            {
                Change(captain, changed => changed.TeamSnakeList[IndexOf(changed, id)] = info.Clone());
            }
            return true;
        }
        if (FindStartCell(player) is not { } cell)
        {
            return false;
        }
        info.StayPoint = ToPoint(SeaChart.MiddleOf(cell));
        _islands[id] = new CastleState { Info = info, MapType = MapTypeOf(server: 1) };
        return true;
    }

    /// <summary>Changes a record so that the island lies still at a position, and isn't in a battle.</summary>
    private void SetIdleAt(CastleState island, JPSWorldPoint position)
    {
        if (island is { Status: EM_PLAYER_CASTLE_STATUS.EMove, PathList.Count: > 1 })
        {
            SetHeading(island, SeaChart.SectionOf(island, _server.Clock));
        }
        island.Status = EM_PLAYER_CASTLE_STATUS.ENone;
        island.StatusValue = 0;
        island.Info.StayPoint = ToPoint(position);
        island.MarchStartTm = 0;
        island.MarchEndTm = 0;
    }

    /// <summary>Changes the record of an idle island so that the island lies in the direction of a section. The section replaces its path.</summary>
    private static void SetHeading(CastleState island, (ST_MAP_PATH_INFO From, ST_MAP_PATH_INFO To) section)
    {
        island.PathList.Clear();
        island.PathList.Add([section.From, section.To]);
    }

    /// <summary>Returns the number of a server's map for clients.</summary>
    private static int MapTypeOf(int server) => (server << 16) | (int)EM_MAP_TYPE.EMapTypeMain;

    private static JPSWorldPoint ToPosition(ST_WORLD_POINT point) => new(point.X, point.Y);

    private static ST_WORLD_POINT ToPoint(JPSWorldPoint position) => new() { X = position.x, Y = position.y };

    /// <summary>Replaces the record of an island with a changed copy, and saves it.</summary>
    private void Change(CastleState island, Action<CastleState> change)
    {
        var changed = island.Clone();
        change(changed);
        foreach (var follower in changed.TeamSnakeList) // they are always where the captain's island is
        {
            follower.StayPoint = ToPoint(PositionOf(changed));
        }
        _islands[island.Info.BaseInfo.UserId] = changed;
        Save();
    }

    private void Save() => _store.Save(_file, _islands);

    /// <summary>Returns what others see of a player's island, apart from its position.</summary>
    private CastleState.Types.INNER_ST_PLAYER_INFO Describe(PlayerState player)
    {
        const int coreIndex = 1; // the IndexId of the core on each island
        var role = player.Role;
        var guild = _server.Guilds.Of(player.Role.UserId)?.Info;
        return new()
        {
            BaseInfo = DescribePlayer(player),
            CoreLvl = player.Buildings.Find(static building => building.IndexId == coreIndex)?.Level ?? 1,
            GuildId = guild?.Id ?? 0,
            GuildShortName = guild?.ShortName ?? "",
            GuildFlagIndex = (uint)(guild?.WarFlagIndex ?? 0),
            Skin = (int)role.SkinId,
        };
    }
}
