namespace Vantor.Game.Map;

/// <content>
/// The part about layouts and visited islands, which share a grid. A layout is a plan of where the island's buildings stand. Methods that return an array
/// return all cells of this grid.
/// </content>
public sealed partial class MapData
{
    /// <summary>The first cell of each building as "x,y", by the building's SeverID.</summary>
    private Dictionary<int, string> mapLayoutPositionDic => mapLayoutGrid.buildingPositionDic;

    /// <summary>Enters a building into the cells of the grid, which the code calls "GlLs".</summary>
    /// <param name="x">Column of the building's first cell.</param>
    /// <param name="y">Row of the building's first cell.</param>
    /// <param name="statue">1 while the building is being worked on, otherwise 0.</param>
    /// <param name="NoBlock">Width of the building's edge, in cells, that doesn't block movement.</param>
    public MapGridData[,] SetMapLayoutGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size, int NoBlock)
    {
        var firstCell = mapLayoutGrid.PlaceBuilding(SeverID, buildingID, x, y, statue, level, size, NoBlock);
        firstCell.levelUpStatue = interiorGrid.Find(SeverID)?.levelUpStatue ?? firstCell.levelUpStatue; // copies the upgrade mark from the player's island
        return mapLayoutGrid.Cells;
    }

    /// <summary>Stores whether the flag of the hero camp at a cell is raised.</summary>
    /// <param name="form">0 for a lowered flag, any other value for a raised one.</param>
    public MapGridData[,] SetMapLayoutForm(int x, int y, int form)
    {
        mapLayoutGrid.Cells[x, y].form = form;
        return mapLayoutGrid.Cells;
    }

    /// <summary>Adds a small building, which stands on another one. Small buildings have the SubType 5 in the building table.</summary>
    /// <param name="statue">1 while the building is being worked on, otherwise 0.</param>
    public MapGridData[,] AddMapLayoutGridSubType(int SeverID, int buildingID, short x, short y, short statue, short level)
    {
        mapLayoutGrid.AddSmallBuilding(new ChildBuilding(SeverID, buildingID, x, y, statue, level));
        return mapLayoutGrid.Cells;
    }

    /// <summary>Assigns the small buildings to those on which they stand. The name means the small buildings, not the gold mines.</summary>
    public void MapLayoutGridMineReset() => mapLayoutGrid.AssignSmallBuildings();

    /// <summary>Stations a hero in a building.</summary>
    public MapGridData[,] SetMapLayoutGlLsHeroInfo(short x, short y, int buildingSeverID, int heroId)
    {
        mapLayoutGrid.AddToGarrison(x, y, buildingSeverID, heroId);
        if (createBuildInfo.SeverID == buildingSeverID) // createBuildInfo is a copy of the record of the building that was lifted last
        {
            createBuildInfo.ArmySeverID = buildingSeverID;
            createBuildInfo.heroID = mapLayoutGrid.heroDataDic[buildingSeverID];
        }
        return mapLayoutGrid.Cells;
    }

    /// <summary>Removes the heroes that are stationed in a building.</summary>
    public MapGridData[,] CloseMapLayoutHeroInfo(short x, short y)
    {
        mapLayoutGrid.RemoveGarrison(x, y);
        return mapLayoutGrid.Cells;
    }

    /// <summary>Returns the first cell of a building as "x,y"; "0" if there is none.</summary>
    public string MapLayoutshowBuildingDic(int SeverID) => mapLayoutPositionDic.GetValueOrDefault(SeverID, "0");
}
