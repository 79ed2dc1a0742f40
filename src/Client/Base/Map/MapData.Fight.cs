namespace Vantor.Game.Map;

/// <content>
/// The field of a fight, where the homes of several players stand side by side. A home that arrives or moves is taken up
/// and put down as a whole: what moves is noted first, then all of it moves at once.
/// </content>
public sealed partial class MapData
{
    private readonly List<FightBuilding> fightBuildingList = [];

    /// <summary>First cells of buildings that will move.</summary>
    private readonly List<(int X, int Y)> saveDelBuildingPosi = [];

    /// <summary>The points to which they go.</summary>
    private readonly List<Vector3> saveEditBuildingPosi = [];

    private List<(int X, int Y)> homePosi = [];

    /// <summary>Puts a building on the field. Nothing happens when it would begin outside.</summary>
    public MapGridData[,] SetGlLsFight(int markID, int buildingID, short x, short y, short statue, short level, int NoBlock, Vector2 size, ulong userId)
    {
        var grid = FightGrid.Cells;
        if (x < 1 || y < 1 || x > fightWidth || y > fightHeight)
        {
            return grid;
        }
        fightBuildingList.Add(new FightBuilding(markID, userId, x, y));
        var anchor = FightGrid.Cover(markID, buildingID, x, y, statue, level, size, NoBlock);
        FightGrid.Block(anchor, size, NoBlock, NoBlock);
        foreach (var cell in FightGrid.CellsOf(x, y, size))
        {
            cell.SeverID = markID;
            cell.buildingID = buildingID;
            cell.ID = userId;
        }
        return grid;
    }

    public void FightBuildingReset(int x, int y, int size)
    {
        var grid = FightGrid.Cells;
        var markID = grid[x, y].SeverID;
        fightBuildingList.RemoveAll(building => building.MarkID == markID && building.X == x && building.Y == y); // whoever has the plot by now
        if (x > 0 && y > 0)
        {
            foreach (var cell in FightGrid.CellsOf(x, y, new Vector2(size)))
            {
                // Kind, name and level stay readable for those who ask about a building that has just fallen.
                cell.ArmySeverID = -1;
                cell.GridType = MapGridData.Free;
                cell.SeverID = -1;
                cell.ID = 0;
                cell.buildingSize = 0;
                cell.blockType = 0;
            }
        }
    }

    /// <summary>The plot passes to a player.</summary>
    public MapGridData[,] SetGlLsplayerId(Vector2 size, short x, short y, ulong userId)
    {
        foreach (var cell in FightGrid.CellsOf(x, y, size))
        {
            cell.ID = userId;
            cell.blockType = 0;
        }
        return FightGrid.Cells;
    }

    /// <summary>The building put down last under this id, or null.</summary>
    public FightBuilding? GetBuildingList(int markID)
    {
        var index = fightBuildingList.FindLastIndex(building => building.MarkID == markID);
        return index < 0 ? null : fightBuildingList[index];
    }

    /// <summary>A player's hero can land there.</summary>
    public static bool CheckGridValid(MapGridData cell, ulong userId) => cell is { blockType: 0, GridType: not MapGridData.Free } && cell.ID == userId;

    public static Vector3 MiddleOf(MapGridData cell) => new Vector3(cell.posX + 0.5f, 0, cell.posY + 0.5f) * BaseGrid.CellSize;

    /// <summary>A building's kind, or 0.</summary>
    public int GetBuildingID(int markID) => FirstCell(markID)?.buildingID ?? 0;

    /// <summary>Whose building it is now, or 0.</summary>
    public ulong GetUserID(int markID) => FirstCell(markID)?.ID ?? 0;

    /// <summary>Clears the field of everyone but the player.</summary>
    public void DelTargetBuilding()
    {
        var own = PlayerSys.OwnId;
        Remove(building => building.UserID != own);
    }

    /// <summary>Clears the field of one player, unless the fight is over.</summary>
    public void DelUserMark(ulong userId)
    {
        if (!isEndBattle)
        {
            Remove(building => building.UserID == userId);
        }
    }

    /// <summary>Notes where a player's buildings stand.</summary>
    public void GetUserhome(ulong userId) =>
        homePosi = [.. fightBuildingList.Where(building => building.UserID == userId).Select(building => (building.X, building.Y))];

    public void DelBuildingData(int x, int y)
    {
        try
        {
            FightBuildingReset(x, y, FightGrid.Cells[x, y].buildingSize);
        }
        catch (IndexOutOfRangeException)
        {
            Log.Error($"{x}   {y}");
        }
    }

    public void ClearDelBuildingData()
    {
        saveDelBuildingPosi.Clear();
        saveEditBuildingPosi.Clear();
    }

    private void Remove(Predicate<FightBuilding> condition)
    {
        foreach (var building in fightBuildingList.FindAll(condition))
        {
            DelBuildingData(building.X, building.Y);
        }
    }

    private MapGridData? FirstCell(int markID)
    {
        var index = fightBuildingList.FindIndex(building => building.MarkID == markID);
        return index < 0 ? null : FightGrid.Cells[fightBuildingList[index].X, fightBuildingList[index].Y];
    }
}
