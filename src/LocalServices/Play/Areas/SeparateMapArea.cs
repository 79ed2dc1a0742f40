using Vantor.Battle;
using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>
/// Base class of separate maps, such as that of a guild's hunt. The server opens such a map for the player and some simulated players. While the map is
/// open, this class answers the player's requests about the world map.
/// </summary>
internal abstract class SeparateMapArea : Area
{
    /// <summary>Number of simulated players on the map.</summary>
    protected const int SimulatedPlayerCount = 4;

    /// <summary>Largest distance from the player's island at which an attacker has reached it, in cells.</summary>
    private const int _attackDistance = 3;

    /// <summary>Islands must be more than this number of cells apart, so that they don't touch.</summary>
    private const int _distanceBetweenIslands = 1;

    private readonly EM_MAP_TYPE _kind;

    /// <summary>Finds ways around the map's obstacles.</summary>
    private readonly Lazy<JpsPlus> _pathFinder;

    private long _endsAt;

    /// <summary>Id of the simulated player who was last removed from the map; 0 for none. This player doesn't come back at once.</summary>
    private ulong _lastRemovedPlayer;

    /// <summary>Number of the player's current visit to the map. Scheduled actions of an earlier visit are ignored.</summary>
    private int _visit;

    /// <summary>Creates the area. While the separate map is open, this area answers requests about the world map.</summary>
    /// <param name="obstacles">Name of the file with the map's obstacles.</param>
    protected SeparateMapArea(Session session, GameServer server, EM_MAP_TYPE kind, string obstacles)
        : base(session)
    {
        const int viewSize = 400; // in cells, so that the view contains the whole map
        Server = server;
        _kind = kind;
        _pathFinder = new Lazy<JpsPlus>(() => SeaChart.ReadPaths(server.Tables, server.Log, obstacles));
        session.Intercept<MSG_REQUEST_MAP_VIEW_DETAIL_INFO>(request => RunIfOpen(() =>
        {
            Session.Map.ReturnFromBattle(); // the client shows the map, so the player has left the last battle
            var view = new MSG_RESP_MAP_VIEW_DETAIL_INFO { MapType = MapType, ViewPoint = request.ViewPoint, ViewWidth = viewSize, ViewHeight = viewSize, PlayerCastleList = { Islands.Values } };
            Monsters.ForEach(monster => monster.AddToMessage(view));
            Send(view);
        }));
        session.Intercept<MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE>(request => RunIfOpen(() => SailPlayer(request)));
        session.Intercept<MSG_REQUEST_MAP_PLAYER_CASTLE_STAY>(_ => RunIfOpen(() => PlaceIsland(OwnId, PositionOf(Islands[OwnId]))));
        session.Intercept<MSG_REQUEST_MAP_JUMP>(_ => RunIfOpen(() => Send(new MSG_RESP_MAP_JUMP { RetCode = (int)MapRetCode.Msg_Error_Map_Point })));
        session.Intercept<MSG_REQUEST_MAP_TEAM_SNAKE_JOIN>(_ => RunIfOpen(() => Send(new MSG_RESP_MAP_TEAM_SNAKE_JOIN { RetCode = (int)MapRetCode.Msg_Error_Map_Not_Open })));
        session.Intercept<MSG_REQUEST_MAP_TEAM_SNAKE_JOIN_CAPTAIN>(_ => RunIfOpen(() => Send(new MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN { RetCode = (int)MapRetCode.Msg_Error_Map_Not_Open })));
        session.Intercept<MSG_REQUEST_MAP_SET_RET_ARG>(request => RunIfOpen(() => Islands[OwnId].ClientRetArg = request.ClientRetArg));
        session.Intercept<MSG_REQUEST_MAP_ATK_PLAYER>(request => RunIfOpen(() => AttackIsland(request.TargetUserId)));
        session.Intercept<MSG_REQUEST_MAP_ATK_MONSTER>(request => RunIfOpen(() => Send(new MSG_RESP_MAP_ATK_MONSTER
        {
            RetCode = (int)AttackMonster(Monsters.Find(monster => monster.Id == request.AtkMonsterId)),
            AtkMonsterModel = request.AtkMonsterModel,
        })));
    }

    /// <summary>The map's type in messages: its kind, and the number of the server from which the player comes.</summary>
    private int MapType => (Session.Map.ServerId << 16) | (int)_kind;

    protected GameServer Server { get; }

    /// <summary>The islands on the map by user id, including the player's. Empty while the player isn't there.</summary>
    protected Dictionary<ulong, CastleState> Islands { get; } = [];

    protected List<Monster> Monsters { get; } = [];

    public bool IsOpen => Islands.Count > 0;

    /// <summary>Id of the simulated player or monster whom the player fights; 0 for none.</summary>
    protected ulong Target { get; set; }

    /// <summary>Largest distance from <see cref="Middle"/> at which islands and monsters appear, in cells. If there is no room, they appear farther away.</summary>
    protected virtual int MaxDistance => 6;

    /// <summary>The cell around which islands and monsters appear: by default, the middle of the map.</summary>
    protected virtual (int X, int Y) Middle => (100, 100);

    /// <summary>Whether the player's island can appear on a cell. False for cells behind something large, which would hide the island.</summary>
    protected virtual bool IsInFront((int X, int Y) cell) => true;

    /// <summary>The simulated players who can come to the map.</summary>
    protected virtual IEnumerable<ulong> Candidates => Server.SimulatedPlayers.All.Select(static simulatedPlayer => simulatedPlayer.Role.UserId).Where(Server.IsOnline);

    /// <summary>Whether the map can close before its time is over, because its only monster was beaten.</summary>
    protected virtual bool IsOver => false;

    /// <summary>The message that tells the client that the player has left the map.</summary>
    protected abstract IMessage ExitMessage { get; }

    /// <summary>
    /// Opens the map for the player, with some simulated players. If it is already open, only tells the client again that the player can enter.
    /// </summary>
    /// <param name="seconds">Time until the map closes.</param>
    /// <param name="welcome">The message that tells the client that the player can enter.</param>
    protected void OpenMap(long seconds, IMessage welcome)
    {
        if (IsOpen)
        {
            Send(welcome);
            Send(Islands[OwnId]);
            return;
        }
        _endsAt = Clock.Seconds + seconds;
        Islands[OwnId] = CreateIsland(OwnId, FindFreeCell(IsInFront));
        for (var i = 0; i < SimulatedPlayerCount; i++)
        {
            LetSimulatedPlayerEnter();
        }
        Send(welcome);
        Send(Islands[OwnId]);
        var visit = ++_visit;
        Later(1, () => UpdateMap(visit));
    }

    protected void Close()
    {
        Islands.Clear();
        Monsters.Clear();
        Send(ExitMessage);
    }

    /// <summary>Begins a battle against another island. By default, refuses it.</summary>
    protected virtual void AttackIsland(ulong user) => Send(new MSG_RESP_MAP_ATK_PLAYER { RetCode = (int)MapRetCode.Msg_Error_Map_Not_Open });

    /// <summary>Begins a battle against a monster. By default, refuses it.</summary>
    /// <param name="monster">Null if the client's monster isn't on the map.</param>
    protected virtual MapRetCode AttackMonster(Monster? monster) => MapRetCode.Msg_Error_Map_Not_Open;

    /// <summary>Leads the player into the battle with a monster.</summary>
    /// <param name="begin">Called when the battle starts, but not if the player leaves before.</param>
    /// <param name="end">Called when the battle is over: whether the player has won, and the damage to the monster's core.</param>
    /// <param name="health">Health that the core has left from earlier battles; 0 for full health.</param>
    protected void Fight(E_CombatType kind, Monster monster, Action begin, Action<bool, long> end, long health = 0)
    {
        Battles.Leave(); // a player who is on the map has closed the last battle
        if (Battles.Prepare(kind, Tables.Get<NPCInfoList>()._List[monster.NpcId].Stage) is { } battle)
        {
            Target = monster.Id;
            battle.CoreHealth = health;
            battle.Started = begin;
            battle.Resumed = Islands.Clear; // a player who returns to this battle after a new login is no longer on this map
            battle.Ended = (hasWon, damage) =>
            {
                Target = 0;
                end(hasWon, damage);
            };
            Battles.Begin(battle);
        }
    }

    /// <summary>Removes a beaten monster, and tells the client.</summary>
    protected void RemoveMonster(Monster monster)
    {
        Monsters.Remove(monster);
        Send(new MSG_PUSH_MAP_MONSTER_COMMON_DEATH
        {
            DeathList = { new MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.INNER_ST_DEATH_INFO { MonsterId = monster.Id, DeathReason = MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.EM_MONSTER_DEATH_REASON.AtkDeath } },
        });
    }

    /// <summary>Lets idle simulated players act. By default, the first of them sails to another place.</summary>
    protected virtual void LetAct(ReadOnlySpan<ulong> idlePlayers) => SailSomewhere(idlePlayers[0]);

    protected void SailSomewhere(ulong user)
    {
        if (Server.AreSimulatedPlayersActive)
        {
            SailTo(user, FindFreeCell());
        }
    }

    /// <summary>Lets a simulated player sail to the player's island. Returns the seconds until the arrival.</summary>
    protected double SailToPlayer(ulong user)
    {
        SailTo(user, FindFreeCell(GoalOf(Islands[OwnId]), _attackDistance));
        return Math.Max(0, Islands[user].MarchEndTm - Clock.Milliseconds) / 1000.0;
    }

    /// <summary>Whether an island is beside the player's island, which must not be sailing.</summary>
    protected bool HasReachedPlayer(CastleState island) => Islands[OwnId].Status == EM_PLAYER_CASTLE_STATUS.ENone
        && !IsApart(SeaChart.CellOf(PositionOf(island)), SeaChart.CellOf(PositionOf(Islands[OwnId])), _attackDistance);

    private void SailTo(ulong user, (int X, int Y) cell)
    {
        Sail(user, SeaChart.MiddleOf(cell), argument: 0, sequence: 0);
        Send(Islands[user]);
    }

    /// <summary>Lets another simulated player come to the map. Returns false if none is left.</summary>
    private bool LetSimulatedPlayerEnter()
    {
        var candidates = Candidates.Where(user => !Islands.ContainsKey(user) && user != _lastRemovedPlayer).ToArray();
        if (candidates.Length == 0)
        {
            return false;
        }
        PlaceIsland(candidates[Random.Shared.Next(candidates.Length)], SeaChart.MiddleOf(FindFreeCell()));
        return true;
    }

    /// <summary>Removes an island from the map, and tells the client. In the message, the position (-1, -1) stands for a removed island.</summary>
    protected void Remove(ulong user)
    {
        if (Islands.Remove(user, out var island))
        {
            _lastRemovedPlayer = user;
            var removed = new CastleState { Info = island.Info.Clone(), MapType = MapType };
            removed.Info.StayPoint = new() { X = -1, Y = -1 };
            Send(removed);
        }
    }

    protected void PlaceIsland(ulong user, JPSWorldPoint position) => Send(Islands[user] = CreateIsland(user, position));

    protected JPSWorldPoint PositionOf(CastleState island) => SeaChart.PositionOf(island, Clock);

    /// <summary>Returns a random free cell in the area where islands and monsters appear.</summary>
    protected (int X, int Y) FindFreeCell(Predicate<(int X, int Y)>? isWanted = null) => FindFreeCell(Middle, MaxDistance, isWanted);

    /// <summary>
    /// Returns a random cell without an obstacle, and not too near to a monster or an island. After many failed tries, returns any cell.
    /// </summary>
    /// <param name="maxDistance">Largest distance from the middle, in cells. If there is no room, the cell is farther away.</param>
    private (int X, int Y) FindFreeCell((int X, int Y) middle, int maxDistance, Predicate<(int X, int Y)>? isWanted = null)
    {
        const int maxTries = 500;
        const int triesPerDistance = 50; // after this many tries, the searched area grows by one cell on each side
        const int distanceToMonsters = 3;
        for (var tries = 0; ; tries++)
        {
            var distance = maxDistance + (tries / triesPerDistance);
            var cell = (X: middle.X + Random.Shared.Next(-distance, distance + 1), Y: middle.Y + Random.Shared.Next(-distance, distance + 1));
            if (tries > maxTries || (isWanted?.Invoke(cell) != false && _pathFinder.Value.IsFree(SeaChart.MiddleOf(cell))
                && Islands.Values.SelectMany(WayOf).All(taken => IsApart(cell, taken, _distanceBetweenIslands)) && Monsters.All(monster => IsApart(cell, monster.Cell, distanceToMonsters))))
            {
                return cell;
            }
        }
    }

    /// <summary>Whether two cells are more than a distance apart, horizontally or vertically.</summary>
    private static bool IsApart((int X, int Y) a, (int X, int Y) b, int distance) => Math.Max(Math.Abs(a.X - b.X), Math.Abs(a.Y - b.Y)) > distance;

    /// <summary>Returns the cell where an island stays, or where it is going to arrive.</summary>
    private static (int X, int Y) GoalOf(CastleState island) => SeaChart.CellOf(new JPSWorldPoint(island.Info.StayPoint.X, island.Info.StayPoint.Y));

    private static ulong IdOf(CastleState island) => island.Info.BaseInfo.UserId;

    /// <summary>Answers a request if the map is open. Otherwise returns false, and the usual areas answer it.</summary>
    private bool RunIfOpen(Action answer)
    {
        if (!IsOpen)
        {
            return false;
        }
        answer();
        return true;
    }

    private void SailPlayer(MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE request)
    {
        var target = request.TargetPoint ?? new();
        var result = Sail(OwnId, FindFreePosition(new JPSWorldPoint(target.X, target.Y)), request.ClientRetArg, request.MoveSeqId);
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_MOVE { RetCode = (int)result, MoveSeqId = request.MoveSeqId });
        if (result != MapRetCode.Msg_Error_Map_None)
        {
            Islands[OwnId].MoveSeqId = request.MoveSeqId;
        }
        Send(Islands[OwnId]);
    }

    /// <summary>
    /// Returns the position, or the nearest free one if the player's island would overlap another island or a monster there. On maps with monsters, ignores
    /// other islands, because all have to be beside a monster to attack it.
    /// </summary>
    private JPSWorldPoint FindFreePosition(JPSWorldPoint position)
    {
        const int maxDistance = 3;
        var (x, y) = SeaChart.CellOf(position);
        if (!_pathFinder.Value.IsFree(position) || !IsOccupied((x, y)))
        {
            return position; // if an obstacle is there, Sail returns an error
        }
        var offsets = Enumerable.Range(-maxDistance, (2 * maxDistance) + 1);
        var free = from dx in offsets
                   from dy in offsets
                   let cell = (x + dx, y + dy)
                   where !IsOccupied(cell) && _pathFinder.Value.IsFree(SeaChart.MiddleOf(cell))
                   orderby (dx * dx) + (dy * dy)
                   select SeaChart.MiddleOf(cell);
        return free.FirstOrDefault(position);

        bool IsOccupied((int X, int Y) cell) => Monsters.Count > 0
            ? IsOnMonster(cell)
            : Islands.Any(island => island.Key != OwnId && !IsApart(cell, GoalOf(island.Value), _distanceBetweenIslands));
    }

    /// <summary>
    /// Lets simulated players come and act every few seconds. Closes the map when its time is over or its only monster was beaten, but not
    /// while the player fights or is about to be attacked.
    /// </summary>
    private void UpdateMap(int visit)
    {
        const int pauseSeconds = 4;
        if (!IsOpen || visit != _visit)
        {
            return;
        }
        Later(pauseSeconds, () => UpdateMap(visit));
        Arrive();
        var isAttackAnnounced = Islands.Values.Any(static island => island.Status == EM_PLAYER_CASTLE_STATUS.EAtkPlayerPrepare);
        if ((Clock.Seconds >= _endsAt || IsOver) && Target == 0 && !isAttackAnnounced)
        {
            if (Monsters.Count == 0 || Clock.Seconds >= _endsAt)
            {
                Close();
            }
            else
            {
                RemoveMonster(Monsters[0]); // shows the player that the monster was beaten, a moment before the map closes
            }
            return;
        }
        // Islands beside the player's stay there, so that the player can attack them. If all are there, they act nevertheless.
        var isSurrounded = Islands.Values.All(IsPlayerNear);
        var idle = Islands.Values.Where(island => island.Status == EM_PLAYER_CASTLE_STATUS.ENone && IdOf(island) != OwnId && IdOf(island) != Target && (isSurrounded || !IsPlayerNear(island)))
            .Select(IdOf).ToArray();
        Random.Shared.Shuffle(idle);
        var hasNewcomer = Islands.Count <= SimulatedPlayerCount && LetSimulatedPlayerEnter();
        if (!hasNewcomer && idle.Length > 0)
        {
            LetAct(idle);
        }
    }

    /// <summary>Whether the player is beside an island, or on the way to it.</summary>
    private bool IsPlayerNear(CastleState island)
    {
        const int maxDistance = 2;
        return !IsApart(GoalOf(Islands[OwnId]), SeaChart.CellOf(PositionOf(island)), maxDistance);
    }

    /// <summary>Lets an island sail to a point. Returns an error if no way leads there.</summary>
    /// <param name="argument">The client's note about what to do on arrival. The server sends it back to the client.</param>
    /// <param name="sequence">The client's number for this move; 0 for simulated players.</param>
    private MapRetCode Sail(ulong user, JPSWorldPoint target, int argument, int sequence)
    {
        if (_pathFinder.Value.Request_Path2(PositionOf(Islands[user]), target, out var path) != JpsPlus.Result.Success)
        {
            return MapRetCode.Msg_Error_Map_Path;
        }
        if (FindDetour(user, target, out var detour) && !detour.SequenceEqual(path))
        {
            path = detour;
            sequence = 0; // the client has already sent the player's island on the direct way, and only takes another one without this number
        }
        var island = CreateIsland(user, target);
        SeaChart.Depart(island, SeaChart.ToSteps(path), Clock, argument, sequence);
        Islands[user] = island;
        if (user == OwnId)
        {
            Later((island.MarchEndTm - island.MarchStartTm) / 1000.0, Arrive);
        }
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Finds a way for an island around monsters and the other islands. Returns false if there is none.</summary>
    private bool FindDetour(ulong user, JPSWorldPoint target, out ReadOnlySpan<STMarchInfo> path)
    {
        var start = PositionOf(Islands[user]);
        // Islands at the start and the goal are no obstacles, because the island could neither leave nor arrive.
        var others = Islands.Values.Where(island => IdOf(island) != user).SelectMany(WayOf)
            .Where(cell => IsApart(cell, SeaChart.CellOf(start), _distanceBetweenIslands) && IsApart(cell, SeaChart.CellOf(target), _distanceBetweenIslands)).ToArray();
        return _pathFinder.Value.WithObstacles((x, y) => Array.Exists(others, cell => !IsApart(cell, (x, y), _distanceBetweenIslands)) || IsOnMonster((x, y)))
            .Request_Path2(start, target, out path) == JpsPlus.Result.Success;
    }

    /// <summary>Returns the cells of an island's remaining way, or its only cell if it doesn't sail.</summary>
    private IEnumerable<(int X, int Y)> WayOf(CastleState island)
    {
        const int millisecondsPerCell = 300; // a little less than an island needs
        for (var time = Clock.Milliseconds; island.Status == EM_PLAYER_CASTLE_STATUS.EMove && time < island.MarchEndTm; time += millisecondsPerCell)
        {
            yield return SeaChart.CellOf(SeaChart.PositionOn(island.PathList, (double)(time - island.MarchStartTm) / (island.MarchEndTm - island.MarchStartTm)));
        }
        yield return GoalOf(island);
    }

    private bool IsOnMonster((int X, int Y) cell) => Monsters.Exists(monster => Server.Map.IsNearMonster(cell, monster, maxDistance: 0));

    /// <summary>Stops the islands that have reached their goal.</summary>
    private void Arrive()
    {
        foreach (var island in Islands.Values.Where(island => island.Status == EM_PLAYER_CASTLE_STATUS.EMove && island.MarchEndTm <= Clock.Milliseconds).ToArray())
        {
            var arrived = CreateIsland(IdOf(island), PositionOf(island));
            arrived.ClientRetArg = island.ClientRetArg;
            arrived.MoveSeqId = island.MoveSeqId;
            Send(Islands[IdOf(island)] = arrived);
        }
    }

    private CastleState CreateIsland(ulong user, (int X, int Y) cell) => CreateIsland(user, SeaChart.MiddleOf(cell));

    private CastleState CreateIsland(ulong user, JPSWorldPoint position)
    {
        var info = Server.Map.Find(user)!.Info.Clone();
        info.StayPoint = new() { X = position.x, Y = position.y };
        info.InvincibleEndTm = 0;
        info.IsPvp = false; // the flag for duels has no meaning here
        return new CastleState { Info = info, MapType = MapType };
    }
}
