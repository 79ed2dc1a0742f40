using Vantor.Game.Map;
using Vantor.Tests.Core;

namespace Vantor.Tests.Base;

/// <summary>
/// Tests the grids on which buildings stand. The core is at 25, 25. <c>SetGlLs</c> puts a building on the player's island, <c>SetMapLayoutGlLs</c> into
/// the layout that is edited, and <c>SetAllianceGlLs</c> on the guild's territory. <c>AddSubType</c> adds a small building, and <c>BuildingReset</c>
/// removes a building.
/// </summary>
public sealed partial class GridTests : IDisposable
{
    /// <summary>A kind of building.</summary>
    private const int _watchtower = 9;

    /// <summary>A kind of small building, which stands on others.</summary>
    private const int _lookout = 19;

    /// <summary>Width of the core's edge in cells. The edge doesn't block movement.</summary>
    private const int _coreEdge = 2;

    private readonly BareEngine _engine = new();
    private readonly MapData _data = MapData.GetInstance();

    /// <summary>Says where a building may stand. The argument lianBool is whether all other buildings stay connected without this one.</summary>
    private readonly MapVerify _rules = MapVerify.GetInstance();

    public GridTests()
    {
        BareEngine.LoadAssets();
        SchemeMgr.singleton.SetBuildingInfoList(SchemeTable.Read<BuildingInfoList>());
        _data.SetGlLs(SeverID: 1, buildingID: 1, x: 25, y: 25, statue: 0, level: 0, size: new Vector2(10), NoBlock: _coreEdge); // the core
        _data.SetGridSize(42); // the usable square of a new island, in cells
    }

    public void Dispose() => _engine.Dispose();

    [Theory]
    [InlineData(21, 25, 4, 4, true)] // on the left side of the core
    [InlineData(35, 31, 4, 6, true)]
    [InlineData(21, 33, 4, 4, true)] // shares an edge of two cells
    [InlineData(22, 34, 3, 2, false)] // shares an edge of only one cell
    [InlineData(21, 21, 4, 4, false)] // only touches a corner
    [InlineData(15, 25, 4, 4, false)] // touches no building
    [InlineData(33, 25, 4, 4, false)] // overlaps the core
    public void Building_needs_free_cells_next_to_another_building(int x, int y, int width, int height, bool isAllowed)
    {
        Assert.Equal(isAllowed, _rules.IsCreatebuilding(new Vector2(x, y), new Vector2(width, height), lianBool: true));
        Assert.Equal(isAllowed, _rules.IsGetsCreatebuilding(new Vector2(x, y), new Vector2(width, height), lianBool: true));
        // No place is allowed if the other buildings don't stay connected.
        Assert.False(_rules.IsCreatebuilding(new Vector2(x, y), new Vector2(width, height), lianBool: false));
    }

    [Fact]
    public void The_island_grows_with_the_core()
    {
        AddBuilding(2, 35, 25, size: 6);
        AddBuilding(3, 41, 25, size: 6);
        Assert.False(_rules.IsCreatebuilding(new Vector2(47, 25), new Vector2(6), lianBool: true)); // the usable square ends with cell 50

        _data.SetGridSize(_data.GetMapSize(2)); // GetMapSize returns the size for a level of the core
        Assert.False(_rules.IsCreatebuilding(new Vector2(47, 25), new Vector2(9), lianBool: true)); // crosses the edge of the larger square
        Assert.True(_rules.IsCreatebuilding(new Vector2(47, 25), new Vector2(6), lianBool: true));
        Assert.Equal([42, 42, 54, 58, 58], new[] { -1, 0, 3, 4, 9 }.Select(_data.GetMapSize));
    }

    [Fact]
    public void Building_that_connects_others_cannot_be_moved()
    {
        // A row: the core, 2, 3.
        AddBuilding(2, 35, 25, size: 4);
        AddBuilding(3, 39, 25, size: 4);
        Assert.False(CanBeMoved(2, 35, 25));
        Assert.True(CanBeMoved(3, 39, 25));

        // 4 and 5 form a second row, which also connects 3 with the core.
        AddBuilding(4, 35, 29, size: 4);
        AddBuilding(5, 39, 29, size: 4);
        Assert.True(CanBeMoved(2, 35, 25));
    }

    /// <summary>The places for small buildings have their own check, <c>IsCreatebuildingType5</c>. It ignores lianBool.</summary>
    [Fact]
    public void A_small_building_stands_on_the_edge_of_another()
    {
        // Cells on the core's edge, in the core's middle, and on free ground.
        var (edge, middle, ground) = (new Vector2(25, 25), new Vector2(29, 29), new Vector2(21, 21));
        Assert.True(_rules.IsCreatebuildingType5(edge, new Vector2(2), lianBool: true));
        Assert.False(_rules.IsCreatebuildingType5(middle, new Vector2(2), lianBool: true));
        Assert.False(_rules.IsCreatebuildingType5(ground, new Vector2(2), lianBool: true));

        _data.AddSubType(7, _lookout, 25, 25, 0, 0);
        _data.AddSubType(7, _lookout, 25, 25, 0, 0); // has no effect, because the building already stands there
        Assert.Equal(7, Assert.Single(_data.GetHomeCenter()!.childBuilding).SeverID);
        Assert.False(_rules.IsCreatebuildingType5(edge, new Vector2(2), lianBool: true));

        Assert.Equal((7, -1, -1), (_data.GetTypeSeverId(25, 25), _data.GetTypeSeverId(27, 25), _data.GetTypeSeverId(25, 27))); // -1: there is no small building
        _data.RemoveSubType(_data.GetTypebuildingInfo(25, 25)!.Value, 25, 25);
        Assert.True(_rules.IsCreatebuildingType5(edge, new Vector2(2), lianBool: true));
        Assert.False(_data.ContainBuildingDic(7));
    }

    [Fact]
    public void Removed_building_leaves_no_data_in_its_cells()
    {
        const short upgrading = 1;
        const short level = 3;
        _data.SetGlLs(2, _watchtower, 35, 25, upgrading, level, new Vector2(4), 0);
        _data.SetGlLsHeroInfo(35, 25, 2, 1001);
        _data.AddSubType(7, _lookout, 35, 25, 0, 0);
        _data.SetLevelUp(35, 25, isShown: true);
        _data.BuildingReset(35, 25, new Vector2(4));

        var newBuilding = _data.SetGlLs(3, _watchtower, 35, 25, 0, 0, new Vector2(4), 0)[35, 25];
        Assert.Equal((3, 0, 0, 0), (newBuilding.SeverID, newBuilding.level, newBuilding.heroID.Length, newBuilding.childBuilding.Length));
        Assert.False(newBuilding.levelUpStatue);
    }

    [Fact]
    public void Editing_a_layout_does_not_change_the_island()
    {
        _data.SetMapLayoutGlLs(1, 32, 31, 31, 0, 4, new Vector2(10), _coreEdge); // the core with another look (kind 32) and level 4
        AddToLayout(2, 41, 31, size: 4);
        _data.SetMapLayoutGlLsHeroInfo(41, 31, 2, 1001);

        Assert.Equal((25, 0), (_data.GetHomeCenter()!.posX, _data.GetHomeCenter()!.level));
        Assert.Equal((31, 4), (_data.GetMapLayoutCenter()!.posX, _data.GetMapLayoutCenter()!.level));
        Assert.Equal("25,25", _data.showBuildingDic(1)); // the core's first cell
        Assert.False(_data.ContainBuildingDic(2));
        Assert.Null(_data.showHeroDataDic(2));
    }

    [Fact]
    public void Layout_and_guild_territory_grids_can_be_edited()
    {
        _data.SetMapLayoutGlLs(1, 1, 25, 25, 0, 0, new Vector2(10), _coreEdge); // the core
        _data.AddMapLayoutGridSubType(7, _lookout, 25, 25, 0, 0);
        _data.AddMapLayoutGridSubType(8, _lookout, 27, 25, 0, 0);
        _data.RemoveMapLayoutGridSubType(_data.GetMapLayoutCenter()!.childBuilding[0], 25, 25);
        Assert.Equal(8, Assert.Single(_data.GetMapLayoutCenter()!.childBuilding).SeverID);

        // The guild's territory. SetAllianceGlLs sets neither the building's width nor the cells that block movement.
        _data.SetAllianceGlLs(4, 101, 31, 25, 0, 2, new Vector2(3));
        Assert.All(_data.GetAllianceGrid().Cast<MapGridData>(), static cell => Assert.Equal((0, 0), (cell.blockType, cell.buildingSize)));
        _data.SetAllianceGridType(41, 25, _data.GetAllianceGrid()[31, 25]); // copies the building's data to the cell 41, 25
        _data.AllianceBuildingReset(31, 25, new Vector2(3)); // removes the building from its former cells
        _data.AllianceBuildingReset(0, 25, new Vector2(60)); // has no effect, because no building can begin in column 0
        Assert.Equal((41, 101), Assert.Single(_data.GetAllianceGrid().Cast<MapGridData>()
            .Where(static cell => cell.GridType == MapGridData.Covered).Select(static cell => ((int)cell.posX, cell.buildingID))));
        Assert.Equal((1, "25,25"), (_data.showBuildingDicLen(), _data.showBuildingDic(1))); // the player's island still has only its core
    }

    /// <summary>
    /// SetLevelUp shows or hides a building's upgrade mark. ClearLevelUpDic, despite its name, stores which buildings have the mark at this moment.
    /// showLevelUpDic returns what was stored for a building.
    /// </summary>
    [Fact]
    public void Grid_remembers_which_buildings_can_be_upgraded()
    {
        AddBuilding(2, 35, 25, size: 4);
        AddBuilding(3, 39, 25, size: 4);
        _data.SetLevelUp(35, 25, isShown: true);
        _data.RemoveBuildingDic(3);
        _data.ClearLevelUpDic();
        _data.SetLevelUp(35, 25, isShown: false); // doesn't change what is stored
        Assert.Equal((true, false, true, false), (_data.showLevelUpDic(2), _data.showLevelUpDic(1), _data.ContainlevelUpDic(1), _data.ContainlevelUpDic(3)));
    }

    [Fact]
    public void Disconnected_building_in_a_layout_is_reported()
    {
        _data.SetMapLayoutGlLs(1, 1, 25, 25, 0, 0, new Vector2(10), _coreEdge); // the core
        AddToLayout(2, 35, 25, size: 4);
        Assert.True(_rules.IsMapLayoutBuildingConnection());

        AddToLayout(3, 41, 25, size: 4);
        Assert.False(_rules.IsMapLayoutBuildingConnection());
        Assert.Equal(3, _rules.GetErrorGrid()!.SeverID);
    }

    [Fact]
    public void Borders_are_computed_from_each_players_buildings()
    {
        // GetDataLenght returns the box around all buildings, as start of x, end of x, start of y, end of y.
        // GetHomeBorder returns the box that was measured last, in another order: start of x, start of y, end of x, end of y.
        _data.GetResetFightGrid();
        Assert.Equal([0, 0, 0, 0], _data.GetDataLenght());
        PlayerSys.GetInstance().SetUserId(77, "");
        AddToField(1, 60, 62, size: 3, user: 77);
        AddToField(2, 70, 50, size: 4, user: 5);
        _data.GetFightHomeSizeBorder(); // the player's own buildings
        Assert.Equal([60, 62, 63, 65], _data.GetHomeBorder());
        _data.GetFightTargetSizeBorder(); // the buildings of all other players
        Assert.Equal([70, 50, 74, 54], _data.GetHomeBorder());
        Assert.Equal([60, 74, 50, 65], _data.GetDataLenght());
    }

    /// <summary>GetBorder returns the first cells of a player's outermost buildings, in the order smallest x, smallest y, largest x, largest y.</summary>
    [Fact]
    public void Borders_ignore_buildings_of_earlier_battles()
    {
        AddToField(1, 72, 72, size: 3, user: 5);
        _data.GetResetFightGrid(); // begins a new battle
        AddToField(1, 70, 70, size: 3, user: 5);
        Assert.Equal(Enumerable.Repeat(new Vector2(70), 4), _data.GetBorder(5));
    }

    /// <summary>GetHeroDown says whether a hero may land at a point.</summary>
    [Fact]
    public void Heroes_can_land_anywhere_unless_they_are_limited_to_a_box()
    {
        Assert.True(_data.GetHeroDown(new Vector3(99)));
        _data.SetDownHeroPosi(center: new Vector3(10, 0, 10), half: new Vector3(2, 0, 3), isOn: true);
        Assert.Equal((true, false), (_data.GetHeroDown(new Vector3(12, 5, 7)), _data.GetHeroDown(new Vector3(12.5f, 0, 10))));
    }

    [Fact]
    public void Placement_check_is_fast_enough_for_dragging()
    {
        const double maxMilliseconds = 0.1; // for one check
        _data.SetGridSize(58); // the largest island
        // Fills the island with buildings. The first one is added even if it touches no other.
        for (var i = 0; i < 150; i++)
        {
            var (x, y) = (1 + (4 * (i % 14)), 1 + (4 * (i / 14)));
            if (_rules.IsCreatebuilding(new Vector2(x, y), new Vector2(4), lianBool: true) || i == 0)
            {
                AddBuilding(i + 2, x, y, size: 4);
            }
        }
        const int measuredCalls = 2000;
        var start = 0.0;
        // The first half of the calls only warms up.
        for (var i = 0; i < measuredCalls * 2; i++)
        {
            if (i == measuredCalls)
            {
                start = ThreadClock.Milliseconds;
            }
            _rules.IsCreatebuilding(new Vector2(1 + (i % 50), 51), new Vector2(6), lianBool: true);
        }
        Assert.InRange((ThreadClock.Milliseconds - start) / measuredCalls, 0, maxMilliseconds);
    }

    /// <summary>Adds a building to the player's island. The position is its first cell.</summary>
    private void AddBuilding(int id, int x, int y, int size) => _data.SetGlLs(id, _watchtower, (short)x, (short)y, 0, 0, new Vector2(size), 0);

    /// <summary>Adds a building to the layout that is being edited.</summary>
    private void AddToLayout(int id, int x, int y, int size) => _data.SetMapLayoutGlLs(id, _watchtower, (short)x, (short)y, 0, 0, new Vector2(size), 0);

    /// <summary>Adds a player's building to the battlefield.</summary>
    private void AddToField(int id, int x, int y, int size, ulong user) => _data.SetGlLsFight(id, _watchtower, (short)x, (short)y, 0, 1, 0, new Vector2(size), user);

    /// <summary>Whether all other buildings stay connected without the building with this id. The building must be 4 cells wide.</summary>
    private bool CanBeMoved(int id, short x, short y)
    {
        var canBeMoved = _rules.IsBuildingConnection(new Vector2(x, y), new Vector2(4), _watchtower, 1);
        _data.BuildingReset(x, y, new Vector2(4));
        Assert.Equal(canBeMoved, _rules.IsBuildingConnection(new Vector2(x, y), new Vector2(4), _watchtower, 1)); // also after the building was removed
        AddBuilding(id, x, y, size: 4);
        return canBeMoved;
    }
}
