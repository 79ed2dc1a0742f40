namespace Vantor.Game.Map;

/// <content>The part about the battlefield, where the islands of several players stand side by side.</content>
public sealed partial class MapData
{
    /// <summary>The buildings that were put on the field. Destroyed ones stay here until their player is defeated.</summary>
    private readonly List<FightBuilding> fightBuildingList = [];

    /// <summary>Enters a building into the cells ("GlLs") of the battlefield. Does nothing if its first cell is outside.</summary>
    /// <param name="markID">Id of this one building in the battle.</param>
    /// <param name="buildingID">The kind of building: its id in the building table.</param>
    /// <param name="statue">1 while the building is being worked on, otherwise 0.</param>
    /// <param name="NoBlock">
    /// Width of the building's left and lower edge, in cells. Units can walk on the edges. The right and upper edge are a cell narrower.
    /// </param>
    public MapGridData[,] SetGlLsFight(int markID, int buildingID, short x, short y, short statue, short level, int NoBlock, Vector2 size, ulong userId)
    {
        var grid = FightGrid.Cells;
        if (x < 1 || y < 1 || x > fightWidth || y > fightHeight)
        {
            return grid;
        }
        fightBuildingList.Add(new FightBuilding(markID, userId, x, y));
        var firstCell = FightGrid.PlaceBuilding(markID, buildingID, x, y, statue, level, size, NoBlock);
        FightGrid.SetBlockedCells(firstCell, size, lowerEdge: NoBlock, upperEdge: NoBlock - 1);
        foreach (var cell in FightGrid.CellsOf(x, y, size))
        {
            cell.SeverID = markID;
            cell.buildingID = buildingID;
            cell.ID = userId;
        }
        return grid;
    }

    /// <summary>Removes a building from the field.</summary>
    public void FightBuildingReset(int x, int y, int size)
    {
        var grid = FightGrid.Cells;
        var markID = grid[x, y].SeverID;
        fightBuildingList.RemoveAll(building => building.MarkID == markID && building.X == x && building.Y == y);
        if (x > 0 && y > 0)
        {
            foreach (var cell in FightGrid.CellsOf(x, y, new Vector2(size)))
            {
                // Kind, name and level are kept, but mean nothing in a free cell.
                cell.ArmySeverID = -1;
                cell.GridType = MapGridData.Free;
                cell.SeverID = -1;
                cell.ID = 0;
                cell.buildingSize = 0;
                cell.blockType = 0;
            }
        }
    }

    /// <summary>Makes a player the owner of the ground below a building, so that the player's heroes can land there.</summary>
    public MapGridData[,] SetGlLsplayerId(Vector2 size, short x, short y, ulong userId)
    {
        foreach (var cell in FightGrid.CellsOf(x, y, size))
        {
            cell.ID = userId;
            cell.blockType = 0;
        }
        return FightGrid.Cells;
    }

    /// <summary>Returns the last building that was put on the field with this id, or null.</summary>
    public FightBuilding? GetBuildingList(int markID)
    {
        var index = fightBuildingList.FindLastIndex(building => building.MarkID == markID);
        return index < 0 ? null : fightBuildingList[index];
    }

    /// <summary>Whether a player's heroes can land on a cell: a building's ground that the player owns, where nothing blocks movement.</summary>
    public static bool CheckGridValid(MapGridData cell, ulong userId) => cell is { blockType: 0, GridType: not MapGridData.Free } && cell.ID == userId;

    /// <summary>Returns the middle of a cell in the scene.</summary>
    public static Vector3 MiddleOf(MapGridData cell) => new Vector3(cell.posX + 0.5f, 0, cell.posY + 0.5f) * BaseGrid.CellSize;

    /// <summary>Returns the kind of a building; 0 if it isn't on the field.</summary>
    public int GetBuildingID(int markID) => FirstCell(markID)?.buildingID ?? 0;

    /// <summary>Returns the id of the player who owns a building now; 0 if it isn't on the field.</summary>
    public ulong GetUserID(int markID) => FirstCell(markID)?.ID ?? 0;

    /// <summary>Removes all buildings from the field, except for the player's own.</summary>
    public void DelTargetBuilding()
    {
        var ownId = PlayerSys.OwnId;
        RemoveFightBuildings(building => building.UserID != ownId);
    }

    /// <summary>Removes a defeated player's buildings from the field. Does nothing unless the field is shown.</summary>
    public void DelUserMark(ulong userId)
    {
        var isFieldShown = !isEndBattle;
        if (isFieldShown)
        {
            RemoveFightBuildings(building => building.UserID == userId);
        }
    }

    /// <summary>Removes the building whose first cell is at this position.</summary>
    public void DelBuildingData(int x, int y)
    {
        try
        {
            FightBuildingReset(x, y, FightGrid.Cells[x, y].buildingSize);
        }
        catch (IndexOutOfRangeException)
        {
            Log.Error($"{x}   {y}"); // the position, which is outside of the field
        }
    }

    private void RemoveFightBuildings(Predicate<FightBuilding> condition)
    {
        foreach (var building in fightBuildingList.FindAll(condition))
        {
            DelBuildingData(building.X, building.Y);
        }
    }

    /// <summary>Returns the first cell of a building; null if it isn't on the field.</summary>
    private MapGridData? FirstCell(int markID)
    {
        var index = fightBuildingList.FindIndex(building => building.MarkID == markID);
        return index < 0 ? null : FightGrid.Cells[fightBuildingList[index].X, fightBuildingList[index].Y];
    }
}
