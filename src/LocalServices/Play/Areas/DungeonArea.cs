using BattleServerMsg;
using DuplicateMsg;
using Vantor.Battle;
using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>Team dungeons: on a map of their own, the members of a team follow their captain, and fight the monsters region by region.</summary>
internal sealed class DungeonArea : Area
{
    /// <summary>Id of the first monster in a dungeon. The monsters of the world map have other ids.</summary>
    private const ulong _firstMonsterId = 1_200_000;

    /// <summary>Number of monsters a day that bring a reward, enough for two visits.</summary>
    private const int _rewardedMonstersADay = 8;

    private readonly GameServer _server;
    private readonly List<MONSTER_INFO> _monsters = [];

    /// <summary>The dungeon in which the player is; null for none.</summary>
    private DungeonSceneInfo? _dungeon;

    /// <summary>The cells of each region of the dungeon's map, by the region's id.</summary>
    private Dictionary<int, List<(int X, int Y)>> _regionCells = [];

    /// <summary>Regions that have no monsters yet.</summary>
    private Queue<int> _unfilledRegions = [];

    /// <summary>The player's island in the dungeon. Each march replaces this object, so that the end of an earlier march can be ignored.</summary>
    private CastleState _island = new();

    /// <summary>The monster that the player has chosen to fight; null for none.</summary>
    private MONSTER_INFO? _target;
    private ulong _nextMonsterId = _firstMonsterId;

    public DungeonArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_MAP_ENTRY_DUPLICATE>(EnterDungeon);
        On<MSG_REQUEST_EXIT_TEAM_DUPLICATE>(_ => Close());
        On<MSG_REQUEST_CHALLENGE_TEAM_DUPLICATE>(ChooseMonster);
        On<MSG_REQUEST_NPC_INTERACTION>(_ => Send(new MSG_RESP_NPC_INTERACTION())); // the player talks to an NPC, which changes nothing here
        // In a dungeon, these requests are about the dungeon's map. Outside of one, other parts of the server answer them.
        session.Intercept<MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE>(request => RunIfOpen(() => MoveIsland(request)));
        session.Intercept<MSG_REQUEST_MAP_SET_RET_ARG>(request => RunIfOpen(() => _island.ClientRetArg = request.ClientRetArg)); // the client's note about what to do on arrival
        session.Intercept<MSG_REQUEST_MAP_JUMP>(_ => RunIfOpen(() => Send(new MSG_RESP_MAP_JUMP { RetCode = (int)MapRetCode.Msg_Error_Map_Point }))); // refused: islands can't jump in a dungeon
        session.Intercept<MSG_REQUEST_DUPLICATE_BATTLE>(_ => _target != null && RunIfOpen(Fight));
    }

    /// <summary>Whether the player's team is in a dungeon, even while the player looks at their own island.</summary>
    public bool IsOpen => _dungeon != null;

    /// <summary>
    /// Executes an action if the player is in a dungeon. Outside of a dungeon, returns false, so that other parts of the server answer the request.
    /// </summary>
    private bool RunIfOpen(Action answer)
    {
        if (_dungeon != null)
        {
            answer();
        }
        return _dungeon != null;
    }

    /// <summary>Takes the player out of the dungeon. To be called when the player leaves the team. Does nothing outside of a dungeon.</summary>
    public void Leave() => RunIfOpen(Close);

    /// <summary>Takes the player and the team into a dungeon. The answer makes the client forget the team, so the team is sent again.</summary>
    private void EnterDungeon(MSG_REQUEST_MAP_ENTRY_DUPLICATE request)
    {
        var team = _server.Teams.Of(OwnId);
        var island = _server.Map.Find(OwnId);
        var dungeon = Tables.Get<DungeonSceneInfoList>().List.GetValueOrDefault(request.DuplicateId);
        var result = Check();
        if (result != MapRetCode.Msg_Error_Map_None)
        {
            Send(new MSG_RESP_MAP_ENTRY_DUPLICATE { RetCode = (int)result, DuplicateId = request.DuplicateId });
            return;
        }
        _dungeon = dungeon!;
        _regionCells = WorldMapFile.Read(new BinaryReader(new MemoryStream(Tables.ReadMap($"{_dungeon.Scene}.txt")))).allRegions;
        _unfilledRegions = new(_dungeon.AreaInfo.Keys);
        _monsters.Clear();
        // The upper 16 bits of the map type are the server's id.
        _island = new CastleState { Info = island!.Info.Clone(), MapType = (Session.Map.ServerId << 16) | (int)EM_MAP_TYPE.EMapTypeTeamDuplicate };
        PlaceIsland(SeaChart.MiddleOf(_regionCells[_dungeon.BornAreaId][0]));
        Send(new MSG_RESP_MAP_ENTRY_DUPLICATE { DuplicateId = request.DuplicateId, PlayerData = _island });
        SendTeam(MSG_MAP_TEAM_REASON.ETeamReasonEntryDungeon);
        Send(_island);
        Send(new MSG_NOTICE_TEAM_DUPLICATE_INFO { MonsterData = { FillNextRegion() }, PlayerData = { _island } });

        MapRetCode Check()
        {
            if (team == null || island == null)
            {
                return MapRetCode.Msg_Error_Map_PlayerNotJoinTeam;
            }
            // The captain can only enter when all other members follow.
            if (team.Captain != OwnId || island.TeamSnakeList.Count != team.Members.Count - 1)
            {
                return MapRetCode.Msg_Error_Map_PlayerNotCaptain;
            }
            return dungeon == null ? MapRetCode.Msg_Error_Map_DuplicateNotExsit : MapRetCode.Msg_Error_Map_None;
        }
    }

    private void Close()
    {
        _dungeon = null;
        Send(new MSG_PUSH_MAP_EXIT_DUPLICATE { UserId = OwnId });
        SendTeam(MSG_MAP_TEAM_REASON.ETeamReasonEntryMap);
        Session.Map.SendOwnIsland();
    }

    private void SendTeam(MSG_MAP_TEAM_REASON reason)
    {
        if (_server.Teams.Of(OwnId) is { } team)
        {
            var info = _server.Teams.Describe(team);
            info.Reason = reason;
            Send(info);
        }
    }

    /// <summary>Places the monsters of the next region, and returns them. One is near the player, to show the way.</summary>
    private List<MONSTER_INFO> FillNextRegion()
    {
        const int minDistance = 4; // in cells
        if (!_unfilledRegions.TryDequeue(out var region))
        {
            return [];
        }
        var cells = _regionCells[region].ToArray();
        Random.Shared.Shuffle(cells);
        var (x, y) = SeaChart.CellOf(SeaChart.PositionOf(_island, Clock));
        var nearest = Array.IndexOf(cells, cells.MinBy(cell => Math.Max(Math.Abs(cell.X - x), Math.Abs(cell.Y - y))));
        // The first monster gets the cell nearest to the player.
        (cells[0], cells[nearest]) = (cells[nearest], cells[0]);
        List<(int X, int Y)> taken = [];
        foreach (var kind in _dungeon!.AreaInfo[region].MonsterInfos.SelectMany(static row => Enumerable.Repeat(row.MonsterId, row.Number)))
        {
            var cell = Array.Find(cells, cell => taken.TrueForAll(other => Math.Max(Math.Abs(other.X - cell.X), Math.Abs(other.Y - cell.Y)) >= minDistance));
            taken.Add(cell);
            var position = SeaChart.MiddleOf(cell);
            // Hp only says whether the monster is alive: it is beaten in one battle, or not at all.
            _monsters.Add(new MONSTER_INFO { Id = _nextMonsterId++, MonsterId = kind, Pos = new() { X = position.x, Y = position.y }, Hp = 1 });
        }
        return _monsters[^taken.Count..];
    }

    /// <summary>Moves the player's island in a straight line, since dungeons have no obstacles.</summary>
    private void MoveIsland(MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE request)
    {
        const int thousandthsPerUnit = 1000;
        var from = SeaChart.PositionOf(_island, Clock);
        var to = request.TargetPoint ?? new();
        var length = (int)(Math.Sqrt(Math.Pow(to.X - from.x, 2) + Math.Pow(to.Y - from.y, 2)) * thousandthsPerUnit);
        PlaceIsland(new JPSWorldPoint(to.X, to.Y)); // where the island stays after the march; during the march, its position depends on PathList
        SeaChart.Depart(_island, [new() { Point = new() { X = from.x, Y = from.y } }, new() { Point = to, Lenth = length }], Clock, request.ClientRetArg, request.MoveSeqId);
        var march = _island;
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_MOVE { MoveSeqId = request.MoveSeqId });
        Send(march);
        Later((march.MarchEndTm - march.MarchStartTm) / 1000.0, () =>
        {
            if (_island == march && _dungeon != null)
            {
                PlaceIsland(new JPSWorldPoint(to.X, to.Y));
                _island.ClientRetArg = march.ClientRetArg;
                _island.MoveSeqId = march.MoveSeqId;
                Send(_island);
            }
        });
    }

    /// <summary>Replaces the player's island by a copy that rests at a position. Also updates the islands that follow it.</summary>
    private void PlaceIsland(JPSWorldPoint position)
    {
        _island = _island.Clone();
        _island.TeamSnakeList.Clear();
        _island.TeamSnakeList.Add(_server.Map.Find(OwnId)!.TeamSnakeList.Select(static member => member.Clone()));
        _island.Status = EM_PLAYER_CASTLE_STATUS.ENone;
        _island.Info.StayPoint = new() { X = position.x, Y = position.y };
        _island.ClientRetArg = 0;
        _island.PathList.Clear();
    }

    /// <summary>Chooses the monster to fight. The client then asks for the battle.</summary>
    private void ChooseMonster(MSG_REQUEST_CHALLENGE_TEAM_DUPLICATE request)
    {
        _target = _monsters.Find(monster => monster.Id == request.MonsterId);
        Send(new MSG_RESP_CHALLENGE_TEAM_DUPLICATE { RetCode = (int)(_target == null ? DuplicateRetCode.Msg_Error_Duplicate_Monster_Not_Exist : DuplicateRetCode.Msg_Error_Duplicate_None), MonsterId = request.MonsterId });
    }

    /// <summary>Begins the team's battle against the monster that the captain has chosen.</summary>
    private void Fight()
    {
        var monster = _target!;
        _target = null;
        var npc = Tables.Get<NPCInfoList>()._List[monster.MonsterId];
        if (Battles.Prepare(E_CombatType.TeamDungeon, npc.Stage) is not { } battle)
        {
            Send(new MSG_RESP_DUPLICATE_BATTLE { Error = BATTLE_ERROR_TYPE.EtNoExist });
            return;
        }
        var followers = _island.TeamSnakeList.Select(static member => member.BaseInfo.UserId).ToArray();
        Send(new MSG_NOTICE_MONSTER_UPDATE { Id = monster.Id, Hp = monster.Hp, Status = EM_MONSTER_STATUS.EMonsterAtk, AtkPlayerIdList = { OwnId, followers } });
        Battles.AddAllies(battle, followers.Select(_server.Find).OfType<PlayerState>());
        battle.GetReward = () => Player.Prizes.TryTake(E_CombatType.TeamDungeon, _rewardedMonstersADay, Clock.Today) ? [.. ItemArea.RollDropList(Tables, npc.DropList)] : [];
        battle.Ended = (hasWon, _) => EndBattle(monster, hasWon);
        Battles.Begin(battle);
    }

    private void EndBattle(MONSTER_INFO monster, bool hasWon)
    {
        Send(new MSG_NOTICE_MONSTER_UPDATE { Id = monster.Id, Hp = hasWon ? 0 : monster.Hp, Status = hasWon ? EM_MONSTER_STATUS.EMonsterDeath : EM_MONSTER_STATUS.EMonsterNone });
        if (hasWon && _monsters.Remove(monster) && _monsters.Count == 0 && _dungeon != null)
        {
            Send(new MSG_NOTICE_CREATE_MONSTER { Data = { FillNextRegion() } });
        }
    }
}
