using MapMsg;
using Vantor.Data.Scheme.Info.UnitBev;
using Vantor.Game.WorldMap.StateMachine;
using Vantor.Render;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the units of the world map, such as islands and monsters.</summary>
public sealed partial class MapUnitTests : IDisposable
{
    // Ids in the NPC table.
    private const int _crab = 2002;
    private const int _lord = 2004;

    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The cell in the middle of the screen.</summary>
    private readonly Vector2Int _middle;

    public MapUnitTests()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(() => Map.isEnter);
        _game.Pass(1);
        _middle = Map.GetCellPosByCurretnViewPos();
        Map.ForgetUnits(); // removes the units that the server has sent so far
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    private static HomeLayerLogic Layer => Map.logic.homeLayerLogic;

    private static ulong OwnId => PlayerSys.GetInstance().GetUserId();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Distant_units_are_unloaded_except_the_players_island()
    {
        Add(new HomeData { id = OwnId }, (0, 0));
        Add(new HomeData { id = 7 }, (2, 0));
        Add(new NormalMonsterData { id = 7, npcId = _crab }, (0, 2));
        Add(new HomeData { id = 8 }, (40, 40));
        _game.Until(() => IsUnitShown(EUnitType.Home, OwnId) && IsUnitShown(EUnitType.Home, 7) && IsUnitShown(EUnitType.NormalMonster, 7));
        _game.Until(() => Layer.view.GetUnitView(EUnitType.NormalMonster, 7)!.GetViewGo(EViewGo.Hero) != null);
        Assert.False(IsUnitShown(EUnitType.Home, 8));

        Map.LocateHomePosByTruePos(_middle + (40, 40));
        _game.Pass(3);
        Assert.Null(Layer.data.GetUnitData(EUnitType.Home, 7)); // it could be elsewhere when the player returns
        Add(new HomeData { id = 8 }, (40, 40)); // added again: the client has removed the island, because the server doesn't report it
        _game.Until(() => IsUnitShown(EUnitType.Home, 8) && !IsUnitShown(EUnitType.Home, 7));
        // The player's own island is out of sight. It has lost its model, but not its view.
        Assert.False(IsUnitShown(EUnitType.Home, OwnId));
        Assert.True(Layer.view.GetUnitView(EUnitType.Home, OwnId) != null);
        Assert.True(Layer.view.GetUnitView(EUnitType.Home, 7) == null);

        Assert.False(Layer.RemoveUnitLogic(EUnitType.Home, OwnId));
        Assert.True(Layer.RemoveUnitLogic(EUnitType.Home, 8));
        Assert.True(Layer.view.GetUnitView(EUnitType.Home, 8) == null);

        Add(new HomeData { id = 7 }, (41, 40)); // as if the server reported the island at another place
        _game.Until(() => IsUnitShown(EUnitType.Home, 7));
    }

    [Fact]
    public void Number_of_drawn_islands_is_limited()
    {
        var maxCount = QualitySettingMgr.singleton.current.maxHomeCount;
        for (var i = 0; i <= maxCount; i++)
        {
            Add(new HomeData { id = (ulong)(100 + i) }, ((i % 8) - 4, (i / 8) - 2));
        }
        Add(new HomeData { id = OwnId }, (0, -3));
        _game.Until(() => CountShownIslands() == maxCount && IsUnitShown(EUnitType.Home, OwnId));
        _game.Pass(2);
        Assert.Equal(maxCount, CountShownIslands());

        Layer.RemoveUnitLogic(EUnitType.Home, 100); // another island is shown instead
        _game.Pass(2);
        Assert.Equal(maxCount, CountShownIslands());
    }

    [Fact]
    public void Islands_near_the_middle_of_the_screen_are_drawn_first()
    {
        const int shieldEffect = 134;
        var maxCount = QualitySettingMgr.singleton.current.maxHomeCount;
        for (var i = 0; i < maxCount; i++)
        {
            Add(CreateShielded((ulong)(100 + i)), ((i % 8) - 4, (i / 8) + 2));
        }
        _game.Until(() => IsUnitShown(EUnitType.Home, 100));
        Add(CreateShielded(7), (0, 0));
        _game.Until(() => IsUnitShown(EUnitType.Home, 7));
        _game.Pass(2);
        Assert.Equal(maxCount, CountShownIslands());

        QualitySettingMgr.singleton.SetQualityLevel(EQualityLevel.LOW); // the player finds the game too slow
        _game.Until(static () => CountShownIslands() == QualitySettingMgr.singleton.current.maxHomeCount);
        _game.Pass(1);
        Assert.Equal(Layer.data.GetUnitDatas(EUnitType.Home).Count(static home => ((HomeData)home).role.invinvibleEndTime > 0 && IsUnitShown(EUnitType.Home, home.id)),
            GameEffectMgr.Instance.Playing.Count(static effect => effect.effectId == shieldEffect)); // none without its island

        static HomeData CreateShielded(ulong id)
        {
            var home = new HomeData { id = id };
            home.role.invinvibleEndTime = long.MaxValue;
            return home;
        }
    }

    [Fact]
    public void Islands_at_the_same_distance_do_not_replace_each_other()
    {
        var maxCount = QualitySettingMgr.singleton.current.maxHomeCount;
        for (var i = 0; i <= maxCount; i++)
        {
            Add(new HomeData { id = (ulong)(100 + i) }, (0, 0));
        }
        _game.Until(() => CountShownIslands() == maxCount);
        _game.Pass(1);
        var models = GetModels();
        _game.Pass(2);
        Assert.Equal(models, GetModels());

        static SceneObject?[] GetModels() => [.. Layer.data.GetUnitDatas(EUnitType.Home).Where(static home => IsUnitShown(EUnitType.Home, home.id))
            .Select(static home => Layer.view.GetUnitView(EUnitType.Home, home.id)!.GetViewGo(EViewGo.Island))];
    }

    [Fact]
    public void Lord_is_approached_on_the_side_towards_the_players_island()
    {
        AddLord();
        PlaceOwnIsland(_middle + (-9, 0));
        Assert.True(Layer.unitLayoutInfo.GetApproachPos_NPC(EUnitType.LordMonster, 1, out var cell));
        Assert.Equal(_middle + (-2, 0), cell);

        Add(new LordGuardMonsterData { id = 2, npcId = _crab, lordId = 1 }, (-2, 0)); // a guard occupies this cell
        Assert.True(Layer.unitLayoutInfo.GetApproachPos_NPC(EUnitType.LordMonster, 1, out cell));
        Assert.NotEqual(_middle + (-2, 0), cell);
    }

    [Fact]
    public void Lord_can_be_attacked_from_the_cells_around_it()
    {
        AddLord();
        Assert.True(Layer.unitLayoutInfo.IsInAttackArea(_middle + (3, 3), 1));
        Assert.False(Layer.unitLayoutInfo.IsInAttackArea(_middle + (4, 0), 1));
    }

    [Fact]
    public void Guard_cannot_be_approached_on_the_side_towards_its_lord()
    {
        AddLord();
        Add(new LordGuardMonsterData { id = 2, npcId = _crab, lordId = 1 }, (-3, 0)); // 3 x 3 cells, directly to the left of the lord
        var (up, right, down, left) = (true, false, true, true);
        Assert.Equal([up, right, down, left], Layer.unitLayoutInfo.Check4Direction(2));
    }

    [Fact]
    public void Other_island_is_approached_on_the_side_towards_the_players_island()
    {
        PlaceOwnIsland(_middle + (-9, 0));
        Add(new HomeData { id = 9 }, (5, 5));
        Assert.Equal([9ul], Layer.unitLayoutInfo.GetDict(EUnitType.Home)![_middle + (5, 5)]);
        Assert.True(Layer.unitLayoutInfo.GetApprochPos_Player(9, out var cell));
        Assert.Equal(_middle + (4, 5), cell);
        Assert.False(Layer.unitLayoutInfo.GetApprochPos_Player(10, out _)); // there is no such island
    }

    [Fact]
    public void Monster_stops_attacking_and_disappears_after_its_death()
    {
        const int attackEffect = 3001;
        const int attackBehaviour = 1007;
        Add(new HomeData { id = OwnId }, (0, 0));
        Add(new NormalMonsterData { id = 7, npcId = _crab, state = EUnitState.Attack, attackPlayers = [OwnId] }, (0, 2));
        _game.Until(() => GameEffectMgr.Instance.Playing.Any(static effect => effect.effectId == attackEffect));
        var view = Layer.view.GetUnitView(EUnitType.NormalMonster, 7)!;
        Assert.True(view.ContainBevId(attackBehaviour));

        Add(new NormalMonsterData { id = 7, npcId = _crab, state = EUnitState.Death }, (0, 2));
        Assert.False(view.ContainBevId(attackBehaviour));
        Assert.Null(Layer.GetUnitLogic(EUnitType.NormalMonster, 7));
        _game.Pass(1);
        Assert.True(view != null);
        _game.Pass(5);
        Assert.True(view == null);
    }

    [Fact]
    public void Besieged_npc_shoots_at_one_monster_after_the_other_until_the_npc_dies()
    {
        const int attackBehaviour = 1008;
        foreach (var monster in (ulong[])[8, 9])
        {
            Add(new SiegeMonsterData { id = monster, npcId = _crab }, ((int)monster - 8, 2));
        }
        AddNpc(deathTime: SysMgr.Now + 100, [8, 9]);
        _game.Until(() => Layer.view.GetUnitView(EUnitType.SiegeNpc, 7) is var shown && shown != null && shown.ContainBevId(attackBehaviour), "the first shots");
        Layer.RemoveUnitLogic(EUnitType.SiegeMonster, 8);
        AddNpc(deathTime: SysMgr.Now + 100, [9]);
        _game.Pass(0.5);
        Assert.True(Layer.view.GetUnitView(EUnitType.SiegeNpc, 7)!.ContainBevId(attackBehaviour));

        AddNpc(deathTime: SysMgr.Now - 1, [9]);
        Assert.Equal(EUnitState.Death, Layer.GetUnitLogic(EUnitType.SiegeNpc, 7)!.data.state);

        void AddNpc(long deathTime, List<ulong> attackers) => Add(
            new SiegeNpcData { id = 7, npcId = _crab, state = EUnitState.Attack, hp = 5, hpTime = SysMgr.Now - 10, deathTime = deathTime, beAttackMonsters = attackers }, (0, 0));
    }

    [Fact]
    public void Faulty_behaviour_graphs_do_not_block_units()
    {
        const int deathBehaviour = 1004;
        var (entry, split) = (new EntryNode { id = 1, bevId = deathBehaviour }, new SplitNode { id = 2, outputPortCount = 2 });
        // Each connection: a node and its output, then the next node and its input. Two of them are loops, and the last one leads nowhere.
        UnitBehaviourManager.singleton.Init(new UnitBevFile { Nodes = [entry, split], Connections = [new(1, 0, 2, 0), new(2, 0, 2, 0), new(2, 1, 2, 0), new(2, 9, 3, 0)] });
        _game.AcceptError();
        Add(new NormalMonsterData { id = 7, npcId = _crab }, (0, 2));
        _game.Until(() => IsUnitShown(EUnitType.NormalMonster, 7));
        Add(new NormalMonsterData { id = 7, npcId = _crab, state = EUnitState.Death }, (0, 2));
        _game.AcceptError();
        _game.Pass(11); // a death is shown for at most 10 seconds, even if its behaviour doesn't end
        Assert.True(Layer.view.GetUnitView(EUnitType.NormalMonster, 7) == null);
    }

    [Fact]
    public void Behaviour_reports_its_start_and_end_even_if_a_rotation_is_invalid()
    {
        const int unknownTurnWay = 7;
        Add(new NormalMonsterData { id = 7, npcId = _crab }, (0, 2));
        _game.Until(() => Layer.view.GetUnitView(EUnitType.NormalMonster, 7) is var shown && shown != null && shown.GetViewGo(EViewGo.Hero) != null);
        var view = Layer.view.GetUnitView(EUnitType.NormalMonster, 7)!;
        var rotation = view.GetViewGo(EViewGo.Hero)!.Transform.EulerAngles;
        UnitBehaviourManager.singleton.Init(new UnitBevFile
        {
            Nodes = [new EntryNode { id = 1, bevId = 5 }, new TurnToTargetNode { id = 2, turnWay = (ETurnWay)unknownTurnWay, target = new() { Value = new Vector3(0, 50, 0) } }, new ExitNode { id = 3 }],
            Connections = [new(1, 0, 2, 0), new(2, 0, 3, 0)],
        });
        var chain = UnitBehaviourManager.singleton.GetBevChain(5)!;
        List<string> events = [];
        chain.onStart += () => events.Add("begins");
        chain.onFinish += () => events.Add("ends");
        chain.Run(view);
        Assert.Equal(["begins", "ends"], events);
        Assert.Equal(rotation, view.GetViewGo(EViewGo.Hero)!.Transform.EulerAngles);
    }

    [Fact]
    public void Trigger_reports_objects_that_enter_stay_and_leave()
    {
        const int layer = 30;
        var box = new SceneObject("box");
        box.AddComponent<BoxCollider>().Size = new Vector3(10, 10, 10);
        var handler = box.AddComponent<ColliderTriggerHandler>();
        handler.LayerMask = 1 << layer;
        HashSet<string> events = [];
        handler.RegistTriggerHandle(other => events.Add($"{other.Name} comes"), other => events.Add($"{other.Name} stays"), other => events.Add($"{other.Name} goes"));
        var ship = new SceneObject("ship") { Layer = layer };
        ship.AddComponent<BoxCollider>(); // 1 wide, so it touches the box while x is less than 5.5
        foreach (var (x, expected) in new (float, string[])[] { (7, []), (5.4f, ["ship comes", "ship stays"]), (7, ["ship goes"]) })
        {
            events.Clear();
            ship.Transform.Position = new Vector3(x, 0, 0);
            _game.Pass(0.5);
            Assert.Equal(expected, events.Order());
        }
    }

    [Fact]
    public void Island_can_rotate_with_its_core()
    {
        var data = Add(new HomeData { id = OwnId }, (0, 0));
        _game.Until(() => IsUnitShown(EUnitType.Home, OwnId) && Own().GetViewGo(EViewGo.Building) != null);
        ((HomeLogic)Layer.GetUnitLogic(EUnitType.Home, data.id)!).moveState.currentDirection = new Vector3(1, 0, 1);
        _game.Pass(3);
        Assert.Equal(135, IslandAngle(), 1f); // the angle of every island whose rotation is locked: only its core turns
        Own().lockRotation = false;
        _game.Pass(0.2);
        Assert.Equal(45, IslandAngle(), 2f);

        HomeView Own() => (HomeView)Layer.view.GetUnitView(EUnitType.Home, OwnId)!;
        float IslandAngle() => Own().GetViewGo(EViewGo.Island)!.Transform.EulerAngles.Y;
    }

    [Fact]
    public void Island_stops_beside_the_npc_that_it_approaches()
    {
        MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE? march = null;
        _game.Server!.Game.Received += (type, payload) =>
            march = type == MsgTypes._MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE ? MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE.Parser.ParseFrom(payload) : march;
        var cell = _middle + (6, 0);
        Assert.True(WorldMapSystem.Instance.RequestApproachNpc(_crab, cell, EPathSource.ToNPC));
        _game.Until(() => march != null);
        Assert.Equal(new PathData.ArrivedAttachment(EPathSource.ToNPC, _crab).Pack(), march!.ClientRetArg);
        var offset = Map.GetCellPosByServerWorldPos((march.TargetPoint.X, march.TargetPoint.Y)) - cell;
        Assert.InRange(Math.Abs(offset.x) + Math.Abs(offset.y), 1, 2);
    }

    /// <summary>A ChunkRef marks a place for scenery. A chunk is a square of the map.</summary>
    [Fact]
    public void Scenery_is_loaded_while_one_of_its_chunks_is_visible()
    {
        var art = new SceneObject("Art", new Transform(), Map.Transform).Transform;
        // The scenery appears under the object three levels above the ChunkRef, here "Art".
        var group = new SceneObject("Group", new Transform(), new SceneObject("Groups", new Transform(), art).Transform);
        var place = new ModelReader(static _ => null).Parse("Place", """<Model><Add component="ChunkRef" layer="Home" asset_id="5901" chunks="-8,-8 -8,-7"/></Model>""").Create(group.Transform);
        place.Transform.Position = new Vector3(100, 0, 300);

        Layer.SetChunkState((-8, -9), true); // not a chunk of this place
        Layer.SetChunkState((-8, -8), true);
        Layer.SetChunkState((-8, -7), true);
        _game.Until(() => art.ChildCount == 2); // "Groups" and the loaded scenery
        Assert.Equal(place.Transform.Position, art.Child(1).Position);
        Layer.SetChunkState((-8, -8), false);
        _game.Pass(0.2);
        Assert.Equal(2, art.ChildCount);
        Layer.SetChunkState((-8, -7), false);
        _game.Pass(0.2);
        Assert.Equal(1, art.ChildCount);
    }

    /// <summary>The health of the NPC is 1 at the start, and falls to 0 until the end. Both times are in seconds from now.</summary>
    [Theory]
    [InlineData(-50, 50, 0.5)]
    [InlineData(-100, 0, 0)]
    [InlineData(-1, -1, 0)] // has fallen at once
    [InlineData(0, 0, 1)] // hasn't fallen yet
    [InlineData(-50, -1_000_000, 1)] // while no monster attacks, the end is long before the start
    public void Besieged_npc_loses_health_over_time(int start, int end, double health)
    {
        var now = SysMgr.Now;
        Assert.Equal(health, new SiegeNpcData { hp = 1, hpTime = now + start, deathTime = now + end }.currentHp, 3);
    }

    [Fact]
    public void State_ends_before_the_next_one_begins()
    {
        var home = new HomeLogic();
        var machine = new StateMachine<UnitState>();
        List<string> events = [];
        foreach (var name in (string[])["first", "second"])
        {
            var state = new IdleState(home);
            state.onEnter += () => events.Add($"{name} begins at {machine.currentStateTime}");
            state.onUpdate += seconds => events.Add($"{name} goes on for {seconds}");
            state.onFixedUpdate += seconds => events.Add($"{name} steps for {seconds}");
            state.onExit += () => events.Add($"{name} ends at {machine.currentStateTime}");
            machine.currentState = state;
            machine.OnUpdate(2);
            machine.OnFixedUpdate(3);
        }
        Assert.Equal(
            ["first begins at 0", "first goes on for 2", "first steps for 3", "first ends at 2", "second begins at 0", "second goes on for 2", "second steps for 3"], events);
    }

    [Theory]
    [InlineData(ESpeedFlag.Uniform, 0.5f)]
    [InlineData(ESpeedFlag.Accelerate, 0.25f)]
    [InlineData(ESpeedFlag.Decelerate, 0.75f)]
    public void Path_segment_can_accelerate_or_slow_down(ESpeedFlag flag, float fractionAfterHalfTheTime)
    {
        var (beginVelocity, endVelocity) = flag switch { ESpeedFlag.Accelerate => (0, 20), ESpeedFlag.Decelerate => (20, 0), _ => (10, 10) };
        var segment = new PathSegment(default, new Vector3(40, 0, 0), length: 40, costTime: 4, flag, beginVelocity, endVelocity);
        Assert.Equal((fractionAfterHalfTheTime, 1f), (segment.GetFraction(time: 2), segment.GetFraction(time: 4)));
    }

    /// <summary>Also counts the islands of simulated players, which the server can send at any time.</summary>
    private static int CountShownIslands() => Layer.data.GetUnitDatas(EUnitType.Home).Count(static home => home.id != OwnId && IsUnitShown(EUnitType.Home, home.id));

    /// <summary>Whether a unit is shown, with the island on which it stands. Monsters have islands, too.</summary>
    private static bool IsUnitShown(EUnitType type, ulong id) =>
        Layer.view.GetUnitView(type, id) is var view && view != null && view.GetViewGo(EViewGo.Island) != null;

    /// <summary>Adds a lord with the id 1. The lord covers the cells from (-1, -1) to (2, 2), counted from the middle of the screen.</summary>
    private void AddLord() => Add(new LordMonsterData { id = 1, npcId = _lord }, (0, 0));

    /// <summary>Sets the cell of the player's own island.</summary>
    private void PlaceOwnIsland(Vector2Int cell)
    {
        var position = Map.GetServerWorldPosByHomePos(cell);
        PlayerSys.GetInstance().SetUserPos(position.x, position.y);
    }

    /// <summary>Adds a unit to the map, or updates it.</summary>
    /// <param name="offset">The unit's cell, counted from the middle of the screen.</param>
    private UnitData Add(UnitData unit, Vector2Int offset)
    {
        unit.cellPos = _middle + offset;
        unit.worldPos = Map.GetCellCenterClientWorldPosByCellPos(unit.cellPos);
        Layer.AddUnitLogic(unit);
        return unit;
    }
}
