using R3;
using Vantor.Battle.Components;
using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Tests.UI;
using static Vantor.SampleBattle;

namespace Vantor.Tests.Base;

/// <summary>Tests what the player sees of a battlefield. The battle itself doesn't run.</summary>
public sealed partial class BattlefieldTests : IDisposable
{
    // Indexes of objects in MapData.MapObj.
    private const int _ground = 0;
    private const int _buildings = 3;

    /// <summary>Runs the interface without the rest of the game.</summary>
    private readonly Stage _stage = new();

    private readonly MapData _data = MapData.GetInstance();

    /// <summary>The sides from which the player has chosen to attack, see <see cref="E_Direction"/>.</summary>
    private readonly List<int> _chosenSides = [];

    public BattlefieldTests()
    {
        Stage.LoadTables();
        PlayerSys.GetInstance().SetUserId(AttackerUserId, "");
        MessageBroker.Default.Receive<BattleMessageEnum.Prepare_SelectDir>().Subscribe(message => _chosenSides.Add(message.dir));
    }

    private static MapFight Fight => MapFight.GetInstance();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Only_offered_attack_sides_can_be_chosen()
    {
        Open(E_CombatType.Plunder);
        Fight.DirctionHide([(int)E_Direction.Left, (int)E_Direction.Right]); // in spite of the name, these are the sides that are offered
        Fight.SelectTarget(); // shows an arrow for each of them
        _stage.Pass(0.1);
        Assert.Equal(["2", "4"], ShownArrows());

        Tap(Arrow("3")); // isn't offered
        Input.Feed.SetPointer(PointOf(Arrow("4")));
        Input.Feed.AddWheelSteps(2);
        _stage.Pass(0.5);
        Assert.Empty(_chosenSides); // the mouse wheel doesn't choose a side, either
        Tap(Arrow("4"));
        Tap(Arrow("2")); // ignored, because a side has been chosen
        Assert.Equal([4], _chosenSides);
        Assert.Empty(ShownArrows());
    }

    /// <param name="open">The numbers of the sides that can be attacked, see <see cref="E_Direction"/>.</param>
    [Theory]
    [InlineData(DefenderUserId, "2 5")]
    [InlineData(20, "2 3 4 5")] // this target is open to all sides, whatever the dungeon says
    public void Dungeon_limits_the_attack_sides(ulong target, string open)
    {
        _data.SetDungeonDirection([245, 0, 0, 2251]); // the arrow's model for each side, from side 2 on; 0 if there is no attack from that side
        var battle = Open(E_CombatType.Dungeon);
        battle.Data.targetUID = target;
        Fight.SelectTarget();
        _stage.Pass(0.1);
        Assert.Equal(open.Split(' '), ShownArrows());
        Fight.SetBattleBorder(); // removes the arrows
        _stage.Pass(0.1);
        Assert.True(_data.MapObj[_buildings]!.Transform.Find("moveScope")!.ChildCount == 0);
    }

    /// <summary>The target's buildings reach from cell 77 to cell 98. Islands touch them in the cells just outside, 76 and 99.</summary>
    [Theory]
    [InlineData(E_Direction.Left, 76, 87.5)]
    [InlineData(E_Direction.Up, 87.5, 99)]
    [InlineData(E_Direction.Right, 99, 87.5)]
    [InlineData(E_Direction.Down, 87.5, 76)]
    public void Two_islands_meet_where_their_buildings_touch(E_Direction side, float x, float y)
    {
        var battle = Open(E_CombatType.Plunder);
        battle.AddAttacker(side).Position += OffsetBeforeArrival(side); // the island still has to approach the target
        var contact = Arrive(-OffsetBeforeArrival(side));
        Assert.Equal(new Vector3(x, 0, y) * BaseGrid.CellSize, contact!.Value);
        Assert.Null(Arrive(default)); // only the first call has an effect
        _stage.Pass(2);
        // A link is a model that appears where islands touch. It is 6 units long.
        var link = _data.MapObj[_buildings]!.Transform.Find($"moveScope/{AttackerUserId}")!;
        Assert.InRange(Vector3.Distance(link.Position + (link.Forward * 3), contact.Value), 0, 1);
        Send<BattleMessageEnum.PlayerDefeated>(static message => message.userID = AttackerUserId);
        Assert.False(link.Owner.ActiveSelf);
    }

    [Fact]
    public void Links_stay_on_their_side_if_another_island_comes_from_another_side()
    {
        var battle = Open(E_CombatType.Plunder);
        battle.AddAttacker(E_Direction.Up);
        var contact = Arrive(default)!.Value;
        // Before the links of the first island appear, another island arrives from the left. For simplicity, the test uses the defender's island for this.
        battle.Data.roleDatas[DefenderPlayerId].dir = E_Direction.Left;
        Arrive(default, DefenderPlayerId);
        _stage.Pass(2);
        var link = _data.MapObj[_buildings]!.Transform.Find($"moveScope/{AttackerUserId}")!;
        Assert.InRange(Vector3.Distance(link.Position + (link.Forward * 3), contact), 0, 1); // the link is 6 units long
    }

    /// <summary>The defender's core is in the middle of the field, the attacker's core on its left.</summary>
    [Fact]
    public void Camera_can_show_both_cores_and_the_whole_target()
    {
        var battle = Open(E_CombatType.Plunder);
        battle.AddAttacker(E_Direction.Left);
        Arrive(default);
        var wholeTarget = FindViewCenter(Fight.PanelBack);
        var defender = FindViewCenter(() => Fight.MoveKernel(isOpponent: true));
        var attacker = FindViewCenter(() => Fight.MoveKernel(isOpponent: false));
        Assert.Equal((88, 88, 67, 88), (Cell(defender.X), Cell(defender.Z), Cell(attacker.X), Cell(attacker.Z)));
        Assert.Equal(wholeTarget, FindViewCenter(Fight.PanelBack));

        static int Cell(float position) => (int)MathF.Round(position / BaseGrid.CellSize);

        // Moves the camera, and returns the point on the ground in the middle of the screen.
        Vector3 FindViewCenter(Action moveCamera)
        {
            moveCamera();
            _stage.Pass(1.5);
            var ray = Camera.Main!.ScreenToRay(Screen.Size / 2);
            Assert.True(ray.Meets(new Plane(Vector3.UnitY, 0), out var distance));
            return ray.At(distance);
        }
    }

    [Fact]
    public void Contact_point_is_on_the_island_if_nothing_touches()
    {
        var battle = Open(E_CombatType.Plunder);
        var island = battle.AddAttacker(E_Direction.Left);
        island.Position += new Vector3(-15, 0, 0);
        var contact = Arrive(default)!.Value;
        // The island's buildings lie between the cells 21 and 40 of their own grid. This grid begins at the cell (37, 58) of the field.
        // The test has moved the island back by 10 cells.
        Assert.InRange(contact.X, (21 + 37 - 10) * BaseGrid.CellSize, (40 + 37 - 10) * BaseGrid.CellSize);
        Assert.InRange(contact.Z, (21 + 58) * BaseGrid.CellSize, (40 + 58) * BaseGrid.CellSize);
    }

    [Fact]
    public void Camera_shows_the_whole_target_and_can_be_locked()
    {
        var battle = Open(E_CombatType.Plunder);
        var camera = Camera.Main!;
        foreach (var building in battle.DefenderBuildings)
        {
            var seen = camera.WorldToViewportPoint(building.Get<Comp_ActorNode>()!.actorTrans.Pos);
            Assert.InRange(seen.X, 0.15f, 0.85f);
            Assert.InRange(seen.Y, 0.15f, 0.85f);
        }

        Assert.True(MovesWhenDragged());
        Send<BattleMessageEnum.BattleStart>();
        Assert.True(MovesWhenDragged()); // also during the battle
        battle.Data.targetUID = 1001001; // the player can never move the camera over this target
        Fight.lockCamera(canMove: true, canZoom: true);
        Assert.False(MovesWhenDragged());

        bool MovesWhenDragged()
        {
            var before = camera.Transform.Position;
            Drag(new Vector2(200, 0));
            return camera.Transform.Position != before;
        }
    }

    [Theory]
    [InlineData(E_CombatType.Plunder)]
    [InlineData(E_CombatType.Dungeon)]
    public void Camera_cannot_be_dragged_away_from_the_islands(E_CombatType kind)
    {
        var battle = Open(kind);
        battle.AddAttacker(E_Direction.Left);
        Arrive(default);
        // Together, the buildings of both islands reach from cell 58 to 98 along x, and from cell 77 to 98 along z.
        foreach (var offset in new Vector2[] { new(900, 0), new(0, 500), new(-900, 0), new(0, -500) })
        {
            for (var i = 0; i < 15; i++)
            {
                Drag(-offset);
            }
            var ray = Camera.Main!.ScreenToRay(Screen.Size / 2);
            Assert.True(ray.Meets(new Plane(Vector3.UnitY, 0), out var distance));
            Assert.InRange(ray.At(distance).X, 55 * BaseGrid.CellSize, 100 * BaseGrid.CellSize);
            Assert.InRange(ray.At(distance).Z, 75 * BaseGrid.CellSize, 100 * BaseGrid.CellSize);
        }
    }

    [Fact]
    public void Plot_of_a_destroyed_building_belongs_to_the_attacker()
    {
        var battle = Open(E_CombatType.Plunder);
        var building = battle.DefenderBuildings.First();
        var plot = building.Get<Comp_Entity>()!.ParentMarkID;
        Assert.Equal(DefenderUserId, _data.GetUserID(plot));
        var ground = Sys_DataMgr.Get_Entity(plot, E_Entity.Plot).Get<Comp_ActorNode>()!.actorTrans.uTransform;
        // A red mark means that heroes can't land. When the building is destroyed, the mark must stay hidden.
        var redMark = new SceneObject("IsCreateGD", new Transform(), ground);
        redMark.SetActive(false);

        Send<BattleMessageEnum.OnEntityDead>(dead => (dead.eEntity, dead.markID) = (E_Entity.Build, building.Get<Comp_Entity>()!.MarkID));
        Assert.Equal(AttackerUserId, _data.GetUserID(plot));
        Assert.False(redMark.ActiveSelf); // heroes can land there now
        Assert.False(_data.GetdelUIStop()); // heroes can still land, because the player's own core stands
    }

    [Fact]
    public void Red_marks_are_on_the_enemies_buildings_until_these_are_destroyed()
    {
        var battle = Open(E_CombatType.Plunder);
        battle.AddAttacker(E_Direction.Left);
        Arrive(default);
        Send<BattleMessageEnum.OnHeroCardOperate>(static card => (card.tableId, card.select) = (2001, true)); // shows the marks
        Assert.Equal(battle.DefenderBuildings.Count(), CountMarks());
        Send<BattleMessageEnum.OnEntityDead>(dead => (dead.eEntity, dead.markID) = (E_Entity.Build, battle.DefenderBuildings.First().Get<Comp_Entity>()!.MarkID));
        _stage.Pass(0.1);
        Assert.Equal(battle.DefenderBuildings.Count() - 1, CountMarks());

        static int CountMarks()
        {
            var marks = Scene.Find("colorPlacePanel")!.Transform;
            return Enumerable.Range(0, marks.ChildCount).Count(index => marks.Child(index).ChildCount > 0);
        }
    }

    [Fact]
    public void Dragged_hero_cannot_land_after_the_players_core_is_destroyed()
    {
        var battle = Open(E_CombatType.Plunder);
        battle.AddAttacker(E_Direction.Left);
        Arrive(default);
        var core = Sys_DataMgr.Get_HomeEntity(AttackerPlayerId).Get<Comp_HomeNode>()!.buildingMarkIDs[0];
        Send<BattleMessageEnum.OnEntityDead>(dead => (dead.eEntity, dead.markID) = (E_Entity.Build, core));
        Assert.True(_data.GetdelUIStop()); // true means that dragged heroes can no longer land
        Fight.CloseMap();
        Open(E_CombatType.Plunder);
        Assert.False(_data.GetdelUIStop()); // in the next battle, they can
    }

    /// <summary>The plot of the attacker's core covers the cells 62 to 71 along x and 83 to 92 along y. The core leaves the plot's edge free.</summary>
    [Theory]
    [InlineData(64, 87, true)] // on the player's own core, so the hero lands beside it
    [InlineData(62, 91, true)] // on the plot, but beside the core
    [InlineData(20, 87, false)] // on the water
    [InlineData(88, 88, false)] // on the enemy's core
    [InlineData(-30, 400, false)] // outside the field
    public void Heroes_can_land_only_on_their_players_ground(int x, int y, bool canLand)
    {
        var battle = Open(E_CombatType.Plunder);
        battle.AddAttacker(E_Direction.Left);
        Arrive(default);
        var point = new Vector3(x, 0, y) * BaseGrid.CellSize;
        var cell = Sys_InputOperation.FindCellBesideBuilding(Sys_InputOperation.GetGridInfo(point), point);
        Assert.Equal(canLand, cell != null && MapData.CheckGridValid(cell, AttackerUserId));
        Assert.True(!canLand || Vector3.Distance(Sys_InputOperation.PositionOn(cell!), point) < 5);
    }

    [Fact]
    public void Models_of_crowded_heroes_stand_apart_but_the_heroes_keep_their_position()
    {
        const float minModelDistance = 2; // between any two heroes
        Open(E_CombatType.Plunder);
        var world = new EntityWorld();
        var crowd = new SystemGroup(world).Add(new Sys_Crowd());
        var goal = new Vector3(76.2f, 0, 88) * BaseGrid.CellSize; // just before cell 77, where the defender's ground begins
        // Four heroes at the same point, another hero inside a building, and one who leaps through the air.
        var crowdedHeroes = Enumerable.Range(0, 4).Select(_ => Add(goal)).ToList();
        var heroInBuilding = Add(new Vector3(88, 0, 88) * BaseGrid.CellSize);
        var leapingHero = Add(new Vector3(74, 1, 60) * BaseGrid.CellSize, isInAir: true);
        crowd.Init();
        for (var tick = 0; tick < 90; tick++)
        {
            crowd.Run();
        }
        Assert.All(crowdedHeroes, hero => Assert.Equal(goal, hero.actorTrans.Pos));
        // The models have moved onto the defender's ground: the plots of buildings, whose cells have the type Covered.
        Assert.All(crowdedHeroes, static hero => Assert.Equal(MapGridData.Covered, Sys_InputOperation.GetGridInfo(hero.MovableModel!.Position)!.GridType));
        Assert.All(crowdedHeroes, hero => Assert.All(crowdedHeroes.Where(other => other != hero), other =>
            Assert.True(Vector3.Distance(hero.MovableModel!.Position, other.MovableModel!.Position) > minModelDistance)));
        Assert.True(Vector3.Distance(heroInBuilding.MovableModel!.Position, heroInBuilding.actorTrans.Pos) > 3); // in front of the building
        Assert.True(Vector3.Distance(leapingHero.MovableModel!.Position, leapingHero.actorTrans.Pos) < 0.1f); // models in the air don't move

        Comp_ActorNode Add(Vector3 position, bool isInAir = false)
        {
            var entity = world.NewEntity();
            entity.Add<Comp_Movement>().isInAir = isInAir;
            entity.Add<Comp_BattleUnit>();
            var actor = entity.Add<Comp_ActorNode>();
            actor.actorTrans.SetUTransform(new SceneObject("Hero").Transform);
            actor.actorTrans.Pos = position;
            actor.MovableModel = new SceneObject("Model", new Transform(), actor.actorTrans.uTransform).Transform;
            return actor;
        }
    }

    [Fact]
    public void Clouds_cover_the_search_for_another_opponent()
    {
        var first = Open(E_CombatType.Plunder);
        Fight.SearchTarget();
        _stage.Pass(2);
        Assert.Equal((true, 0UL), (AreCloudsClosed(), _data.GetFightGrid()[88, 88].ID)); // nobody owns the middle of the field

        EngineObject.DestroyNow(first.Field);
        PrepareBattle(E_CombatType.Plunder);
        _stage.Pass(2);
        Assert.Equal((false, DefenderUserId), (AreCloudsClosed(), _data.GetFightGrid()[88, 88].ID));

        static bool AreCloudsClosed() => Scene.Find("BaseCanvas(Clone)")!.Transform.Find("CloudMask_UI/Clouds")!.Owner.ActiveInHierarchy;
    }

    [Fact]
    public void Camera_stays_in_place_in_an_arena_which_has_no_target_to_show()
    {
        Open(E_CombatType.Arena);
        var position = Camera.Main!.Transform.Position;
        Fight.PanelBack();
        _stage.Pass(1);
        Assert.Equal(position, Camera.Main.Transform.Position);
    }

    [Fact]
    public void Camera_moves_closer_when_an_arena_battle_begins()
    {
        Open(E_CombatType.Arena);
        var camera = Camera.Main!.Transform;
        var height = camera.Position.Y;
        Send<BattleMessageEnum.BattleStart>();
        _stage.Pass(1.6);
        Assert.InRange(camera.Position.Y, 20, height - 5);
        Assert.Equal(0, camera.EulerAngles.Y, 0.5f);
    }

    [Fact]
    public void Arrows_show_where_the_next_enemies_come_from()
    {
        PlayerSys.GetInstance().GetPlayerData().HomeDefStage = 2;
        Open(E_CombatType.HomeLand_Defense);
        Fight.ShowBorder(DefenderUserId, kind: 1); // adds the arrows that announce enemies, but hides them
        _stage.Pass(0.1);
        Assert.Empty(ShownArrows());
        Send<BattleMessageEnum.HomeDefendRoundChanged>(static message => message.round = 3);
        Assert.Equal(["4", "5"], ShownArrows()); // in this round, enemies come from the right and from below
    }

    [Fact]
    public void Battlefield_can_be_closed_and_reopened()
    {
        Open(E_CombatType.Plunder);
        var ground = _data.MapObj[_ground];
        Fight.CloseMap();
        Fight.CloseMap(); // has no effect, because the field is already closed
        Send<BattleMessageEnum.BattleStart>();
        Assert.False(ground!.ActiveSelf);

        Open(E_CombatType.PVP);
        Assert.Same(ground, _data.MapObj[_ground]);
        Assert.True(ground.ActiveSelf);

        Fight.MapSetShow(false); // hides the buildings
        Fight.ReturnMap(); // shows them again, and destroys the ground
        Assert.True(_data.MapObj[_buildings]!.ActiveSelf);
        Fight.CloseMap();
        Open(E_CombatType.PVP);
        Assert.NotSame(ground, _data.MapObj[_ground]);
    }

    [Fact]
    public void Every_plot_can_be_created_in_every_look()
    {
        var before = Scene.FindAll<Transform>().Count;
        BuildingController.GetInstance().OpenGridDikuaiNoStatic();
        const int looks = 7;
        const int plots = 15;
        Assert.True(Scene.FindAll<Transform>().Count >= before + (looks * plots));
    }

    [Fact]
    public void Added_buildings_can_be_removed_from_the_field()
    {
        Open(E_CombatType.Dungeon);
        var first = AddBuilding(mark: 500, x: 100);
        var second = AddBuilding(mark: 501, x: 110);
        Assert.Equal((true, false), (Fight.DelGridBuilding(500), Fight.DelGridBuilding(777)));
        // delBuilding takes a building's model, which is three levels below the building's own object.
        Fight.delBuilding(new SceneObject("building", new Transform(), second.Transform.Find("GD/BuildingGD")));
        _stage.Pass(0.1);
        Assert.True(first == null && second == null);

        static SceneObject AddBuilding(int mark, short x) =>
            Fight.addUnit(userId: 0, mark, tableId: 31, x, y: 100, level: 1, E_Entity.Build, E_PlotSize.E_None, existing: null)!;
    }

    /// <summary>Opens the battlefield with the defender's island.</summary>
    private SampleBattle Open(E_CombatType type)
    {
        Fight.MapInit(battleId: 1, MapID: 1);
        return PrepareBattle(type);
    }

    /// <summary>Puts the defender's island on the open battlefield.</summary>
    private SampleBattle PrepareBattle(E_CombatType type)
    {
        var battle = new SampleBattle(type);
        Send<BattleMessageEnum.BattleLinkResult>(message => message.comp_Data = battle.Data);
        battle.AddDefender();
        Send<BattleMessageEnum.InitialReady>(message => (message.resp, message.eCombatType) = (1, type)); // 1: the battle hasn't started yet
        _stage.Pass(0.1);
        return battle;
    }

    /// <summary>
    /// Tells the field where an island will stop. Returns the point where this island collides with the target, or the island's middle if their
    /// buildings don't touch. Null from the second call on.
    /// </summary>
    /// <param name="offset">How far the island still moves to its final position; zero if it is already there.</param>
    /// <param name="playerId">The id that the island's player has in this battle; not the user id.</param>
    private static Vector3? Arrive(Vector3 offset, int playerId = AttackerPlayerId)
    {
        Vector3? contact = null;
        var message = new BattleMessageEnum.RefreshMapData { playerId = playerId, deltaPos = offset };
        message.OnResp(point => contact = (Vector3)point!);
        MessageBroker.Default.Publish(message);
        return contact;
    }

    /// <summary>Returns the arrow with which the player chooses a side, see <see cref="E_Direction"/>.</summary>
    private Transform Arrow(string side) => _data.MapObj[_buildings]!.Transform.Find($"moveScope/{side}/{side}")!;

    /// <summary>Returns the numbers of the sides whose arrow is shown.</summary>
    private IEnumerable<string> ShownArrows() => Enumerable.Range(2, 4).Select(static side => side.ToString()).Where(side => Arrow(side).Owner.ActiveInHierarchy);

    /// <summary>Drags a finger from the middle of the screen.</summary>
    private void Drag(Vector2 offset)
    {
        Input.Feed.Finger(0, Screen.Size / 2, isDown: true);
        _stage.Pass(0.1);
        Input.Feed.Finger(0, (Screen.Size / 2) + offset, isDown: true);
        _stage.Pass(0.1);
        Input.Feed.Finger(0, (Screen.Size / 2) + offset, isDown: false);
        _stage.Pass(0.1);
    }

    private void Tap(Transform arrow) => _stage.Tap(PointOf(arrow));

    private static Vector2 PointOf(Transform arrow)
    {
        var seen = Camera.Main!.WorldToScreenPoint(arrow.Position);
        return new Vector2(seen.X, seen.Y);
    }
}
