namespace Vantor.Game.Map;

/// <content>
/// The part about the player's own island, and about the building that the player places or holds. Methods that return an array of <see cref="MapGridData"/>
/// return all cells of the grid.
/// </content>
public sealed partial class MapData
{
    /// <summary>The new building that the player places, or the building that the player holds.</summary>
    private MapGridData createBuildInfo = new();

    /// <summary>The record of a building whose move the server has refused, until <see cref="ResetBuildingGrid"/> enters it into the grid.</summary>
    private MapGridData savaBuildingInfo = new();

    /// <summary>The box around the buildings, as last measured. <see cref="GetHomeBorder"/> describes its values.</summary>
    private int[] homeborder = [-1, -1, -1, -1];

    /// <summary>Whether there are limited-time events. Meant for their shop on the island, which doesn't exist yet.</summary>
    private bool DisplayTimeLimitShop;

    /// <summary>True for a few seconds after collected gold has flown out of a building. Nothing reads it yet.</summary>
    public bool resGoldAnim { get; set; }

    /// <summary>Like <see cref="resGoldAnim"/>, for crystals.</summary>
    public bool resCrystalAnim { get; set; }

    /// <summary>Sets whether there are limited-time events. Meant for their shop on the island, which doesn't exist yet.</summary>
    public void SetDisplayTimeLimitShop(bool isShown) => DisplayTimeLimitShop = isShown;

    /// <summary>Returns the cell with the core's data, which is its cell with the lowest x and y; null if the island hasn't been loaded yet.</summary>
    public MapGridData? GetHomeCenter() => interiorGrid.homeCenter;

    /// <summary>Enters a building into the cells of the grid, which the code calls "GlLs".</summary>
    /// <param name="statue">1 while the building is being worked on, otherwise 0.</param>
    /// <param name="NoBlock">Width of the building's edge, in cells, that doesn't block movement.</param>
    public MapGridData[,] SetGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size, int NoBlock)
    {
        interiorGrid.PlaceBuilding(SeverID, buildingID, x, y, statue, level, size, NoBlock);
        return interiorGrid.Cells;
    }

    /// <summary>Removes a building from the grid.</summary>
    public MapGridData[,] BuildingReset(short x, short y, Vector2 size)
    {
        interiorGrid.RemoveBuilding(x, y, size);
        return interiorGrid.Cells;
    }

    /// <summary>Puts a moved building back to its former position. Call <see cref="SetBuildingInfo"/> before.</summary>
    public MapGridData ResetBuildingGrid()
    {
        var moved = savaBuildingInfo;
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(moved.buildingID) is { } info)
        {
            SetGlLs(moved.SeverID, moved.buildingID, moved.posX, moved.posY, moved.statue, moved.level, new Vector2(info.Width, info.Height), info.NoBlock);
            SetGridType(moved.posX, moved.posY, moved);
        }
        return moved;
    }

    /// <summary>Copies data of a building that has moved, such as its garrison, into its new first cell (x, y).</summary>
    public MapGridData[,] SetGridType(short x, short y, MapGridData building)
    {
        interiorGrid.CopyBuildingData(x, y, building);
        return interiorGrid.Cells;
    }

    /// <summary>Stores whether the flag of the hero camp at a cell is raised.</summary>
    /// <param name="form">0 for a lowered flag, any other value for a raised one.</param>
    public MapGridData[,] SetForm(int x, int y, int form)
    {
        interiorGrid.Cells[x, y].form = form;
        return interiorGrid.Cells;
    }

    /// <summary>Sets whether a building has the mark that it can be upgraded.</summary>
    public void SetLevelUp(int x, int y, bool isShown) => interiorGrid.Cells[x, y].levelUpStatue = isShown;

    /// <summary>Sets the state of a building: 1 while it is being worked on, otherwise 0.</summary>
    public MapGridData[,] SetState(int x, int y, short statue)
    {
        var cell = interiorGrid.Cells[x, y];
        cell.statue = statue;
        if (createBuildInfo.SeverID == cell.SeverID)
        {
            createBuildInfo.statue = statue;
        }
        return interiorGrid.Cells;
    }

    /// <summary>Sets the level of the building whose first cell is (x, y), also while the building is lifted.</summary>
    public void SetBuildingLevel(int SeverID, int x, int y, short level)
    {
        interiorGrid.Cells[x, y].level = level;
        if (SeverID == createBuildInfo.SeverID)
        {
            createBuildInfo.level = level;
        }
    }

    /// <summary>Stores the building that the player places or holds.</summary>
    public MapGridData SetCreateBuildingInfo(MapGridData building) => createBuildInfo = building;

    /// <summary>Returns the building that the player places or holds; an old or empty record if there is none.</summary>
    public MapGridData GetCreateBuildInfo() => createBuildInfo;

    /// <inheritdoc cref="GetCreateBuildInfo"/>
    public MapGridData GetCreateBuildingInfo() => createBuildInfo;

    /// <summary>
    /// Returns the record of the building that the player has lifted; null for other buildings. The grid doesn't contain a lifted building, so change this
    /// record instead. Small buildings, which stand on others, still count as lifted after they were put down, until the player lifts another building.
    /// </summary>
    internal MapGridData? GetLiftedBuilding(int SeverID)
    {
        var hasCells = interiorGrid.Find(SeverID)?.SeverID == SeverID; // small buildings never have cells of their own
        return createBuildInfo.SeverID == SeverID && !hasCells ? createBuildInfo : null;
    }

    /// <summary>Stores the record of a building whose move the server has refused, with its former position.</summary>
    public void SetBuildingInfo(MapGridData building) => savaBuildingInfo = building;

    /// <summary>Adds a small building, which stands on another one. Small buildings have the SubType 5 in the building table.</summary>
    /// <param name="statue">1 while the building is being worked on, otherwise 0.</param>
    public MapGridData[,] AddSubType(int SeverID, int buildingID, short x, short y, short statue, short level)
    {
        interiorGrid.AddSmallBuilding(new ChildBuilding(SeverID, buildingID, x, y, statue, level));
        return interiorGrid.Cells;
    }

    /// <summary>Returns the small building at the cell (x, y), or null.</summary>
    public ChildBuilding? GetTypebuildingInfo(int x, int y) => interiorGrid.GetTypebuildingInfo(x, y);

    /// <summary>Assigns the small buildings to those on which they stand. The name means the small buildings, not the gold mines.</summary>
    public void InteriorGridMineReset() => interiorGrid.AssignSmallBuildings();

    /// <summary>Stations a hero in a building.</summary>
    public MapGridData[,] SetGlLsHeroInfo(short x, short y, int buildingSeverID, int heroId)
    {
        interiorGrid.AddToGarrison(x, y, buildingSeverID, heroId);
        return interiorGrid.Cells;
    }

    /// <summary>Removes the heroes that are stationed in a building.</summary>
    public MapGridData[,] CloseHeroInfo(short x, short y)
    {
        interiorGrid.RemoveGarrison(x, y);
        return interiorGrid.Cells;
    }

    /// <summary>Forgets the position of a building that no longer exists.</summary>
    public void RemoveBuildingDic(int SeverID) => interiorGrid.buildingPositionDic.Remove(SeverID);

    /// <summary>
    /// Returns the cell at a building's last known position, or null. If the cell has another <see cref="MapGridData.SeverID"/>, the building is
    /// small, lifted or removed.
    /// </summary>
    public MapGridData? FindBuilding(int SeverID) => interiorGrid.Find(SeverID);

    /// <summary>Measures the box around all buildings, which <see cref="GetHomeBorder"/> then returns.</summary>
    public void GetHomeSizeBorder() => homeborder = interiorGrid.GetBounds();

    /// <summary>Returns the measured box: smallest x, smallest y, largest x + 1, largest y + 1. All are -1 if there are no buildings.</summary>
    public int[] GetHomeBorder() => homeborder;
}
