using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;
using Vantor.UI.LayoutManager;

namespace Vantor.Tests.Base;

/// <summary>
/// Tests how the player moves buildings in the layout editor: a tap lifts a building, a drag then moves it, and a tap beside it puts it down. Most methods
/// of the view put a lifted building down first.
/// </summary>
public sealed partial class LayoutEditorTests : IDisposable
{
    // Kinds of buildings, and a hero. Lookouts stand on houses.
    private const int _house = 31;
    private const int _lookout = 19;
    private const int _bramble = 2001;

    // Ids of the buildings that the tests add.
    private const int _coreId = 1;
    private const int _houseId = 10;
    private const int _lookoutId = 11;
    private const int _newId = 12;

    private readonly TestGame _game = TestGame.Playing();

    private static MapLayoutView View => MapLayoutView.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Building_returns_if_its_new_place_is_invalid()
    {
        OpenWithHouseAndLookout();
        Tap(21, 29); // lifts the house
        Drag((21, 29), (29, 29)); // onto the core
        Tap(40, 40); // puts the house down
        Assert.Equal("core 25,25; house 19,27; lookout 23,31", DescribeBuildings());
    }

    [Fact]
    public void Building_is_not_lifted_by_a_touch_too_long_for_a_tap()
    {
        OpenWithHouseAndLookout();
        Touch(0.4, (21, 29)); // too long for a tap, and too short for a long press
        Touch(0.15, (21, 29), (21, 31), (21, 33), (21, 35), (21, 37)); // a slow drag, which only moves the camera
        Assert.Equal("core 25,25; house 19,27; lookout 23,31", DescribeBuildings());
    }

    [Fact]
    public void Hero_moves_into_a_house_that_was_moved()
    {
        OpenWithHouseAndLookout();
        Tap(21, 29); // lifts the house
        Drag((21, 29), (21, 33)); // four cells up, to a free place
        View.AddHero(_houseId, _bramble, 0, 0);
        var hero = Scene.Find($"Hero{_bramble}")!.Transform.Position;
        Assert.Equal(new Vector2(21, 33) * BaseGrid.CellSize, new Vector2(hero.X, hero.Z)); // on the house, which now begins at 19,31
        Assert.Equal("core 25,25; house 19,31; lookout 23,35", DescribeBuildings());
    }

    [Fact]
    public void Hero_leaves_a_lifted_house()
    {
        OpenWithHouseAndLookout();
        View.AddHero(_houseId, _bramble, 0, 0);
        Assert.NotNull(Scene.Find($"Hero{_bramble}"));
        Tap(21, 29); // lifts the house
        View.DelHero(_houseId);
        _game.Pass(0.1);
        Assert.Null(Scene.Find($"Hero{_bramble}"));
    }

    [Fact]
    public void Lookout_belongs_to_the_house_on_which_it_stands()
    {
        OpenWithHouseAndLookout();
        Tap(21, 29); // lifts the house
        Assert.Equal([_lookoutId], View.SelectAnnex(_houseId)!);
        View.DelBuilding(_houseId);
        Assert.Equal("core 25,25", DescribeBuildings());
    }

    [Fact]
    public void House_away_from_the_core_is_not_connected()
    {
        OpenWithHouseAndLookout();
        Tap(21, 29); // lifts the house
        Drag((21, 29), (17, 37));
        Assert.Null(View.IsBuildingConnection()); // null: the layout can't be saved
    }

    /// <summary>At the first level of the core, the island begins at the cell 9. It grows with the core.</summary>
    [Fact]
    public void Larger_island_has_room_for_buildings_farther_out()
    {
        Open();
        View.AddBuilding(new SM_AddBuilding { SeverID = _coreId, BuildingID = 1, Level = 4, posX = 25, posY = 25 }, pos: 0);
        const int secondHouseId = 11;
        foreach (var (id, x, y) in ((int, short, short)[])[(_houseId, 19, 27), (secondHouseId, 13, 27), (_newId, 13, 33)])
        {
            View.AddBuilding(new SM_AddBuilding { SeverID = id, BuildingID = _house, posX = x, posY = y }, pos: 0);
        }
        _game.Pass(1);
        LookFromAbove();
        Tap(15, 35); // lifts the third house
        Drag((15, 35), (9, 29)); // beside the second one
        Tap(40, 40);
        Assert.EndsWith("new 7,27", DescribeBuildings(), StringComparison.Ordinal);
    }

    /// <summary>
    /// Buildings and heroes that arrive before the core appear together with the core, because the core's level determines the size of the island.
    /// </summary>
    [Fact]
    public void Buildings_and_heroes_can_arrive_before_the_core()
    {
        Open();
        AddHouseWithLookout();
        var withoutPlace = new SM_AddBuilding { SeverID = _newId, BuildingID = _house, posX = -1, posY = -1 }; // -1 asks for a free place
        View.AddBuilding(withoutPlace, pos: 0);
        View.AddHero(_houseId, _bramble, 0, 0);
        Assert.Equal(1, Scene.Find("MapLayoutBuildsing")!.Transform.ChildCount); // only the object that shows how far the player can build

        AddCore();
        Assert.NotNull(Scene.Find($"Hero{_bramble}"));
        Assert.Equal($"{withoutPlace.posX},{withoutPlace.posY}", MapData.GetInstance().MapLayoutshowBuildingDic(_newId)); // has got a free place
        const int coreCells = 10 * 10;
        const string coreName = "25,25"; // buildings are named after their first cell
        Assert.Equal(coreCells, MapData.GetInstance().GetMapLayoutGrid().Cast<MapGridData>().Count(static cell => cell.buildingName == coreName)); // nothing stands on the core
    }

    [Fact]
    public void Building_without_a_place_gets_a_free_one()
    {
        Open();
        AddCore();
        var building = new SM_AddBuilding { SeverID = _newId, BuildingID = _house, posX = -1, posY = -1 };
        View.AddBuilding(building, pos: 0);
        Assert.InRange(building.posX, 1, 59);
        Assert.Equal($"core 25,25; new {building.posX},{building.posY}", DescribeBuildings());
    }

    [Fact]
    public void New_building_appears_near_the_middle_of_the_screen_and_can_be_cancelled()
    {
        Open();
        AddCore();
        _game.Pass(1);
        const int islandPicture = 1; // which picture GetTexture returns
        var oldPicture = MapData.GetInstance().GetTexture(islandPicture);
        Camera.Main!.Transform.Position = new Vector3(2, 70, 2); // looks at the cell 33,33, which belongs to the core
        Assert.True(View.CreateBuilding(new SM_AddBuilding { SeverID = _newId, BuildingID = _house }));
        Assert.Equal("31,35", MapData.GetInstance().MapLayoutshowBuildingDic(_newId)); // the building's first cell, beside the core

        View.ConfirmBuilding(create: false); // the player cancels
        Assert.Equal("core 25,25", DescribeBuildings());
        var picture = MapData.GetInstance().GetTexture(islandPicture); // the layout has changed, so DescribeBuildings has taken a new picture
        Assert.NotNull(picture);
        Assert.NotSame(oldPicture, picture);
    }

    [Fact]
    public void Core_cannot_be_moved_but_other_buildings_can()
    {
        LayoutTests.AwaitIsland(_game);
        UIMgr.instance.OpenPanel<LayoutManagerEditor>().ShowLayout(0); // the layout of the player's island
        _game.Pass(1);
        LookFromAbove();
        var before = DescribeBuildings();
        Tap(30, 30); // the core
        Drag((30, 30), (34, 34));
        Tap(45, 45); // if the core were lifted, this tap would put it down
        Assert.Equal(before, DescribeBuildings());

        const int goldMine = 2;
        Tap(21, 27); // lifts the gold mine
        Drag((21, 27), (21, 31));
        Tap(45, 45);
        _game.Press("Button_Save");
        _game.Until(static () => BuildingSys.GetInstance().GetBuildingData(goldMine)!.PosY == 29);
    }

    /// <summary>Opens the editor's view, without any buildings.</summary>
    private static void Open()
    {
        UIMgr.instance.SetMainUIVisible(false);
        SceneController.singleton.EnterLayoutManager(MapId: 1);
    }

    /// <summary>Opens the editor's view with the core, and a house with a lookout on it. The house covers the cells from 19,27 to 24,32.</summary>
    private void OpenWithHouseAndLookout()
    {
        Open();
        AddCore();
        AddHouseWithLookout();
        View.MineReset(); // attaches the lookout to the house
        _game.Pass(1);
        LookFromAbove();
        UIMgr.instance.OpenPanel<LayoutManagerMain>().InitPopup(UIMgr.instance.GetBaseCanvas().Transform);
        _game.Pass(1);
    }

    private static void AddCore() => View.AddBuilding(new SM_AddBuilding { SeverID = _coreId, BuildingID = 1, posX = 25, posY = 25 }, pos: 0);

    private static void AddHouseWithLookout()
    {
        View.AddBuilding(new SM_AddBuilding { SeverID = _lookoutId, BuildingID = _lookout, posX = 23, posY = 31 }, pos: 0);
        View.AddBuilding(new SM_AddBuilding { SeverID = _houseId, BuildingID = _house, posX = 19, posY = 27 }, pos: 0);
    }

    /// <summary>Moves the camera so that all buildings are far from the edges of the screen, where a drag would also move the camera.</summary>
    private static void LookFromAbove() => Camera.Main!.Transform.Position = new Vector3(-28, 100, -28);

    private void Tap(int x, int y) => _game.Touch(PointOn((x, y)));

    private void Drag((int X, int Y) from, (int X, int Y) to) => _game.Touch(PointOn(from), PointOn(to));

    /// <summary>Moves a finger from cell to cell, and rests on each for some seconds.</summary>
    private void Touch(double seconds, params (int X, int Y)[] cells)
    {
        var points = Array.ConvertAll(cells, static cell => Camera.Main!.WorldToScreenPoint(PointOn(cell)));
        foreach (var point in points)
        {
            Input.Feed.Finger(0, new Vector2(point.X, point.Y), isDown: true);
            _game.Pass(seconds);
        }
        Input.Feed.Finger(0, new Vector2(points[^1].X, points[^1].Y), isDown: false);
        _game.Pass(0.5);
    }

    /// <summary>
    /// Returns a point in a cell for a touch. A touch in the first half of a cell counts for the cell before it, so the point lies in the second half.
    /// </summary>
    private static Vector3 PointOn((int X, int Y) cell) => new((cell.X + 0.7f) * BaseGrid.CellSize, 0, (cell.Y + 0.7f) * BaseGrid.CellSize);

    /// <summary>
    /// Returns the name and the first cell of each building. Fails if a building isn't connected with the core. If the layout has changed, also takes
    /// a new picture of it.
    /// </summary>
    private static string DescribeBuildings()
    {
        var buildings = View.IsBuildingConnection()!.OrderBy(static building => building.SeverID);
        return string.Join("; ", buildings.Select(static building => $"{NameOf(building.SeverID)} {building.posX},{building.posY}"));

        static string NameOf(int id) => id switch { _coreId => "core", _houseId => "house", _lookoutId => "lookout", _newId => "new", _ => $"{id}" };
    }
}
