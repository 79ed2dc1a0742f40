using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.LayoutManager;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.Compents;
using Vantor.UI.LayoutManager;

namespace Vantor.Tests.Base;

/// <summary>Tests layouts: saved arrangements of the island's buildings, and their editor.</summary>
public sealed class LayoutTests
{
    /// <summary>Index of the second layout.</summary>
    private const uint _second = 1;

    // Two kinds of buildings, and a hero.
    private const int _house = 31;
    private const int _lookout = 19;
    private const int _bramble = 2001;

    private static LayoutManagerSys Layouts => LayoutManagerSys.GetInstance();

    [Fact]
    public void Layout_in_use_has_a_picture_on_the_world_map()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        TestGame.Give(ResourceType.RT_AccountExp, 1200); // the world map opens at level 6
        game.Pass(1);
        Assert.True(SceneController.singleton.EnterWorldMap());
        game.Until(static () => MainMapSys.GetInstance().map!.isEnter);
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        Assert.NotNull(Layouts.GetLayoutShot((int)Layouts.CurLayoutId, width: 1, height: 1));
    }

    [Fact]
    public void Second_layout_can_be_edited_and_survives_a_restart()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        TestGame.Give(ResourceType.RT_AccountExp, 20_000); // enough for level 12; the second layout opens at level 7
        game.Until(() => PlayerSys.GetInstance().GetPlayerData().Level >= 12);
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        game.Pass(1);
        var count = AddCampToSecondLayout(game);

        game.Press("Btn_Close");
        game.Until(() => SceneController.CurView == E_ViewStatus.HOME);
        game.Pass(2);
        game.Press("Btn_Use");
        game.Until(() => Layouts.CurLayoutId == _second);
        game.Pass(1);
        Assert.Equal(count, BuildingsOf(MapData.GetInstance().GetInteriorGrid()).Length);

        BuildingSys.GetInstance().UpgradeBuilding(1, LimitCompletion: false); // keeps the builders busy
        game.Until(() => BuildingSys.GetInstance().GetBuildingListCount() > 0);
        game.Press("LayoutItem1");
        game.Press("Btn_Use");
        game.Until(() => game.TextOf("Text_Msg1") == "The layout could not be applied.\nYour builders have to finish first.", "the refusal");

        game.Restart();
        game.Until(() => Layouts.CurLayoutId == _second && BuildingsOf(MapData.GetInstance().GetInteriorGrid()).Length == count);
    }

    [Fact]
    public void Escape_closes_only_the_layout_editor()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        SceneController.singleton.Enter(E_ViewStatus.VISITOR, onEnter: null, onBack: null);
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout(0);
        game.Pass(1);
        game.Press(Key.Escape);
        game.Pass(1);
        Assert.Equal(E_ViewStatus.VISITOR, SceneController.CurView);
    }

    [Fact]
    public void Layout_editor_closes_if_the_connection_breaks_while_saving()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        UIMgr.instance.OpenPanel<LayoutManagerList>();
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout(1);
        game.Pass(1);
        game.Press("Btn_Close");
        game.Pass(0.5);
        game.StopServer();
        game.Press("Btn_Ok");
        game.Pass(1);
        game.StartServer();
        game.Until(() => SceneController.CurView == E_ViewStatus.HOME && !game.IsShown("Button_RemoveAll"));
    }

    [Fact]
    public void Layout_buildings_can_arrive_in_any_order()
    {
        using var game = TestGame.Playing();
        var view = OpenEditor();
        AddHouseWithLookout(view);
        var unplaced = new SM_AddBuilding { SeverID = 13, BuildingID = _house, posX = -1, posY = -1 };
        view.AddBuilding(unplaced, pos: 0);
        view.AddHero(10, _bramble, 0, 0); // into the house
        Assert.Equal(1, Scene.Find("MapLayoutBuildsing")!.Transform.ChildCount); // only the marker for a selected building: the island's size isn't known without the core
        AddCore(view);
        Assert.NotNull(Scene.Find($"Hero{_bramble}"));
        // It has been placed between the others.
        Assert.Equal($"{unplaced.posX},{unplaced.posY}", MapData.GetInstance().MapLayoutshowBuildingDic(13));
        Assert.Equal(100, MapData.GetInstance().GetMapLayoutGrid().Cast<MapGridData>().Count(static cell => cell.buildingName == "25,25")); // the core's cells
    }

    [Fact]
    public void Building_in_the_layout_editor_returns_if_its_new_place_is_invalid()
    {
        using var game = TestGame.Playing();
        var view = OpenEditorWithHouse(game);
        TouchForMoment(game, CellAt(21, 29)); // doesn't pick the house up

        PickUp(game, 21, 29);
        game.Touch(CellAt(21, 29), CellAt(29, 29)); // drags the house onto the core
        game.Touch(CellAt(40, 40)); // puts the house down
        Assert.Equal("1:25,25 10:19,27 11:23,31", DescribePositions(view));
    }

    [Fact]
    public void Hero_in_the_layout_editor_stands_in_the_house_that_was_moved()
    {
        using var game = TestGame.Playing();
        var view = OpenEditorWithHouse(game);
        PickUp(game, 21, 29);
        game.Touch(CellAt(21, 29), CellAt(21, 33)); // drags the house to a free place
        view.AddHero(10, _bramble, 0, 0); // puts the house down, and lets the hero move in
        var hero = Scene.Find($"Hero{_bramble}")!.Transform.Position;
        Assert.Equal(new Vector2(21, 33) * BaseGrid.CellSize, new Vector2(hero.X, hero.Z));
        Assert.Equal("1:25,25 10:19,31 11:23,35", DescribePositions(view));

        PickUp(game, 21, 33);
        view.DelHero(10);
        game.Pass(0.1);
        Assert.Null(Scene.Find($"Hero{_bramble}"));
    }

    [Fact]
    public void Lookout_is_removed_from_a_layout_together_with_its_house()
    {
        using var game = TestGame.Playing();
        var view = OpenEditorWithHouse(game);
        PickUp(game, 21, 29);
        Assert.Equal([11], view.SelectAnnex(10)!); // what stands on the house: the lookout

        PickUp(game, 21, 29);
        game.Touch(CellAt(21, 29), CellAt(17, 37)); // drags the house away from the core
        Assert.Null(view.IsBuildingConnection());
        view.EditBuilding(new SM_AddBuilding { SeverID = 10, BuildingID = _house, posX = 19, posY = 27 }); // removes the house, and adds a new one
        Assert.Equal("1:25,25 10:19,27", DescribePositions(view));
        view.DelBuilding(10);
        Assert.Equal("1:25,25", DescribePositions(view));
    }

    [Fact]
    public void Layout_editor_can_change_the_islands_look()
    {
        const int shadows = 3; // a race
        const int lookOfShadows = 7;
        using var game = TestGame.Playing();
        var view = OpenEditor();
        AddCore(view);
        game.Pass(1);
        var before = Scene.Find("MapLayoutBuildsing")!.Transform.Find("25,25");
        view.EditPlotSkin(shadows);
        game.Pass(0.1);
        Assert.Equal((lookOfShadows, "1:25,25", true), (MapData.GetInstance().GetPlotSkin(), DescribePositions(view), before == null));
    }

    [Fact]
    public void New_building_in_a_layout_can_be_cancelled_refused_or_confirmed()
    {
        using var game = TestGame.Playing();
        var view = OpenEditor();
        AddCore(view);
        game.Pass(1);
        Camera.Main!.Transform.Position = new Vector3(2, 70, 2); // looks at the cell (33, 33)
        Assert.True(view.CreateBuilding(new SM_AddBuilding { SeverID = 12, BuildingID = _house }));
        Assert.Equal("31,35", MapData.GetInstance().MapLayoutshowBuildingDic(12)); // the first cell of building 12, beside the core
        view.ConfirmBuilding(create: false); // the player cancels
        Assert.Equal("1:25,25", DescribePositions(view));
        Assert.NotNull(MapData.GetInstance().GetTexture(1)); // the picture of the saved layout

        view.CreateBuilding(new SM_AddBuilding { SeverID = 12, BuildingID = _house });
        view.SeverConfirmBuilding(IsCreate: false, new SM_AddBuilding { SeverID = 12, BuildingID = _house }); // the server refuses
        Assert.Equal("1:25,25", DescribePositions(view));
        var granted = new SM_AddBuilding { SeverID = 12, BuildingID = _house, Level = 3, posX = 19, posY = 27 };
        view.SeverConfirmBuilding(IsCreate: true, granted);
        Assert.Equal(0, MapData.GetInstance().GetMapLayoutGrid()[19, 27].level); // new buildings always get level 0
        view.DelBuilding(12);
        view.EditBuilding(granted); // also adds a building that doesn't exist any more
        view.DelBuilding(12);

        var unplaced = new SM_AddBuilding { SeverID = 13, BuildingID = _house, posX = -1, posY = -1 };
        view.AddBuilding(unplaced, pos: 0);
        Assert.Equal($"1:25,25 13:{unplaced.posX},{unplaced.posY}", DescribePositions(view));
        Assert.InRange(unplaced.posX, 1, 59);
    }

    [Fact]
    public void Core_cannot_be_moved_in_a_saved_layout()
    {
        using var game = TestGame.Playing();
        AwaitIsland(game);
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout(0);
        game.Pass(1);
        Camera.Main!.Transform.Position = new Vector3(-28, 100, -28);
        var before = DescribePositions(MapLayoutView.GetInstance());
        // Tries to pick the core up, to drag it, and to put it down.
        PickUp(game, 30, 30);
        game.Touch(CellAt(30, 30), CellAt(34, 34));
        game.Touch(CellAt(45, 45));
        Assert.Equal(before, DescribePositions(MapLayoutView.GetInstance()));
    }

    [Fact]
    public void Core_keeps_its_level_when_its_look_changes_back()
    {
        const int core = 1; // the kind of the normal core
        const int otherCore = 33; // the core with another look, which is a kind of its own
        using var game = TestGame.Playing();
        Layouts.CopyLayout(0, _second); // stores the normal core
        game.Until(static () => Layouts.GetLayout(_second)?.Data.Count > 0);
        game.Server!.Game.ChangePlayer(PlayerSys.GetInstance().GetUserId(), static player =>
        {
            player.Buildings[0].BuildingId = otherCore;
            player.Buildings[0].Level = player.UnlockedBuildings.Data[otherCore] = 2;
        });
        Layouts.CopyLayout(_second, 0); // brings the normal core back
        game.Until(static () => BuildingSys.GetInstance().GetBuildingCardLevel(core) == 2);
    }

    /// <summary>Opens the editor's view, without any buildings.</summary>
    private static MapLayoutView OpenEditor()
    {
        UIMgr.instance.SetMainUIVisible(false);
        SceneController.singleton.EnterLayoutManager(MapId: 1);
        return MapLayoutView.GetInstance();
    }

    private static void AddCore(MapLayoutView view) => view.AddBuilding(new SM_AddBuilding { SeverID = 1, BuildingID = 1, posX = 25, posY = 25 }, pos: 0);

    /// <summary>Adds a house with the id 10, and a lookout on it with the id 11.</summary>
    private static void AddHouseWithLookout(MapLayoutView view)
    {
        view.AddBuilding(new SM_AddBuilding { SeverID = 11, BuildingID = _lookout, posX = 23, posY = 31 }, pos: 0);
        view.AddBuilding(new SM_AddBuilding { SeverID = 10, BuildingID = _house, posX = 19, posY = 27 }, pos: 0);
    }

    /// <summary>Opens the editor's view with the core, a house at 19, 27, and a lookout on the house.</summary>
    private static MapLayoutView OpenEditorWithHouse(TestGame game)
    {
        var view = OpenEditor();
        AddCore(view);
        AddHouseWithLookout(view);
        view.MineReset(); // attaches the lookout to the house
        game.Pass(1);
        Camera.Main!.Transform.Position = new Vector3(-28, 100, -28); // keeps everything far from the edges of the screen
        UIMgr.instance.OpenPanel<LayoutManagerMain>().InitPopup(UIMgr.instance.GetBaseCanvas().Transform);
        game.Pass(1);
        return view;
    }

    /// <summary>
    /// Taps a building, so that the next touch can drag it. A tap beside the building puts it down, and so does each of the view's methods that the tests call.
    /// </summary>
    private static void PickUp(TestGame game, int x, int y) => game.Touch(CellAt(x, y));

    /// <summary>Adds a hero camp with a hero to the second layout, and saves it. Returns how many buildings the layout has.</summary>
    private static int AddCampToSecondLayout(TestGame game)
    {
        Assert.Null(Layouts.GetLayout(_second)?.Data.FirstOrDefault());
        game.Press("LayoutItem2");
        game.Press("Button_Edit");
        game.Pass(1);
        game.Drag("Item3", new Vector2(-400, 0)); // scrolls the list
        game.Drag("Item3", new Vector2(500, 0));
        var list = Scene.Find("Item1")!.GetComponentInParent<InfiniteScrollView2>()!;
        // The list begins with the newest kinds.
        var campIndex = BuildingSys.GetInstance().GetUnlockBuildings()!.Keys.Count(static kind =>
            kind > Construction.HeroCamp && SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(kind)!.WhetherBuild == 1);
        list.SetContentPosByItemId(campIndex);
        game.Pass(1);
        PlaceWithLongPress(game, list.GetItem(campIndex)!.Name);
        game.Pass(1);
        game.Press("Btn_Garrison");
        game.Pass(1);
        game.Press("Item0");
        game.Press(Key.Escape);
        game.Pass(1);
        game.Press("Button_Save");
        game.Until(() => Layouts.GetLayout(_second)?.Data.Count > 0);
        var count = Layouts.GetLayout(_second)!.Data.Count;
        Assert.Equal(Layouts.GetLayout(0)!.Data.Count + 1, count);
        Assert.Contains(Layouts.GetLayout(_second)!.Data, static entry => entry.HeroId > 0);
        return count;
    }

    /// <summary>Touches a point for 0.4 seconds: too long for a tap, and too short for a long press. Either would pick up a building.</summary>
    private static void TouchForMoment(TestGame game, Vector3 position)
    {
        var point = Camera.Main!.WorldToScreenPoint(position);
        Input.Feed.Finger(0, new Vector2(point.X, point.Y), isDown: true);
        game.Pass(0.4);
        Input.Feed.Finger(0, new Vector2(point.X, point.Y), isDown: false);
        game.Pass(0.5);
    }

    /// <summary>Waits until the player's island is shown. Its core is named after the cell where it begins.</summary>
    private static void AwaitIsland(TestGame game) => game.Until(() => Scene.Find("MapPanel") is var panel && panel != null && panel.Transform.Find("25,25") != null);

    /// <summary>Holds a finger on a building in the list. This opens a description, and lifting the finger places the building.</summary>
    private static void PlaceWithLongPress(TestGame game, string control)
    {
        game.Pass(1);
        var entry = (RectTransform)Scene.Find(control)!.Transform;
        var finger = entry.ToScreen(entry.Rect.Center);
        Input.Feed.Finger(0, finger, isDown: true);
        game.Pass(1);
        Assert.True(game.IsShown("Text_Value"));
        Input.Feed.Finger(0, finger, isDown: false);
        game.Pass(0.5);
        game.Press(Key.Escape); // closes the description
        game.Pass(0.5);
    }

    /// <summary>Returns a point that a finger can touch to reach a cell. In the middle of a cell, rounding would decide which one is reached.</summary>
    private static Vector3 CellAt(int x, int y) => new((x + 0.7f) * BaseGrid.CellSize, 0, (y + 0.7f) * BaseGrid.CellSize);

    /// <summary>Returns the id and the first cell of each building, such as "1:25,25 10:19,27". Fails if a building isn't connected with the core.</summary>
    private static string DescribePositions(MapLayoutView view) =>
        string.Join(' ', view.IsBuildingConnection()!.OrderBy(static building => building.SeverID).Select(static building => $"{building.SeverID}:{building.posX},{building.posY}"));

    /// <summary>Returns the first cell of each building.</summary>
    private static MapGridData[] BuildingsOf(MapGridData[,] grid) => [.. grid.Cast<MapGridData>().Where(static cell => cell.SeverID != -1)];
}
