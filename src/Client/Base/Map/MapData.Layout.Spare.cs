namespace Vantor.Game.Map;

/// <content>
/// Ready for use, called by nothing yet: members for the grids of layouts and of the guild's territory, which the names call "alliance". Methods
/// that return an array of <see cref="MapGridData"/> return all cells of their grid.
/// </content>
public sealed partial class MapData
{
    /// <summary>The largest x of a cell on the guild's territory, not the number of columns.</summary>
    public int allianceWidth => allianceGrid.Width;

    /// <summary>The largest y of a cell on the guild's territory, not the number of rows.</summary>
    public int allianceHeight => allianceGrid.Height;

    /// <summary>Returns the cells of the guild's territory.</summary>
    public MapGridData[,] GetAllianceGrid() => allianceGrid.Cells;

    /// <summary>Removes all buildings from the guild's territory.</summary>
    public MapGridData[,] GetEmptyAllianceGrid() => allianceGrid.Clear();

    /// <summary>Enters a building into the cells ("GlLs") of the territory. Sets neither the building's width nor the cells that block movement.</summary>
    /// <param name="statue">1 while the building is being worked on, otherwise 0.</param>
    public MapGridData[,] SetAllianceGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size)
    {
        var firstCell = allianceGrid.Cells[x, y];
        (firstCell.SeverID, firstCell.buildingID, firstCell.statue, firstCell.level) = (SeverID, buildingID, statue, level);
        foreach (var cell in allianceGrid.CellsOf(x, y, size))
        {
            cell.GridType = MapGridData.Covered;
            cell.buildingName = GridName.Of(x, y);
        }
        return allianceGrid.Cells;
    }

    /// <summary>Copies data of a building that has moved, such as its garrison, into its new first cell (x, y).</summary>
    public MapGridData[,] SetAllianceGridType(short x, short y, MapGridData building)
    {
        allianceGrid.CopyBuildingData(x, y, building);
        return allianceGrid.Cells;
    }

    /// <summary>Removes a building from its cells.</summary>
    public MapGridData[,] AllianceBuildingReset(short x, short y, Vector2 size)
    {
        allianceGrid.RemoveBuilding(x, y, size);
        return allianceGrid.Cells;
    }

    /// <summary>Copies data of a building that has moved, such as its garrison, into its new first cell (x, y).</summary>
    public MapGridData[,] SetMapLayoutGridType(short x, short y, MapGridData building)
    {
        mapLayoutGrid.CopyBuildingData(x, y, building);
        return mapLayoutGrid.Cells;
    }

    /// <summary>Removes a building from its cells.</summary>
    public MapGridData[,] MapLayoutBuildingReset(short x, short y, Vector2 size)
    {
        mapLayoutGrid.RemoveBuilding(x, y, size);
        return mapLayoutGrid.Cells;
    }

    /// <summary>Removes a small building from the one on which it stands in the layout. (x, y) isn't used.</summary>
    public MapGridData[,] RemoveMapLayoutGridSubType(ChildBuilding child, int x, int y)
    {
        mapLayoutGrid.RemoveSmallBuilding(child.SeverID);
        return mapLayoutGrid.Cells;
    }

    /// <summary>Stores the first cell of a building of the layout.</summary>
    /// <param name="SeverID">Id of the building.</param>
    /// <param name="name">The first cell, as "x,y".</param>
    public void MapLayoutAddbuildingPosition(int SeverID, string name) => mapLayoutPositionDic[SeverID] = name;

    /// <summary>Whether the first cell of a building of the layout is stored.</summary>
    public bool MapLayoutContainBuildingDic(int SeverID) => mapLayoutPositionDic.ContainsKey(SeverID);

    /// <summary>Removes the stored first cell of a building of the layout.</summary>
    public void RemoveMapLayoutBuildingDic(int SeverID) => mapLayoutPositionDic.Remove(SeverID);

    /// <summary>The largest x of a cell in a layout, not the number of columns.</summary>
    public int mapLayoutWidth => mapLayoutGrid.Width;

    /// <summary>The largest y of a cell in a layout, not the number of rows.</summary>
    public int mapLayoutHeight => mapLayoutGrid.Height;

    /// <summary>Removes all buildings of the layout.</summary>
    public MapGridData[,] GetEmptyMapLayoutGrid() => mapLayoutGrid.Clear();

    /// <summary>Sets the side length, in cells, of the square in which buildings can stand.</summary>
    public void SetMapLayoutGridSize(int size) => mapLayoutGrid.SetUsableSize(size);

    /// <summary>Returns the cell with the core's data, which is its cell with the lowest x and y; null if the layout has no core yet.</summary>
    public MapGridData? GetMapLayoutCenter() => mapLayoutGrid.homeCenter;
}
