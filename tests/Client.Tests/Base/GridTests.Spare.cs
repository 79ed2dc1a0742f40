using Vantor.Game.Map;

namespace Vantor.Tests.Base;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class GridTests
{
    [Fact]
    public void Touching_cells_are_listed_for_each_side()
    {
        AddBuilding(id: 2, x: 15, y: 25, size: 6);
        // A building at this position would touch the core on its right and building 2 on its left.
        Assert.True(_rules.IsGetsCreatebuilding(new Vector2(21, 29), new Vector2(4), lianBool: true));
        Assert.Equal(["20,29", "20,30"], _data.showLianDic("left")!);
        Assert.Equal(["25,29", "25,30", "25,31", "25,32"], _data.showLianDic("right")!);
        Assert.Equal(["NULL"], _data.showLianDic("top")!); // nothing touches this side
    }

    [Fact]
    public void Grid_cells_can_be_labelled_with_their_coordinates()
    {
        var template = new SceneObject("Name");
        template.AddComponent<WorldText>();
        _data.GetMapGridGo(template, isShown: false); // does nothing
        _data.GetMapGridGo(template, isShown: true); // labels the cells of battles
        _data.GetMapGridGo2(template, isShown: true); // does nothing, because only one grid can be labelled
        Assert.Equal("60-70", ((SceneObject)_data.GetFightGrid()[60, 70].gridTxt!).GetComponent<WorldText>()!.Text);
        Assert.Null(_data.GetInteriorGrid()[59, 59].gridTxt);
    }

    /// <summary>
    /// The core covers the cells 25 to 34 along both axes. The search looks in a growing square around the position. If the square contains several cells of
    /// the core, the search returns the one with the largest x, then the largest y.
    /// </summary>
    [Theory]
    [InlineData(20, 30, 25, 34)]
    [InlineData(40, 58, 34, 34)]
    [InlineData(-9, 0, 0, 0)] // too far away, so no cell is found
    public void Cell_with_a_building_is_found_near_a_position(float x, float y, int foundX, int foundY) =>
        Assert.Equal(new Vector2(foundX, foundY), _rules.GetFlagPos(new Vector2(x, y)));

    /// <summary>An island with two buildings arrives, moves to its position, and is then moved further.</summary>
    [Fact]
    public void An_island_moves_over_the_field_as_a_whole()
    {
        _data.GetResetFightGrid();
        AddToField(12, 60, 60, size: 3, user: 77);
        AddToField(123, 63, 60, size: 3, user: 77);

        MoveBuildings((12, 66, 66), (12, 81, 81), (123, 84, 81)); // the second target for building 12 replaces the first
        Assert.Equal(new FightBuilding(12, 77, 80, 80), _data.GetBuildingList(12));

        const int coveredCells = 2 * 3 * 3; // two buildings of 3 x 3 cells
        _data.HomeDataForward(2, 0); // moves both buildings by 2 cells along x
        Assert.Equal(new FightBuilding(12, 77, 82, 80), _data.GetBuildingList(12));
        Assert.Equal(new FightBuilding(123, 77, 85, 80), _data.GetBuildingList(123));
        Assert.Equal(coveredCells, _data.GetFightGrid().Cast<MapGridData>().Count(static cell => cell.GridType == MapGridData.Covered));

        AddToField(9, 78, 80, size: 4, user: 5); // touches the left edge of building 12
        const int leftEdge = (int)E_Direction.Right; // an island that comes from the right touches others with its left edge
        Assert.Equal([new(82, 80), new(82, 81), new(82, 82)], Assert.Single(_data.GetHandover(leftEdge, 77)));
    }

    [Fact]
    public void Removing_an_island_also_removes_the_buildings_that_it_has_lost()
    {
        _data.GetResetFightGrid();
        AddToField(12, 60, 60, size: 3, user: 77);
        AddToField(123, 63, 60, size: 3, user: 77);
        AddToField(5, 70, 60, size: 3, user: 8);
        _data.SetGlLsplayerId(new Vector2(3), 63, 60, 8); // player 8 conquers building 123
        Assert.Equal((8ul, 77ul, 0ul), (_data.GetUserID(123), _data.GetOldUserID(123), _data.GetOldUserID(1))); // there is no building 1

        _data.GetUserhome(77); // chooses all buildings that were player 77's at the beginning
        Assert.Equal(12, _data.GetSeverID()); // the first of them
        _data.DelHomeData(); // removes them
        Assert.Null(_data.GetBuildingList(123));
        Assert.Equal([70, 73, 60, 63], _data.GetDataLenght()); // the box around all buildings: start and end of x, then of y
        Assert.All(_data.GetFightGrid().Cast<MapGridData>(), static cell => Assert.Equal(cell.posX is >= 70 and < 73 && cell.posY is >= 60 and < 63, cell.GridType == MapGridData.Covered));
    }

    /// <summary>Moves buildings on the battlefield. The target of a building is the cell to which its middle moves.</summary>
    private void MoveBuildings(params (int Id, int X, int Y)[] targets)
    {
        foreach (var id in targets.Select(static target => target.Id).Distinct())
        {
            _data.SaveMoveMarkID(id); // chooses the building
        }
        _data.AddUserData(); // stores copies of the chosen buildings
        foreach (var (id, x, y) in targets)
        {
            _data.SaveDelMarkID(id, new Vector3(x, 0, y) * BaseGrid.CellSize); // sets the target
        }
        _data.EditBuildingData(); // moves the buildings
        _data.ReHomeInfo(); // ends the move
    }
}
