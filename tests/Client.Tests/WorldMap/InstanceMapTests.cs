using System.Collections.Concurrent;
using DuplicateMsg;
using MapMsg;
using Vantor.DevTools;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Base;
using Vantor.UI.Role;
using Vantor.UI.World;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the smaller maps that players enter from the world map, such as team dungeons.</summary>
public sealed class InstanceMapTests : IDisposable
{
    /// <summary>Id of a team dungeon.</summary>
    private const int _dungeon = 1001;

    /// <summary>Id of another player.</summary>
    private const ulong _other = 8;

    /// <summary>Id of a player whose island can sail behind that of <see cref="_other"/>.</summary>
    private const ulong _follower = 9;

    private readonly TestGame _game = TestGame.Playing();
    private readonly ConcurrentQueue<(MsgTypes Type, byte[] Payload)> _requests = []; // filled by the server's thread

    public InstanceMapTests() => _game.Server!.Game.Received += (type, payload) => _requests.Enqueue((type, payload.ToArray()));

    private static SceneController Scenes => SceneController.singleton;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(E_ViewStatus.BORDERLAND, true, true)]
    [InlineData(E_ViewStatus.GUILD_BOSS, true, true)]
    [InlineData(E_ViewStatus.GUILDHUNTING, true, true)]
    [InlineData(E_ViewStatus.NEWGUIDE_MAP, true, false)]
    [InlineData(E_ViewStatus.TEAM_DUNGEON, false, false)]
    public void Each_map_loads_only_what_it_needs(E_ViewStatus view, bool hasPathData, bool requestsUnits)
    {
        var (map, leave) = Enter(view);
        _game.Until(HasBackground, "the background");
        Assert.Equal(hasPathData, map.pathFinderMgr is { isReady: true });
        _game.Pass(1);
        Assert.Equal(requestsUnits, _requests.Any(static message => message.Type == MsgTypes._MSG_REQUEST_MAP_VIEW_DETAIL_INFO));

        leave();
        _game.Until(() => map == null && SceneController.CurView != view); // a destroyed map equals null

        bool HasBackground() =>
            Enumerable.Range(0, map.Transform.ChildCount).Any(i => map.Transform.Child(i).Owner.Name is "World(Clone)" or "Lagoon(Clone)" or "BossSea(Clone)");
    }

    [Fact]
    public void Dungeon_can_be_left_while_a_full_screen_panel_is_open()
    {
        var (_, leave) = Enter(E_ViewStatus.TEAM_DUNGEON);
        UIMgr.instance.OpenPanel<RoleListViewPanel>().ShowHeroList();
        _game.Pass(1);
        leave();
        _game.Pass(5);
        UIMgr.instance.CloseAll();
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD);
    }

    [Fact]
    public void Server_is_told_when_the_player_leaves_the_world_map()
    {
        Scenes.EnterWorldMap();
        WaitFor(static () => MainMapSys.GetInstance().map);
        Assert.DoesNotContain(MsgTypes._MSG_REQUEST_MAP_QUIT, _requests.Select(static message => message.Type));
        var (boss, _) = Enter(E_ViewStatus.GUILD_BOSS);
        _game.Until(() => _requests.Any(static message => message.Type == MsgTypes._MSG_REQUEST_MAP_QUIT));
        _game.Pass(2);
        // If the server still sent the monsters of the world map, they would appear on the map of the guild's boss.
        Assert.Empty(boss.data.homeLayerData.GetUnitDatas(EUnitType.Monster));
    }

    [Fact]
    public void Tutorial_map_shows_the_island_without_a_server()
    {
        var (map, _) = Enter(E_ViewStatus.NEWGUIDE_MAP);
        var own = (HomeData)Assert.Single(map.data.homeLayerData.GetUnitDatas(EUnitType.Home));
        Assert.Equal((PlayerSys.GetInstance().GetUserId(), 1, EUnitState.Idle), (own.id, own.role.coreLevel, own.state));
        Assert.Equal(map.data.allRegions[1][0], own.cellPos); // the first cell of region 1, where the island starts
    }

    [Fact]
    public void Dungeon_has_a_mini_map_with_the_way_out()
    {
        var (map, _) = Enter(E_ViewStatus.TEAM_DUNGEON);
        _game.Until(() => map.isEnter && _game.IsShown("Btn_WorldMap"));
        _game.Press("Btn_WorldMap");
        _game.Until(() => _game.IsShown("Flag_Npc(Clone)"));
        Assert.Equal("Way to the open sea", _game.TextOf("Flag_Npc(Clone)"));

        const float zoom = 1.5f;
        var flag = Scene.Find("Flag_Npc(Clone)")!.Transform;
        var position = flag.LocalPosition; // from the centre of the mini-map
        Assert.NotEqual(Vector3.Zero, position);
        ((MiniMapBase)UIMgr.instance.GetCurPanel(UILayer.Panel)!).mapScale = zoom;
        Assert.Equal(0, Vector3.Distance(position * zoom, flag.LocalPosition), 0.01f);
    }

    [Fact]
    public void Dungeon_events_run_one_per_frame_and_report_conversations()
    {
        // Actions of type 3 open a conversation, whose id is Action1. Actions of type 1 show nothing.
        SchemeMgr.singleton.GetMapEventInfoMgr().GetMapEventInfo(1)!.actions =
        [
            new() { ActionId = 1, ActionType = 3, Action1 = 71 }, new() { ActionId = 2, ActionType = 1 }, new() { ActionId = 3, ActionType = 3, Action1 = 73 },
        ];
        List<int> conversations = [];
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_OpenNpcDialoguePanel, (_, conversation, onOver) =>
        {
            conversations.Add(conversation);
            ((Action<int, bool>)onOver!)(conversation, false);
            return true;
        });
        var events = new MapEventDispacher();
        events.Receive(1, [3, 1]); // the third and the first action of event 1
        events.Receive(99, [1]); // an event that doesn't exist
        events.Receive(1, [2, 1]);
        events.TryDispatch(); // plays all actions of one event; the map calls this method once per frame
        _game.Pass(0.2);
        Assert.Equal([73, 71], conversations);
        events.TryDispatch();
        events.TryDispatch();
        _game.Pass(0.5);
        Assert.Equal([73, 71, 71], conversations);
        var reports = _requests.Where(static message => message.Type == MsgTypes._MSG_REQUEST_NPC_INTERACTION).ToArray();
        Assert.Equal(3, reports.Length);
        // 2001 is the NPC of event 1 in the design tables.
        Assert.Equal(new MSG_REQUEST_NPC_INTERACTION { NpcId = 2001 }, MSG_REQUEST_NPC_INTERACTION.Parser.ParseFrom(reports[0].Payload));
    }

    [Fact]
    public void Island_messages_received_before_the_map_loads_are_applied_in_order()
    {
        GuildHuntingSys.GetInstance().OnReceiveCastleMsg(CreateIslandRecord(_other, 2300, _follower));
        GuildHuntingSys.GetInstance().OnReceiveCastleMsg(CreateIslandRecord(_other, 2900));
        var (map, _) = Enter(E_ViewStatus.GUILDHUNTING);
        Assert.NotNull(map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, _follower)); // only the first message contains the follower, so it has been applied, too
        Assert.Equal(map.GetCellPosByServerWorldPos((2900, 2000)), map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, _other)!.data.cellPos);
    }

    [Theory]
    [InlineData(E_ViewStatus.BORDERLAND)]
    [InlineData(E_ViewStatus.TEAM_DUNGEON)]
    public void Islands_of_an_earlier_visit_are_removed(E_ViewStatus view)
    {
        var isDungeon = view == E_ViewStatus.TEAM_DUNGEON;
        Enter(view);
        Scenes.EnterHome();
        var receive = GetReceiver(view);
        receive(CreateIslandRecord(_other, 2300));
        // The received island is stored until the server confirms that the player has left the map. In the borderland, EnterHome requests this confirmation.
        // In the dungeon, the test sends it.
        if (isDungeon)
        {
            _game.Server!.Game.Send(new MSG_PUSH_MAP_EXIT_DUPLICATE { UserId = PlayerSys.GetInstance().GetUserId() });
        }
        _game.Until(() => FindStoredIsland() == null, "the removal of the stored island");
        _game.Pass(5);
        var (map, _) = Enter(view);
        Assert.Null(map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, _other));

        MSG_PUSH_MAP_PLAYER_CASTLE_STATE? FindStoredIsland() =>
            isDungeon ? MultiDungeonSys.GetInstance().GetPlayerCacheMsg(_other) : BorderlandSys.GetInstance().GetPlayerCacheMsg(_other);
    }

    [Theory]
    [InlineData(E_ViewStatus.TEAM_DUNGEON, true)]
    [InlineData(E_ViewStatus.GUILDHUNTING, false)]
    public void Followers_remain_only_in_dungeons_when_their_captain_leaves(E_ViewStatus view, bool isFollowerThere)
    {
        var (map, _) = Enter(view);
        var receive = GetReceiver(view);
        receive(CreateIslandRecord(_other, 2300, _follower));
        var departure = CreateIslandRecord(_other, -1, _follower); // the point (-1, -1) says that the island has left the map
        departure.Info.StayPoint.Y = -1;
        (departure.Status, departure.ClientRetArg) = (EM_PLAYER_CASTLE_STATUS.EMove, (int)EPathSource.ToTransferNpc); // still those of an earlier jump
        receive(departure);
        Assert.Equal((false, isFollowerThere), (IsThere(_other), IsThere(_follower)));

        bool IsThere(ulong user) => map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, user) != null;
    }

    [Fact]
    public void Follower_keeps_sailing_when_it_leaves_the_line_behind_its_captain()
    {
        var (map, _) = Enter(E_ViewStatus.GUILDHUNTING);
        GuildHuntingSys.GetInstance().OnReceiveCastleMsg(CreateIslandRecord(_other, 2300, _follower));
        var march = CreateIslandRecord(_follower, 2300);
        march.Status = EM_PLAYER_CASTLE_STATUS.EMove;
        march.MarchStartTm = (long)SysMgr.GetInstance().ServerTime_Millisecond;
        march.MarchEndTm = march.MarchStartTm + 5000;
        march.PathList.Add(new[] { 2300, 2800 }.Select(static x => new ST_MAP_PATH_INFO { Point = new() { X = x, Y = 2000 } }));
        GuildHuntingSys.GetInstance().OnReceiveCastleMsg(march);
        _game.Pass(0.5);
        var state = map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, _follower)!.data.state;
        Assert.Equal((EUnitState.Move, false), (state, TeamController.singleton.IsTeamFollowState(_follower)));
    }

    [Theory]
    [InlineData(E_ViewStatus.BORDERLAND, true)]
    [InlineData(E_ViewStatus.GUILD_BOSS, true)]
    [InlineData(E_ViewStatus.GUILDHUNTING, false)]
    public void Followers_from_the_world_map_are_independent_on_other_maps(E_ViewStatus view, bool remainsInLine)
    {
        TeamController.singleton.JoinSnakeTeam(_other, _follower);
        var (map, _) = Enter(view);
        var receive = GetReceiver(view);
        receive(CreateIslandRecord(_other, 2300));
        receive(CreateIslandRecord(_follower, 2900));
        _game.Pass(3);
        Assert.Equal(map.GetCellPosByServerWorldPos((2900, 2000)), map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, _follower)!.data.cellPos);
        Assert.Equal(remainsInLine, TeamController.singleton.IsTeamFollowState(_follower));
    }

    /// <summary>After the battle, the map no longer has the defeated monster. DelayDieTask adds it again, to show its death.</summary>
    /// <param name="isReplaced">Whether a new monster in another place has the same id. This new monster must stay.</param>
    /// <param name="remaining">Number of monsters on the map afterwards.</param>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Only_the_defeated_monster_disappears_after_a_victory(bool isReplaced, int remaining)
    {
        const ulong id = 77;
        const int victory = 1;
        var (map, _) = Enter(E_ViewStatus.GUILDHUNTING);
        _game.Pass(1);
        var death = new DelayDieTask(map, MonsterAt(2000));
        map.delayTaskMgr.SetCacheParam(DelayDieTask.BattleResult, new BattleResult(endType: 0, eCombatType: 0, ePattern: 0, result: victory, participantCnt: 1));
        if (isReplaced)
        {
            map.logic.homeLayerLogic.AddUnitLogic(MonsterAt(2600));
        }
        death.Execute();
        _game.Pass(4);
        Assert.Equal(remaining, map.data.homeLayerData.GetUnitDatas(EUnitType.NormalMonster).Count);

        UnitData MonsterAt(int x) => new MONSTER_INFO { Id = id, MonsterId = 2002, Pos = new() { X = x, Y = 2300 } }.ConvertToMonsterData(map);
    }

    [Theory]
    [InlineData(E_ViewStatus.BORDERLAND, EUnitState.Move)]
    [InlineData(E_ViewStatus.GUILDHUNTING, EUnitState.Idle)]
    public void Only_borderland_islands_move_until_the_server_stops_them(E_ViewStatus view, EUnitState state)
    {
        const int toTarget = (int)EPathSource.ToTarget;
        var (map, _) = Enter(view);
        var receive = GetReceiver(view);
        receive(CreateIslandRecord(_other, 2300));
        // An island sails to a new position nearby. In the borderland, it only stops when the server sends this position again.
        var newPosition = CreateIslandRecord(_other, 2400);
        newPosition.ClientRetArg = toTarget; // the purpose of the march: to reach a point
        receive(newPosition);
        _game.Pass(2);
        Assert.Equal(state, Island().data.state);
        receive(newPosition);
        _game.Pass(1);
        Assert.Equal(EUnitState.Idle, Island().data.state);

        UnitLogic Island() => map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, _other)!;
    }

    [Fact]
    public void Guild_territory_can_be_shown_from_another_map()
    {
        Enter(E_ViewStatus.GUILD_BOSS);
        _game.Pass(1);
        var land = _game.Server!.Game.Map.Territories.First().GuildPoint;
        _game.Server.Game.Send(new MSG_RESP_MAP_GUILD_LAND_POSITION { StayPoint = land });
        _game.Until(static () => SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map!.isEnter);
        _game.Pass(3);
        var (x, y) = MainMapSys.GetInstance().map!.GetCellPosByCurretnViewPos() - new Vector2Int(land.X, land.Y);
        Assert.InRange(Math.Abs(x) + Math.Abs(y), 0, 2);
    }

    /// <summary>A slow server can answer when the player is already in a battle.</summary>
    [Fact]
    public void Guild_territory_is_not_shown_during_a_battle()
    {
        BattleScheduler.singleton.RequestBattle(E_CombatType.Plunder);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the battle");
        _game.Server!.Game.Send(new MSG_RESP_MAP_GUILD_LAND_POSITION { StayPoint = _game.Server.Game.Map.Territories.First().GuildPoint });
        _game.Pass(5);
        Assert.Equal(E_ViewStatus.BATTLE_A, SceneController.CurView);
    }

    [Fact]
    public void Island_at_the_guild_boss_follows_its_given_path()
    {
        var (map, _) = Enter(E_ViewStatus.GUILD_BOSS);
        GuildBossSys.GetInstance().OnReceiveCastleMsg(CreateIslandRecord(_other, 2300));
        GuildBossSys.GetInstance().OnReceiveMovePathData(new() { unitId = _other, endTime = 1000, points = [(2300, 2000), (2400, 2000)] });
        Assert.Equal(EUnitState.Move, map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, _other)!.data.state);
    }

    [Fact]
    public void Map_keeps_its_view_when_it_is_initialized_again()
    {
        var (map, _) = Enter(E_ViewStatus.GUILD_BOSS);
        Assert.Same(map.view, WorldMapView.GetInstance());
        map.logic.Init(map, new WorldMapData());
        Assert.Same(map.view, WorldMapView.GetInstance());
    }

    /// <summary>A chunk is a square part of the map.</summary>
    [Fact]
    public void Chunk_that_becomes_visible_is_reported()
    {
        Vector2Int? shownChunk = null;
        using var listening = SysMessageMgr.GetInstance().Listen<Vector2Int>(SysMessageTypes.SMT_WorldMap_ChunkStateChange, (shown, chunk) => shownChunk = shown == 1 ? chunk : null);
        WorldMapLogic.SetChunkState((3, 4), true);
        _game.Pass(0.1);
        Assert.Equal(new Vector2Int(3, 4), shownChunk);
    }

    [Fact]
    public void Each_layer_has_chunks_of_its_own_size()
    {
        var (map, _) = Enter(E_ViewStatus.GUILD_BOSS);
        var (homes, terrain) = (map.data.homeLayerData, map.data.terrainLayerData);
        Assert.Equal((homes, terrain, null), (map.logic.GetLayerData(ELayer.Home), map.logic.GetLayerData(ELayer.Terrain), map.logic.GetLayerData(ELayer.None)));
        // The chunks of the terrain are twice as wide as those of the home layer. GetChunkPos treats ELayer.None as the home layer.
        var point = new Vector3(2.5f * homes.chunkSize, 0, -0.5f * homes.chunkSize);
        Assert.Equal((new Vector2Int(2, 0), new Vector2Int(1, 0)), (map.logic.GetChunkPos(ELayer.None, point), map.logic.GetChunkPos(ELayer.Terrain, point)));
        Assert.Equal(new Vector2Int(1, 0), map.logic.GetChunkDataUnClamped(ELayer.Terrain, 1, 0)!.indexPos);
        Assert.Null(map.logic.GetChunkDataUnClamped(ELayer.Home, homes.chunkResoX, 0));
        Assert.Equal(homes.chunkResoX + 3, homes.GetCombineChunkIndex(3, 1)); // chunks are numbered row by row
    }

    [Fact]
    public void Regions_of_a_map_can_be_marked()
    {
        var (map, _) = Enter(E_ViewStatus.GUILD_BOSS);
        var regions = map.GetComponent<TestMapRegionsView>()!;
        regions.regionStr = "98765,1"; // the map has no region 98765, which is ignored
        for (var i = 0; i < 2; i++) // the second time, new marks replace the old ones
        {
            regions.StartRoutine(regions.CreateCube());
            _game.Pass(1);
            Assert.Equal(map.data.allRegions[1].Count, Enumerable.Range(0, map.Transform.ChildCount).Count(child => map.Transform.Child(child).Name == "Mark"));
        }
    }

    [Fact]
    public void World_map_camera_can_be_recreated()
    {
        var camera = WorldMapCameraImpl.GetInstance();
        var oldController = camera.cameraCtrl;
        camera.Free();
        _game.Pass(0.1);
        Assert.True(oldController == null); // destroyed
        Enter(E_ViewStatus.GUILD_BOSS);
        Assert.True(camera.cameraCtrl.Enabled);
    }

    /// <summary>Returns the method that handles the server's records of islands on a map.</summary>
    private static Action<MSG_PUSH_MAP_PLAYER_CASTLE_STATE> GetReceiver(E_ViewStatus map) => map switch
    {
        E_ViewStatus.BORDERLAND => BorderlandSys.GetInstance().OnReceiveCastleMsg,
        E_ViewStatus.GUILD_BOSS => GuildBossSys.GetInstance().OnReceiveCastleMsg,
        E_ViewStatus.GUILDHUNTING => GuildHuntingSys.GetInstance().OnReceiveCastleMsg,
        _ => MultiDungeonSys.GetInstance().OnReceiveCastleMsg,
    };

    /// <summary>Creates the server's record of a player's island, and of the islands that sail behind it.</summary>
    /// <param name="x">The first coordinate of the island's position. The second one is always 2000.</param>
    private static MSG_PUSH_MAP_PLAYER_CASTLE_STATE CreateIslandRecord(ulong user, int x, params ulong[] followers)
    {
        var record = new MSG_PUSH_MAP_PLAYER_CASTLE_STATE { Info = new() { BaseInfo = new() { UserId = user }, StayPoint = new() { X = x, Y = 2000 } } };
        record.TeamSnakeList.Add(followers.Select(static follower => CreateIslandRecord(follower, 2300).Info));
        return record;
    }

    /// <summary>Enters a map, and returns it with the method to leave it.</summary>
    private (MapBase Map, Action Leave) Enter(E_ViewStatus view)
    {
        var record = new MSG_PUSH_MAP_PLAYER_CASTLE_STATE { Info = new() { BaseInfo = new() { UserId = PlayerSys.GetInstance().GetUserId() }, StayPoint = new() { X = 2000, Y = 2000 } } };
        switch (view)
        {
            case E_ViewStatus.BORDERLAND:
                BorderlandSys.GetInstance().OnReceiveCastleMsg(record);
                Scenes.EnterBorderland();
                return (WaitFor(static () => BorderlandSys.GetInstance().map), Scenes.LeaveBorderLand);
            case E_ViewStatus.GUILD_BOSS:
                GuildBossSys.GetInstance().OnReceiveCastleMsg(record);
                Scenes.EnterGuildBoss();
                return (WaitFor(static () => GuildBossSys.GetInstance().map), Scenes.LeaveGuildBoss);
            case E_ViewStatus.GUILDHUNTING:
                GuildHuntingSys.GetInstance().OnReceiveCastleMsg(record);
                Scenes.EnterGuildHunting();
                return (WaitFor(static () => GuildHuntingSys.GetInstance().map), Scenes.LeaveGuildHunting);
            case E_ViewStatus.NEWGUIDE_MAP:
                Scenes.EnterNewGuideMap();
                return (WaitFor(static () => NewGuideMapSys.GetInstance().map), Scenes.LeaveNewGuideMap);
            default:
                MultiDungeonSys.GetInstance().OnReceiveCastleMsg(record);
                Scenes.EnterMultiDungeon(_dungeon);
                return (WaitFor(static () => MultiDungeonSys.GetInstance().map), Scenes.LeaveMultiDungeon);
        }
    }

    /// <summary>Waits until a map exists and has been entered.</summary>
    private MapBase WaitFor(Func<MapBase?> find)
    {
        _game.Until(() => find() is var map && map != null && map.isEnter);
        return find()!;
    }
}
