using Vantor.Game;
using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Game.Map;
using Vantor.Render;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Tests.Base;

/// <summary>Tests what the player sees and touches on the island: buildings, heroes, the ground and the camera.</summary>
public sealed partial class IslandViewTests
{
    // Kinds of buildings. New players can't build the catapult yet.
    private const int _arrowTower = 40;
    private const int _catapult = 41;
    private const int _goldMine = 2;
    private const int _lookout = 19;
    private const int _crystalWell = 4;
    private const int _heroCamp = 7;

    // A kind of soldier, and a hero.
    private const int _militia = 60001;
    private const int _bramble = 2001;

    private static SelfSceneController Home => SelfSceneController.GetInstance();

    private static BuildingSys Buildings => BuildingSys.GetInstance();

    /// <summary>
    /// Moves buildings with the player's finger. GetIsMove says whether a building is held, GetcreateBuilding whether it is a new one, and
    /// GetGuideBool whether the tutorial waits for a move.
    /// </summary>
    private static BuildingMove Hand => BuildingMove.GetInstance();

    [Fact]
    public void New_building_can_be_dragged_to_another_place()
    {
        using var game = TestGame.Playing();
        var tower = Build(game, _arrowTower);
        Assert.True(Hand.GetIsMove());
        var start = PositionOf(tower);
        // Shows the tower's range, as during its construction.
        BuildingController.GetInstance().SetDistancent(ObjectAt(start)!.Owner, tower.BuildingId, level: -1);
        var range = ObjectAt(start)!.Find("fightDistancent")!;
        Assert.True(range.Find("fx_sce_warning_blueA")!.LocalScale.X > range.Find("fx_sce_warning_blueB")!.LocalScale.X); // the rings around the range
        var target = AnotherPlaceFor(tower);

        Drag(game, tower, target);
        var height = Camera.Main!.Transform.Position.Y;
        game.Zoom(FreeGround, 1);
        Assert.True(Camera.Main.Transform.Position.Y < height); // after the drag, the camera obeys again
        Assert.Equal((true, start), (Hand.GetIsMove(), PositionOf(tower))); // unchanged until a tap puts the tower down
        game.Touch(FreeGround);
        game.Until(() => PositionOf(tower) == target);

        Assert.False(Hand.GetIsMove());
        Assert.Equal(target, MapData.GetInstance().GetIndexIsSever(tower.IndexId)); // the tower's position in the grid
        Assert.NotNull(ObjectAt(target));
        Assert.Null(ObjectAt(start));
    }

    [Fact]
    public void New_building_is_placed_by_a_drag_and_cancelled_by_a_tap_elsewhere()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var (from, size) = HoldNewTower();
        var next = AnotherPlace(from, size);
        var middle = new Vector3(from.X + (size / 2), 0, from.Y + (size / 2)) * BaseGrid.CellSize;
        game.Touch(middle, middle + (new Vector3(next.X - from.X, 0, next.Y - from.Y) * BaseGrid.CellSize));
        game.Until(() => Find(_arrowTower) != null);
        Assert.Equal((next, false), (PositionOf(Find(_arrowTower)), Hand.GetcreateBuilding()));

        HoldNewTower();
        game.Touch(FreeGround);
        Assert.Equal((false, 1), (Hand.GetcreateBuilding(), Buildings.GetBuildingCount(_arrowTower)));

        // Lifts a tower that doesn't exist on the server yet.
        (Vector2 Position, float Size) HoldNewTower()
        {
            var map = Scene.Find("Map")!.Transform;
            Hand.SetnewGridbuildingCreate(BuildingController.GetInstance().CreateBuilding(
                _arrowTower, 0, Camera.Main!, map.Find("gridGreen")!.Owner, map.Find("gridRed")!.Owner, Scene.Find("MapPanel")!.Transform, out _));
            Hand.SetcreateBuilding(isPlacing: true);
            game.Pass(1.5);
            var heldTower = MapData.GetInstance().GetCreateBuildingInfo();
            return (new Vector2(heldTower.posX, heldTower.posY), heldTower.buildingSize);
        }
    }

    [Fact]
    public void Building_returns_if_its_new_place_is_invalid()
    {
        using var game = TestGame.Playing();
        var tower = Build(game, _arrowTower);
        var position = PositionOf(tower);

        Drag(game, tower, new Vector2(27, 27)); // onto the core
        Assert.Null(ObjectAt(new Vector2(27, 27)));
        game.Touch(FreeGround);
        game.WaitForMessage("It can't stand here: there isn't enough free ground.");

        Assert.Equal(position, PositionOf(tower));
        Assert.Equal(tower.IndexId, MapData.GetInstance().GetInteriorGrid()[(int)position.X, (int)position.Y].SeverID);
        Assert.NotNull(ObjectAt(position));

        game.Press(Key.Escape); // closes the list of new buildings, which has opened again
        game.Pass(1);
        game.Touch(MiddleOf(tower));
        Drag(game, tower, new Vector2(23, 37)); // onto free grass, where it touches no other building
        game.Touch(MiddleOf(Buildings.GetCenterBuildingData()!));
        game.WaitForMessage("It can't stand here: all buildings have to be connected to the core.");
        Assert.Equal(position, PositionOf(tower));
    }

    [Fact]
    public void Finger_that_rests_near_the_edge_of_the_screen_only_moves_the_camera_during_a_drag()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var mine = Find(_goldMine);
        game.Touch(FreeGround, FreeGround + new Vector3(25, 0, -25)); // drags the island to the right
        game.Pass(1);
        game.Touch(MiddleOf(mine)); // lifts the mine
        var camera = CameraMove.GetInstance().Transform;
        var start = camera.Position;
        var point = Camera.Main!.WorldToScreenPoint(MiddleOf(mine));
        Assert.InRange(point.X / Screen.Width, 0.81, 0.99);

        Press(new Vector2(point.X, point.Y));
        Assert.Equal(start, camera.Position);
        Press(new Vector2(point.X + 25, point.Y));
        Assert.NotEqual(start, camera.Position);
        Input.Feed.Finger(0, new Vector2(point.X, point.Y), isDown: false);

        void Press(Vector2 finger)
        {
            Input.Feed.Finger(0, finger, isDown: true);
            game.Pass(1);
        }
    }

    [Fact]
    public void Tutorial_only_allows_moving_one_building_to_one_place()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var mine = Find(_goldMine);
        var (from, target) = (PositionOf(mine), AnotherPlaceFor(mine));
        Home.SetGuideMoveBuilding(mine.IndexId, target);

        game.Touch(MiddleOf(Find(_crystalWell)));
        Assert.False(Hand.GetIsMove());

        game.Touch(MiddleOf(mine));
        Drag(game, mine, from); // leaves the mine in its old place
        game.Touch(FreeGround);
        Assert.True(Hand.GetGuideBool()); // the tutorial still asks for the move

        game.Touch(MiddleOf(mine));
        Drag(game, mine, target);
        Assert.Equal((false, false), (Hand.GetIsMove(), Hand.GetGuideBool()));
        game.Until(() => PositionOf(mine) == target);
        var camera = Camera.Main!.Transform.Position;
        game.Touch(FreeGround, FreeGround + new Vector3(10, 0, -10));
        Assert.NotEqual(camera, Camera.Main.Transform.Position); // the player can move the camera again
    }

    [Fact]
    public void Refused_building_disappears_and_another_can_be_built()
    {
        using var game = TestGame.Playing();
        var countBefore = ShownBuildings().Count;

        Home.CreateBuilding(_catapult); // shown at once, but the server refuses it
        Assert.Equal(countBefore + 1, ShownBuildings().Count);
        game.Until(() => ShownBuildings().Count == countBefore);

        Build(game, _arrowTower);
        Assert.Equal(countBefore + 1, ShownBuildings().Count);
    }

    [Fact]
    public void List_of_new_buildings_stays_closed_after_moving_an_older_one()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var mine = Find(_goldMine);
        Home.CreateBuilding(_arrowTower);
        Hand.buildingErrorMove(MapData.GetInstance().FindBuilding(mine.IndexId)!, mayLift: true); // lifts the mine before the server's answer
        game.Until(static () => Buildings.GetBuildingCount(_arrowTower) == 1, "the server's answer");
        game.Pass(1.5);
        Assert.Equal((true, mine.IndexId), (Hand.GetIsMove(), MapData.GetInstance().GetCreateBuildInfo().SeverID));
        game.Touch(FreeGround);
        game.Pass(1);
        Assert.Equal((false, false), (Hand.GetIsMove(), game.IsShown("BuildingLayListPanel(Clone)")));
    }

    [Fact]
    public void Taps_select_and_deselect_buildings()
    {
        using var game = TestGame.Playing();
        var received = new List<SysMessageTypes>();
        foreach (var kind in (SysMessageTypes[])[SysMessageTypes.SMT_Selected, SysMessageTypes.SMT_MobileProgress, SysMessageTypes.SMT_UnCheck])
        {
            SysMessageMgr.GetInstance().RegiesterMessage(kind, (type, _, _) =>
            {
                received.Add(type);
                return true;
            });
        }
        game.Touch(MiddleOf(Buildings.GetCenterBuildingData()!) + new Vector3(0, 8, 0)); // touches the core's roof
        Assert.False(Hand.GetIsMove()); // the core can't be moved
        Assert.True(BuildingController.GetInstance().GetsplicingDicGo("select5*5")!.ActiveInHierarchy); // the frame around the core
        game.Touch(MiddleOf(Find(_goldMine)));
        Assert.True(Hand.GetIsMove());
        game.Touch(FreeGround);

        // MobileProgress: the mine has been lifted.
        Assert.Equal([SysMessageTypes.SMT_Selected, SysMessageTypes.SMT_Selected, SysMessageTypes.SMT_MobileProgress, SysMessageTypes.SMT_UnCheck], received);

        Buildings.CreateBuilding(_arrowTower, 15, 25, Flag: 0);
        game.Until(() => Buildings.GetBuildingCount(_arrowTower) == 1);
        game.Pass(0.5);
        game.Touch(MiddleOf(Find(_goldMine)));
        Assert.True(received[^1] == SysMessageTypes.SMT_Selected); // not lifted, because the mine connects the tower to the core
    }

    [Fact]
    public void No_plants_grow_under_buildings_on_a_larger_island()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var (before, core) = (Plants(), Buildings.GetCenterBuildingData()!);
        core.Level = 1;
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, core);
        var onLargerIsland = Plants();

        // SetMapFlag hides all plants under buildings. The number of visible plants stays the same, because there are none under buildings.
        MapView.GetInstance().SetMapFlag();
        Assert.Equal((true, onLargerIsland), (onLargerIsland != before, Plants()));

        // Counts the visible plants.
        static int Plants() => Scene.FindAll<MeshCopies>().Sum(static plants => plants.ShownCount);
    }

    [Fact]
    public void Table_of_buildings_can_limit_the_camera_to_another_area_than_the_usable_square()
    {
        const int area = 70; // larger than the grid
        using var game = TestGame.Playing();
        var tower = Build(game, _arrowTower);
        Buildings.GetCenterBuildingData()!.aInfo!.aBuildingLevelInfo.HomeSize = area;
        MapView.GetInstance().SetMapSize();
        Assert.Equal(area, CameraMove.GetInstance().GetMapSize());
        Drag(game, tower, new Vector2(61, tower.PosY)); // outside the grid; must not fail
    }

    [Fact]
    public void Camera_position_over_a_large_island_is_restored()
    {
        using var game = TestGame.Playing();
        var core = Buildings.GetCenterBuildingData()!;
        core.Level = (short)BaseGrid.mapSize.Count; // enough for the largest island
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, core);
        game.Pass(1);
        var camera = Camera.Main!.Transform;
        var maxHeight = CameraMove.GetInstance().MaxHeight;
        // The camera looks at the point (45, 0, 45): down at an angle of 45 degrees, and diagonally over the grid.
        var offset = maxHeight * 0.7071f; // along x and z
        var position = new Vector3(45 - offset, maxHeight, 45 - offset);

        CameraMove.GetInstance().SetCameraHeight(position);
        Home.CloseScene(closeGame: true);
        Home.OpenScene(MapId: 1); // before the buildings have been loaded
        Home.ShowBuilding();
        game.Pass(1);
        Assert.Equal(position, camera.Position);
    }

    [Fact]
    public void Camera_shows_all_buildings_at_first_and_later_returns_to_its_last_position()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var camera = Camera.Main!;
        var first = camera.Transform.Position;
        Assert.True(first.Y < CameraMove.GetInstance().MaxHeight);
        Assert.All(Buildings.GetCityBuildingInfoList(), building => Assert.True(new Rect(0, 0, Screen.Size.X, Screen.Size.Y).Contains(ToScreen(camera, MiddleOf(building)))));

        Home.LookAtBuilding(BaseGrid.CoreId, Vector2.Zero, buildingUp: false, showBuildingList: false);
        game.Pass(1);
        Assert.NotEqual(first, camera.Transform.Position);
        var last = camera.Transform.Position;
        var roof = MiddleOf(Buildings.GetCenterBuildingData()!) + new Vector3(0, 9, 0);
        Assert.True(new Rect(0, 0, Screen.Size.X, Screen.Size.Y).Contains(ToScreen(camera, roof)));
        Home.CloseScene(closeGame: false);
        Home.OpenScene(MapId: 1);
        game.Pass(1);
        Assert.Equal(last, camera.Transform.Position);

        static Vector2 ToScreen(Camera camera, Vector3 position)
        {
            var point = camera.WorldToScreenPoint(position);
            return new Vector2(point.X, point.Y);
        }
    }

    [Fact]
    public void Camera_returns_from_a_camp_to_where_the_game_had_moved_it()
    {
        using var game = TestGame.Playing();
        var camp = Build(game, _heroCamp);
        game.Touch(FreeGround);
        game.Press(Key.Escape);
        var camera = Camera.Main!.Transform;
        Home.LookAtBuilding(BaseGrid.CoreId, Vector2.Zero, buildingUp: false, showBuildingList: false);
        game.Pass(1);
        var atCore = camera.Position;
        Home.LookAtBuilding(camp.IndexId, Vector2.Zero, buildingUp: false, showBuildingList: false);
        game.Pass(1);
        Assert.NotEqual(atCore, camera.Position);

        Home.UnCheckShader();
        game.Pass(1);
        Assert.Equal(atCore, camera.Position);
    }

    [Fact]
    public void Mouse_wheel_zooms_about_as_far_on_a_slow_computer()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        Input.Feed.SetPointer(Screen.Size / 2);
        var (fast, slow) = (ZoomOut(frameRate: 60), ZoomOut(frameRate: 5));
        Assert.InRange(slow / fast, 0.8, 1.2);

        float ZoomOut(int frameRate)
        {
            const int notches = 6;
            var height = Camera.Main!.Transform.Position.Y;
            Input.Feed.AddWheelSteps(-notches);
            game.Pass(2, 1.0 / frameRate);
            var change = Camera.Main.Transform.Position.Y - height;
            Input.Feed.AddWheelSteps(notches);
            game.Pass(2, 1.0 / frameRate);
            return change;
        }
    }

    [Fact]
    public void Mouse_wheel_over_a_panel_does_not_zoom_the_island()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var before = Camera.Main!.Transform.Position;
        game.Press("Btn_Menu_Item");
        game.Pass(1);
        Input.Feed.SetPointer(Screen.Size / 2);
        Input.Feed.AddWheelSteps(2);
        game.Pass(1);
        Assert.Equal(before, Camera.Main.Transform.Position);
    }

    [Fact]
    public void Island_is_restored_after_another_view()
    {
        using var game = TestGame.Playing();
        Build(game, _arrowTower); // the player still holds the tower when the island closes
        MapData.GetInstance().AddSubType(SeverID: 77, _lookout, 27, 25, statue: 0, level: 0); // on the core
        var before = ShownBuildings();

        SceneController.singleton.Enter(E_ViewStatus.Battle_Record, null, null);
        Home.CloseScene(closeGame: false);
        game.Pass(0.1);
        Assert.Empty(ShownBuildings());
        Home.OpenScene(MapId: 1);

        Assert.Equal(before, ShownBuildings());
        Assert.NotNull(Scene.Find("MapPanel")!.Transform.Find("25,25/27,25")); // the lookout's object is a child of the core's
    }

    [Fact]
    public void Emptied_island_can_be_filled_again()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var before = ShownBuildings();
        MapView.GetInstance().EmptyBuilding();
        game.Pass(0.1);
        Assert.Empty(ShownBuildings());
        Home.UpdateCurLayout();
        Assert.Equal(before.Count, ShownBuildings().Count);
    }

    /// <summary>The ground consists of layers with little space between them. If they have the same depth, they flicker.</summary>
    [Fact]
    public void Layers_of_the_ground_differ_in_depth_when_the_camera_is_highest()
    {
        const double layerSpace = 0.007; // 0.01 units, seen at an angle of 45 degrees
        const double cameraDistance = 340; // from the highest camera position to the ground
        const double depthSteps = 1 << 24; // how many depths the depth buffer distinguishes
        const double minSteps = 4; // between two layers
        using var game = TestGame.Playing();
        var camera = Camera.Main!;
        Assert.True((DepthAt(cameraDistance) - DepthAt(cameraDistance - layerSpace)) * depthSteps > minSteps);

        double DepthAt(double distance) => camera.Far / (camera.Far - camera.Near) * (1 - (camera.Near / distance));
    }

    [Fact]
    public void Lookout_on_the_core_can_be_selected_and_upgraded()
    {
        const int gold = -1; // item id of the resource
        using var game = TestGame.Playing();
        var player = game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!;
        player.Buildings.Find(static building => building.IndexId == BaseGrid.CoreId)!.Level = 3;
        player.UnlockedBuildings.Data[_lookout] = 4; // the fifth level, because levels count from 0
        const int lookoutCards = 1400019;
        game.Server.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), lookoutCards, 50);
        game.Server.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), gold, 50_000);

        var lookout = Build(game, _lookout);
        Assert.Equal(new Vector2(25), PositionOf(lookout)); // the lookout begins at the core's first cell
        Assert.Equal((true, lookout.IndexId), (Hand.GetIsMove(), MapData.GetInstance().GetCreateBuildInfo().SeverID));
        Assert.Equal(Buildings.GetCenterBuildingData()!.Level, MapData.GetInstance().FindBuilding(BaseGrid.CoreId)!.level); // the core keeps its own level
        game.Touch(FreeGround);
        game.Until(UIMgr.instance.HasPanel); // the list of buildings, which opens again to choose another one
        game.Press(Key.Escape);
        game.Pass(1);
        Home.LookAtBuilding(lookout.IndexId, Vector2.Zero, buildingUp: false, showBuildingList: false);
        game.Until(static () => Scene.FindAll<Label>().Any(static label => label.Owner.ActiveInHierarchy && label.PlainText == "Lookout Lv.5"), "the lookout's name");

        Assert.False(HasNewLook());
        Buildings.RequestLevelUp(_lookout);
        game.Until(HasNewLook, "the lookout's new look");
        Home.CloseScene(closeGame: false);
        Home.OpenScene(MapId: 1);
        game.Until(HasNewLook, "the lookout's new look after the island was opened again");

        static bool HasNewLook() => Scene.Find("MapPanel")!.Transform.Find("25,25/25,25/GD/BuildingGD/building/Step2") is var step && step != null && step.Owner.ActiveSelf;
    }

    [Fact]
    public void New_lookout_stands_at_the_front_corner_of_the_core()
    {
        using var game = TestGame.Playing();
        game.Server!.Game.ChangePlayer(PlayerSys.OwnId, static player =>
        {
            player.Buildings.Find(static building => building.IndexId == BaseGrid.CoreId)!.Level = 3;
            player.UnlockedBuildings.Data[_lookout] = 0;
        });
        var core = MiddleOf(Buildings.GetCenterBuildingData()!);
        var lookout = Build(game, _lookout);
        var position = PositionOf(lookout);
        Assert.Equal((BaseGrid.CoreFirstCell, BaseGrid.CoreFirstCell), ((int)lookout.PosX, (int)lookout.PosY));
        Drag(game, lookout, new Vector2(21, 31));
        game.Touch(core);
        game.WaitForMessage("It can't stand here: it needs a free place on the edge of the core or a hero camp.");
        Assert.Equal(position, PositionOf(lookout));
    }

    /// <param name="hasNewModel">Whether the new level has another model, and not only another part of the same model.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Building_upgraded_while_its_model_is_loading_shows_its_new_level(bool hasNewModel)
    {
        const int levelWithNewLook = 5; // the sixth level, because levels count from 0
        using var game = TestGame.Playing();
        var (buildings, assets) = (BuildingController.GetInstance(), ResourcesMgr.GetInstance());
        if (hasNewModel)
        {
            assets.BuildingRes.BuildingAssetList[assets.GetBuildingIndex(_arrowTower, levelWithNewLook)] = assets.GetBuildingAssetInfo(_catapult, levelWithNewLook, 0)!;
        }
        var tower = buildings.AddBuilding(parent: null, buildingSize: new Vector2(2), pos: new Vector2(30), _arrowTower, level: 0, NoBlock: 0);
        Assert.Null(buildings.FindBuilding(tower)); // the model isn't loaded yet
        buildings.contrastBuilding(tower, _arrowTower, levelWithNewLook); // shows the look of the new level
        game.Pass(1);

        var parts = tower.Transform.Find("GD/BuildingGD")!;
        Assert.Single(Enumerable.Range(0, parts.ChildCount), child => parts.Child(child).Owner.Name == "building"); // there is only one model
        Assert.True(parts.Find("building/Step2")!.Owner.ActiveSelf);
    }

    [Fact]
    public void Lookout_moves_and_disappears_with_its_camp()
    {
        using var game = TestGame.Playing();
        var camp = Build(game, _heroCamp);
        game.Touch(FreeGround);
        game.Press(Key.Escape);
        var player = game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!;
        player.Buildings.Find(static building => building.IndexId == BaseGrid.CoreId)!.Level = 3;
        player.UnlockedBuildings.Data[_lookout] = 0;
        Buildings.CreateBuilding(_lookout, (short)camp.PosX, (short)camp.PosY, Flag: 0);
        game.Until(static () => Buildings.GetBuildingCount(_lookout) == 1, "the lookout");
        game.Pass(1);
        game.Touch(FreeGround);
        game.Pass(0.5);

        var next = AnotherPlaceFor(camp);
        var finger = MiddleOf(camp) + new Vector3(3, 0, -3); // the lookout hides the camp's middle
        game.Touch(finger);
        game.Touch(finger, finger + (new Vector3(next.X - camp.PosX, 0, next.Y - camp.PosY) * BaseGrid.CellSize));
        game.Touch(FreeGround);
        game.Until(() => PositionOf(camp) == next && PositionOf(Find(_lookout)) == next);
        game.Pass(0.5);

        Home.LookAtBuilding(camp.IndexId, Vector2.Zero, buildingUp: false, showBuildingList: false);
        game.Until(() => game.IsShown("Btn_UpgradeCancel"), "the camp's buttons");
        game.Pass(0.3); // the buttons slide in
        game.Press("Btn_UpgradeCancel"); // too early: it may be the second click of a double click on the building
        game.Pass(1);
        Assert.Equal(1, Buildings.GetBuildingCount(_heroCamp));
        game.Press("Btn_UpgradeCancel"); // cancels an upgrade; without an upgrade, it removes the building
        game.Until(static () => Buildings.GetBuildingCount(_lookout) + Buildings.GetBuildingCount(_heroCamp) == 0, "the removal");
        Assert.True(MapVerify.GetInstance().IsCreatebuilding(PositionOf(camp), new Vector2(camp.aInfo!.aBuildingBaseInfo.Width), lianBool: true)); // the place is free
    }

    [Fact]
    public void New_building_stays_visible_when_the_islands_look_changes()
    {
        using var game = TestGame.Playing();
        Home.CreateBuilding(_arrowTower);
        MapView.GetInstance().EditPlotSkin(race: 3); // the ground looks different for each race
        game.Until(static () => Buildings.GetBuildingCount(_arrowTower) == 1, "the server's answer");
        Assert.True(ObjectAt(PositionOf(Find(_arrowTower)))!.Owner.ActiveInHierarchy);
    }

    [Fact]
    public void Collected_gold_flies_to_its_counter_after_the_window_was_widened()
    {
        using var game = TestGame.Playing();
        game.Resize(1800, 720);
        game.Pass(0.1);
        Home.PlayeCollectAction(BaseGrid.CoreId, ResourceType.RT_Gold, Num: 1);
        game.Pass(0.1);
        var piece = Scene.FindAll<SuppliesAnimation>().First();
        var icon = (RectTransform)piece.gold!;
        Assert.Equal(icon.ToScreen(icon.Rect.Center), piece.UIpos);
    }

    [Fact]
    public void Collected_crystals_leave_a_trail_on_their_way_to_the_counter()
    {
        using var game = TestGame.Playing();
        Home.PlayeCollectAction(BaseGrid.CoreId, ResourceType.RT_Crystal, Num: 1);
        game.Until(static () => Scene.FindAll<TrailRenderer>().Any(static trail => trail.IsEmitting), "a trail");
    }

    [Fact]
    public void Hero_speaks_only_on_arrival_and_when_the_guarded_camp_is_tapped()
    {
        const string voice = "Hero_Bramble";
        using var game = TestGame.Playing();
        var camp = Build(game, _heroCamp);
        game.Touch(FreeGround);
        SetGuard(_bramble);
        Assert.Equal(1, VoicesAfter(TapCamp));
        SetGuard(0);
        Assert.Equal(0, VoicesAfter(TapCamp));
        Assert.Equal(1, VoicesAfter(() => SetGuard(_bramble)));
        Assert.Equal(0, VoicesAfter(Home.UpdateCurLayout)); // arranges the island anew
        Assert.Equal(1, VoicesAfter(() => Home.AddHero(BaseGrid.CoreId, _bramble))); // an arrival in an empty building

        void TapCamp()
        {
            game.Touch(FreeGround);
            game.Pass(0.5);
            game.Touch(MiddleOf(camp));
        }

        void SetGuard(int hero)
        {
            var heroes = HeroSys.GetInstance();
            if (hero == 0)
            {
                heroes.UnBindHero(_bramble, camp.IndexId);
            }
            else
            {
                heroes.BindHero(hero, camp.IndexId);
            }
            game.Until(() => (heroes.GetHeroDataByBaseId(camp.IndexId)?.HeroId ?? 0) == hero);
            game.Pass(0.5);
        }

        int VoicesAfter(Action action)
        {
            var before = Sounds.Heard.Count(heard => heard == voice);
            action();
            game.Pass(0.5);
            return Sounds.Heard.Count(heard => heard == voice) - before;
        }
    }

    [Fact]
    public void Heroes_and_soldiers_are_shown_at_their_building()
    {
        using var game = TestGame.Playing();
        var camp = Build(game, _heroCamp);
        game.Touch(FreeGround);
        var view = MapView.GetInstance();

        view.AddSoldier(camp.IndexId, _militia, PosX: 0, PosY: 0, num: 5);
        // The soldiers stand along two sides of the camp. These are their distances from its first cell.
        Assert.Equal([new(1, 7), new(3, 7), new(5, 7), new(7, 7), new(7, 5)], UnitPositions(camp, _militia).Select(position => position - PositionOf(camp)));
        view.AddHero(camp.IndexId, _bramble, PosX: 0, PosY: 0);
        view.DelHero(camp.IndexId);
        game.Pass(0.1);
        Assert.Empty(UnitPositions(camp, _bramble));

        view.AddHero(camp.IndexId, _bramble, PosX: 0, PosY: 0);
        Home.CloseScene(closeGame: false);
        Home.OpenScene(MapId: 1);
        Assert.Equal(PositionOf(camp) + new Vector2(2), Assert.Single(UnitPositions(camp, _bramble)));

        MapView.GetInstance().SetFlagForm(camp.IndexId, form: 1); // raises the camp's flag
        // Moves the camp, and leaves all other buildings in their places.
        var next = AnotherPlaceFor(camp);
        MapView.GetInstance().EditPosiBuilding([.. Buildings.GetCityBuildingInfoList().Select(building => new SM_AddBuilding
        {
            SeverID = building.IndexId,
            BuildingID = building.BuildingId,
            posX = (short)(building == camp ? next.X : building.PosX),
            posY = (short)(building == camp ? next.Y : building.PosY),
        })]);
        (camp.PosX, camp.PosY) = ((ushort)next.X, (ushort)next.Y);
        game.Pass(0.1);
        Assert.Single(UnitPositions(camp, _bramble));
        Assert.Equal(1, MapData.GetInstance().FindBuilding(camp.IndexId)!.form);
    }

    [Fact]
    public void Changes_to_a_held_building_are_kept()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var mine = Find(_goldMine);
        game.Touch(MiddleOf(mine));
        Assert.True(Hand.GetIsMove());
        Buildings.UpgradeBuilding(mine.IndexId, LimitCompletion: false);
        game.Until(() => mine.EndTime > 0);
        Buildings.RequestSetHeroBaseStatus((uint)mine.IndexId, Status: 1); // raises the mine's flag, which is stored but not shown
        game.Until(() => Buildings.GetHeroBaseStatus(mine.IndexId) == 1);
        game.Touch(FreeGround);
        Assert.Equal((1, 1), StateOfMine());
        Assert.True(game.IsShown("UpdateProcess(Clone)")); // the countdown over the mine

        game.Touch(MiddleOf(mine));
        Buildings.UpgradeBuilding(mine.IndexId, LimitCompletion: true); // finishes the upgrade at once
        game.Until(() => mine.Level == 1);
        game.Pass(0.1);
        game.Touch(FreeGround);
        Assert.Equal((0, 1), StateOfMine());

        // The first number is 1 while the mine is being upgraded, the second one 1 if its flag is raised.
        (int, int) StateOfMine() => MapData.GetInstance().FindBuilding(mine.IndexId) is { } firstCell ? (firstCell.statue, firstCell.form) : default;
    }

    [Fact]
    public void Hero_moves_into_a_camp_that_is_being_dragged()
    {
        using var game = TestGame.Playing();
        var camp = Build(game, _heroCamp);
        game.Press(Key.Escape); // puts the camp down
        game.Until(() => game.IsShown("BuildingLayListPanel(Clone)")); // opens again to choose another building
        game.Press(Key.Escape);
        game.Pass(1);
        game.Touch(MiddleOf(camp));
        var next = AnotherPlaceFor(camp);
        Drag(game, camp, next);
        Assert.True(Hand.GetIsMove());

        MapView.GetInstance().AddHero(camp.IndexId, _bramble, PosX: 0, PosY: 0); // also puts the camp down
        game.Until(() => PositionOf(camp) == next);
        Assert.Equal(next + new Vector2(2), Assert.Single(UnitPositions(camp, _bramble)));
    }

    [Fact]
    public void Opening_a_screen_ends_the_selection_of_a_building()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        game.Touch(MiddleOf(Buildings.GetCenterBuildingData()!)); // the core is selected, but never lifted
        Assert.NotNull(Hand.GetselectGo());

        game.Press("Btn_Mail");
        game.Pass(1);
        game.Press(Key.Escape); // closes the mailbox
        game.Pass(1);
        Assert.False(game.IsShown("Btn_Cancel"));
        game.Press(Key.Escape); // if the core were still selected, this would only end the selection
        game.Until(() => game.IsShown("Btn_Cancel"), "the question whether to leave the game");
    }

    [Fact]
    public void Camera_moves_to_a_building_and_selects_it()
    {
        using var game = TestGame.Playing();
        game.Pass(1);
        var mine = Find(_goldMine);

        Home.LookAtBuilding(mine.IndexId, Vector2.Zero, buildingUp: false, showBuildingList: false);
        game.Pass(1);

        var seen = Camera.Main!.WorldToScreenPoint(new Vector3(mine.PosX, 0, mine.PosY) * BaseGrid.CellSize);
        Assert.True(Vector2.Distance(new Vector2(seen.X, seen.Y), Screen.Size / 2) < 2, $"at {seen}");
        Assert.True(BuildingController.GetInstance().GetsplicingDicGo("select3*3")!.ActiveInHierarchy); // the frame around the mine

        // SetoldtargetGo moves the camera a step, and returns false once the camera has arrived.
        var (camera, followed) = (CameraMove.GetInstance(), new SceneObject("followed"));
        followed.Transform.Position = new Vector3(40, 0, 50);
        Assert.True(camera.CameraMoveTime(followed, 1) > 0);
        game.Until(() => !camera.SetoldtargetGo(followed));
        Assert.True(Vector3.Distance(camera.Transform.Position - camera.camreaCenter(), followed.Transform.Position) < 1.5f);
    }

    /// <summary>Links are effects on the sides where a selected building touches others.</summary>
    [Fact]
    public void Links_disappear_on_all_sides_of_a_deselected_building()
    {
        using var game = TestGame.Playing();
        var mine = ObjectAt(PositionOf(Find(_goldMine)))!;
        // The mine touches two cells on its left, and two on its right.
        foreach (var side in (string[])["left", "right"])
        {
            MapData.GetInstance().Addlian(side, ["a cell", "another cell"]);
        }
        BuildingController.GetInstance().addMoveEffect(mine.Owner);
        var links = mine.Find("effectGD")!;
        Assert.Equal(2, links.ChildCount);

        BuildingController.GetInstance().ResetDic(); // hides all frames and links
        game.Pass(0.1);
        Assert.Equal(0, links.ChildCount);
    }

    [Fact]
    public void Picture_of_the_island_is_renewed_after_an_interrupted_start()
    {
        using var game = TestGame.Playing();
        game.Until(static () => Picture() != null, "the first picture");
        var first = Picture();
        // The second restart begins as soon as the main screen is shown. The buildings may still be loading then.
        for (var start = 0; start < 2; start++)
        {
            MainScript.ReloadSysMgr();
            game.Until(() => game.IsShown("LoginLoader(Clone)"));
            game.Until(() => game.IsShown("Canvas_Main(Clone)"));
        }
        game.Until(() => Picture() != first, "another picture");

        static Texture? Picture()
        {
            const int islandPicture = 1;
            MapView.GetInstance().GetuserImage();
            return MapData.GetInstance().GetTexture(islandPicture);
        }
    }

    /// <summary>A point on free ground that is visible on the screen.</summary>
    private static Vector3 FreeGround => new(34, 0, 55);

    /// <summary>Builds a building and leaves it in the player's hand.</summary>
    private static BuildingData Build(TestGame game, int kind)
    {
        Home.CreateBuilding(kind);
        game.Until(() => Buildings.GetBuildingCount(kind) == 1);
        game.Pass(1.5); // the camera may still be moving
        return Find(kind);
    }

    private static BuildingData Find(int kind) => Buildings.GetCityBuildingInfoList().Find(building => building.BuildingId == kind)!;

    private static Vector2 PositionOf(BuildingData building) => new(building.PosX, building.PosY);

    private static Vector3 MiddleOf(BuildingData building) => MapView.GetInstance().GetBuildingPosi(building.BuildingId, PositionOf(building));

    /// <summary>Returns the names of all buildings' objects. A building's object is named after its position.</summary>
    private static List<string> ShownBuildings()
    {
        var panel = Scene.Find("MapPanel")!.Transform;
        // Objects with "del" in their name are destroyed at the end of the frame.
        return [.. Enumerable.Range(0, panel.ChildCount).Select(i => panel.Child(i).Owner.Name).Where(static name => name.Contains(',') && !name.Contains("del")).Order()];
    }

    /// <summary>Returns where the heroes or soldiers with this id stand at a building, in cells.</summary>
    private static IEnumerable<Vector2> UnitPositions(BuildingData building, int id)
    {
        var parts = ObjectAt(PositionOf(building))!.Find("GD/BuildingGD")!;
        return Enumerable.Range(0, parts.ChildCount).Select(parts.Child).Where(part => part.Owner.Name == $"Hero{id}")
            .Select(static unit => new Vector2(MathF.Round(unit.Position.X / BaseGrid.CellSize), MathF.Round(unit.Position.Z / BaseGrid.CellSize)));
    }

    private static Transform? ObjectAt(Vector2 position) => Scene.Find("MapPanel")!.Transform.Find(GridName.Of((int)position.X, (int)position.Y));

    /// <summary>Finds another place for a building where it touches other buildings.</summary>
    internal static Vector2 AnotherPlaceFor(BuildingData building) => AnotherPlace(PositionOf(building), building.aInfo!.aBuildingBaseInfo.Width);

    /// <summary>Finds the allowed place nearest to the core that is more than 5 cells away from the current one.</summary>
    private static Vector2 AnotherPlace(Vector2 current, float size)
    {
        var coordinates = Enumerable.Range(8, 16).Select(static i => (2 * i) + 1).ToArray(); // buildings begin at odd coordinates
        // lianBool: true means that all other buildings stay connected without the moved one. IsCreatebuilding doesn't check this itself.
        return coordinates.SelectMany(x => coordinates.Select(y => new Vector2(x, y)))
            .Where(position => Vector2.Distance(position, current) > 5 && MapVerify.GetInstance().IsCreatebuilding(position, new Vector2(size), lianBool: true))
            .MinBy(position => Vector2.Distance(position, new Vector2(27)));
    }

    /// <summary>Drags a building so that its first cell comes to a position.</summary>
    private static void Drag(TestGame game, BuildingData building, Vector2 position)
    {
        var from = MiddleOf(building);
        game.Touch(from, from + (new Vector3(position.X - building.PosX, 0, position.Y - building.PosY) * BaseGrid.CellSize));
    }
}
