using Vantor.Battle;
using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>
/// Base class of separate maps, such as that of a guild's hunt. The server opens such a map for the player and some simulated players, and closes it
/// when its time is over or the player leaves. Until then, this class answers the player's requests about the world map. Derived classes decide whom
/// the player can fight.
/// </summary>
internal abstract class RoomArea : Area
{
    /// <summary>Number of simulated players on the map.</summary>
    protected const int Others = 4;

    private readonly EM_MAP_TYPE _kind;
    private readonly Lazy<JpsPlus> _paths;

    private long _endsAt;

    /// <summary>The simulated player who has left last. The next one to come is another.</summary>
    private ulong _lastLeft;

    /// <summary>Number of the player's current visit to the map. Scheduled actions of an earlier visit are ignored.</summary>
    private int _visit;

    protected RoomArea(Session session, GameServer server, EM_MAP_TYPE kind, string obstacles)
        : base(session)
    {
        const int viewSize = 400;
        Server = server;
        _kind = kind;
        _paths = new Lazy<JpsPlus>(() => SeaChart.ReadWays(server.Tables, server.Log, obstacles));
        session.Before<MSG_REQUEST_MAP_VIEW_DETAIL_INFO>(request => RunIfOpen(() =>
        {
            var view = new MSG_RESP_MAP_VIEW_DETAIL_INFO { MapType = MapType, ViewPoint = request.ViewPoint, ViewWidth = viewSize, ViewHeight = viewSize, PlayerCastleList = { Homes.Values } };
            Monsters.ForEach(monster => monster.Show(view));
            Send(view);
        }));
        session.Before<MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE>(request => RunIfOpen(() => SailPlayer(request)));
        session.Before<MSG_REQUEST_MAP_PLAYER_CASTLE_STAY>(_ => RunIfOpen(() => Put(Id, PlaceOf(Homes[Id]))));
        session.Before<MSG_REQUEST_MAP_JUMP>(_ => RunIfOpen(() => Send(new MSG_RESP_MAP_JUMP { RetCode = (int)MapRetCode.Msg_Error_Map_Point })));
        session.Before<MSG_REQUEST_MAP_TEAM_SNAKE_JOIN>(_ => RunIfOpen(() => Send(new MSG_RESP_MAP_TEAM_SNAKE_JOIN { RetCode = (int)MapRetCode.Msg_Error_Map_Not_Open })));
        session.Before<MSG_REQUEST_MAP_TEAM_SNAKE_JOIN_CAPTAIN>(_ => RunIfOpen(() => Send(new MSG_RESP_MAP_TEAM_SNAKE_JOIN_CAPTAIN { RetCode = (int)MapRetCode.Msg_Error_Map_Not_Open })));
        session.Before<MSG_REQUEST_MAP_SET_RET_ARG>(request => RunIfOpen(() => Homes[Id].ClientRetArg = request.ClientRetArg));
        session.Before<MSG_REQUEST_MAP_ATK_PLAYER>(request => RunIfOpen(() => Attack(request.TargetUserId)));
        session.Before<MSG_REQUEST_MAP_ATK_MONSTER>(request => RunIfOpen(() => Send(new MSG_RESP_MAP_ATK_MONSTER
        {
            RetCode = (int)Attack(Monsters.Find(monster => monster.Id == request.AtkMonsterId)),
            AtkMonsterModel = request.AtkMonsterModel,
        })));
    }

    /// <summary>The map's type as clients know it: its kind, and the server from which the player comes.</summary>
    private int MapType => (Session.Map.ServerId << 16) | (int)_kind;

    protected GameServer Server { get; }

    protected ulong Id => Player.Role.UserId;

    /// <summary>The islands on the map by user id, including the player's. Empty while the player isn't there.</summary>
    protected Dictionary<ulong, CastleState> Homes { get; } = [];

    protected List<Monster> Monsters { get; } = [];

    public bool IsOpen => Homes.Count > 0;

    /// <summary>Id of the simulated player or monster whom the player fights; 0 for none.</summary>
    protected ulong Target { get; set; }

    /// <summary>Largest distance from <see cref="Middle"/> at which islands and monsters appear, in cells.</summary>
    protected virtual int Ring => 6;

    /// <summary>The cell in the middle of the map. The grid is turned by 45 degrees against the map's edges.</summary>
    protected virtual (int X, int Y) Middle => (100, 100);

    /// <summary>Whether the player's island can appear on a cell. False for cells behind something large, which would hide the island.</summary>
    protected virtual bool IsInFront((int X, int Y) cell) => true;

    /// <summary>The simulated players who can come to the map.</summary>
    protected virtual IEnumerable<ulong> Guests => Server.Neighbours.All.Select(static simulatedPlayer => simulatedPlayer.Role.UserId).Where(Server.IsOnline);

    /// <summary>Whether the map can close before its time is over, because there is nothing left to do.</summary>
    protected virtual bool IsOver => false;

    /// <summary>The message that tells the client that the player has left the map.</summary>
    protected abstract IMessage Farewell { get; }

    /// <summary>Opens the map for the player, with some simulated players.</summary>
    /// <param name="welcome">The message that tells the client that the player can enter.</param>
    protected void Open(long seconds, IMessage welcome)
    {
        _endsAt = Clock.Seconds + seconds;
        Homes.Clear();
        Homes[Id] = CreateIsland(Id, FindRoom(IsInFront));
        for (var i = 0; i < Others; i++)
        {
            LetSimulatedPlayerEnter();
        }
        Send(welcome);
        Send(Homes[Id]);
        var visit = ++_visit;
        Later(1, () => LetSimulatedPlayersAct(visit));
    }

    protected void Close()
    {
        Homes.Clear();
        Monsters.Clear();
        Send(Farewell);
    }

    protected virtual void Attack(ulong user) => Send(new MSG_RESP_MAP_ATK_PLAYER { RetCode = (int)MapRetCode.Msg_Error_Map_Not_Open });

    protected virtual MapRetCode Attack(Monster? monster) => MapRetCode.Msg_Error_Map_Not_Open;

    /// <summary>Leads the player into the battle with a monster.</summary>
    /// <param name="begin">Called when the battle starts. Before that, the player can still leave without a battle.</param>
    /// <param name="end">Called when the battle is over: whether the player has won, and the damage to the monster's core.</param>
    /// <param name="health">Health that the core has left from earlier battles; 0 for full health.</param>
    protected void Fight(E_CombatType kind, Monster monster, Action begin, Action<bool, long> end, long health = 0)
    {
        Battles.Leave(); // a player who is on the map has closed the last battle
        if (Battles.Prepare(kind, Tables.Get<NPCInfoList>()._List[monster.NpcId].Stage) is { } battle)
        {
            Target = monster.Id;
            battle.CoreHealth = health;
            battle.Began = begin;
            battle.Resumed = Homes.Clear; // a player who returns to this battle after a new login is no longer on this map
            battle.Left = (hasWon, damage) =>
            {
                Target = 0;
                end(hasWon, damage);
            };
            Battles.Begin(battle);
        }
    }

    /// <summary>Removes a beaten monster, and tells the client.</summary>
    protected void Fall(Monster monster)
    {
        Monsters.Remove(monster);
        Send(new MSG_PUSH_MAP_MONSTER_COMMON_DEATH
        {
            DeathList = { new MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.INNER_ST_DEATH_INFO { MonsterId = monster.Id, DeathReason = MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.EM_MONSTER_DEATH_REASON.AtkDeath } },
        });
    }

    /// <summary>Lets idle simulated players act. By default, the first of them sails to another place.</summary>
    protected virtual void LetAct(ReadOnlySpan<ulong> idle) => SailAbout(idle[0]);

    protected void SailAbout(ulong user)
    {
        if (!Server.IsLively)
        {
            return;
        }
        Sail(user, SeaChart.MiddleOf(FindRoom()), argument: 0, sequence: 0);
        Send(Homes[user]);
    }

    /// <summary>Lets another simulated player come to the map. Returns false if none is left.</summary>
    private bool LetSimulatedPlayerEnter()
    {
        var candidates = Guests.Where(user => !Homes.ContainsKey(user) && user != _lastLeft).ToArray();
        if (candidates.Length == 0)
        {
            return false;
        }
        Put(candidates[Random.Shared.Next(candidates.Length)], SeaChart.MiddleOf(FindRoom()));
        return true;
    }

    protected void Remove(ulong user)
    {
        if (Homes.Remove(user, out var island))
        {
            _lastLeft = user;
            var removed = new CastleState { Info = island.Info.Clone(), MapType = MapType };
            removed.Info.StayPoint = new() { X = -1, Y = -1 };
            Send(removed);
        }
    }

    protected void Put(ulong user, JPSWorldPoint position) => Send(Homes[user] = CreateIsland(user, position));

    protected JPSWorldPoint PlaceOf(CastleState island) => island.Status == EM_PLAYER_CASTLE_STATUS.EMove
        ? SeaChart.PlaceOn(island.PathList, (double)(Clock.Milliseconds - island.MarchStartTm) / Math.Max(1, island.MarchEndTm - island.MarchStartTm))
        : new JPSWorldPoint(island.Info.StayPoint.X, island.Info.StayPoint.Y);

    /// <summary>Finds a cell that has no island beside it once all islands have arrived.</summary>
    protected (int X, int Y) FindRoom(Predicate<(int X, int Y)>? isWanted = null)
    {
        const int maxTries = 500;
        for (var tries = 0; ; tries++)
        {
            var cell = (X: Middle.X + Random.Shared.Next(-Ring, Ring + 1), Y: Middle.Y + Random.Shared.Next(-Ring, Ring + 1));
            if (tries > maxTries || (isWanted?.Invoke(cell) != false && _paths.Value.IsFree(SeaChart.MiddleOf(cell))
                && Homes.Values.All(island => IsApart(cell, GoalOf(island), 1)) && Monsters.All(monster => IsApart(cell, monster.Cell, 3))))
            {
                return cell;
            }
        }
    }

    private static bool IsApart((int X, int Y) a, (int X, int Y) b, int distance) => Math.Max(Math.Abs(a.X - b.X), Math.Abs(a.Y - b.Y)) > distance;

    /// <summary>Returns the cell where an island stays, or where it is going to arrive.</summary>
    private static (int X, int Y) GoalOf(CastleState island) => SeaChart.CellOf(new JPSWorldPoint(island.Info.StayPoint.X, island.Info.StayPoint.Y));

    private static ulong IdOf(CastleState island) => island.Info.BaseInfo.UserId;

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
        var result = Sail(Id, new JPSWorldPoint(target.X, target.Y), request.ClientRetArg, request.MoveSeqId);
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_MOVE { RetCode = (int)result, MoveSeqId = request.MoveSeqId });
        if (result != MapRetCode.Msg_Error_Map_None)
        {
            Homes[Id].MoveSeqId = request.MoveSeqId;
        }
        Send(Homes[Id]);
    }

    /// <summary>
    /// Lets simulated players come and act every few seconds. Closes the map when its time is over, but not while the player fights.
    /// </summary>
    private void LetSimulatedPlayersAct(int visit)
    {
        const int pauseSeconds = 4;
        if (!IsOpen || visit != _visit)
        {
            return;
        }
        Later(pauseSeconds, () => LetSimulatedPlayersAct(visit));
        Arrive();
        if ((Clock.Seconds >= _endsAt || IsOver) && Target == 0)
        {
            if (Monsters.Count == 0 || Clock.Seconds >= _endsAt)
            {
                Close();
            }
            else
            {
                Fall(Monsters[0]); // so that the player sees its defeat before the map closes
            }
            return;
        }
        var idle = Homes.Values.Where(island => island.Status == EM_PLAYER_CASTLE_STATUS.ENone && IdOf(island) != Id && IdOf(island) != Target && !IsPlayerNear(island)).Select(IdOf).ToArray();
        Random.Shared.Shuffle(idle);
        if ((Homes.Count > Others || !LetSimulatedPlayerEnter()) && idle.Length > 0)
        {
            LetAct(idle);
        }
    }

    /// <summary>Whether the player is beside an island, or on the way to it. Such an island doesn't sail away.</summary>
    private bool IsPlayerNear(CastleState island)
    {
        const int maxDistance = 2;
        return !IsApart(GoalOf(Homes[Id]), SeaChart.CellOf(PlaceOf(island)), maxDistance);
    }

    private MapRetCode Sail(ulong user, JPSWorldPoint target, int argument, int sequence)
    {
        const int speed = 297; // as on all maps
        if (_paths.Value.Request_Path2(PlaceOf(Homes[user]), target, out var way) != JpsPlus.Result.Success)
        {
            return MapRetCode.Msg_Error_Map_Path;
        }
        var island = CreateIsland(user, target);
        island.Status = EM_PLAYER_CASTLE_STATUS.EMove;
        island.PathList.Add(way.ToArray().Select(static step => new ST_MAP_PATH_INFO { Point = new() { X = step.stWorldPoint.x, Y = step.stWorldPoint.y }, Lenth = step.lenth }));
        island.MarchStartTm = Clock.Milliseconds;
        island.MarchEndTm = island.MarchStartTm + (island.PathList[^1].Lenth / speed);
        island.ClientRetArg = argument;
        island.MoveSeqId = sequence;
        Homes[user] = island;
        if (user == Id)
        {
            Later((island.MarchEndTm - island.MarchStartTm) / 1000.0, Arrive);
        }
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Stops the islands that have reached their goal.</summary>
    private void Arrive()
    {
        foreach (var island in Homes.Values.Where(island => island.Status == EM_PLAYER_CASTLE_STATUS.EMove && island.MarchEndTm <= Clock.Milliseconds).ToArray())
        {
            var arrived = CreateIsland(IdOf(island), PlaceOf(island));
            arrived.ClientRetArg = island.ClientRetArg;
            arrived.MoveSeqId = island.MoveSeqId;
            Send(Homes[IdOf(island)] = arrived);
        }
    }

    private CastleState CreateIsland(ulong user, (int X, int Y) cell) => CreateIsland(user, SeaChart.MiddleOf(cell));

    private CastleState CreateIsland(ulong user, JPSWorldPoint position)
    {
        var info = Server.Map.Find(user)!.Info.Clone();
        info.StayPoint = new() { X = position.x, Y = position.y };
        info.InvincibleEndTm = 0;
        return new CastleState { Info = info, MapType = MapType };
    }
}
