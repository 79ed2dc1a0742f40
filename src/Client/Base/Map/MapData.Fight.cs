namespace Vantor.Game.Map;

/// <content>
/// The field of a fight, where the homes of several players stand side by side. A home that arrives or moves is taken up
/// and put down as a whole: what moves is noted first, then all of it moves at once.
/// </content>
public sealed partial class MapData
{
    private readonly List<FightBuilding> fightBuildingList = [];
    private readonly List<SaveDataInfo> SaveDataInfoList = [];

    /// <summary>First cells of what is about to move with its home.</summary>
    private readonly List<(int X, int Y)> saveMoveBuildingPosi = [];

    /// <summary>First cells, and the points to which these buildings go.</summary>
    private readonly List<((int X, int Y) From, Vector3 To)> saveEditBuildingPosi = [];

    private List<(int X, int Y)> homePosi = [];

    /// <summary>Puts a building on the field. Nothing happens when it would begin outside.</summary>
    public MapGridData[,] SetGlLsFight(int markID, int buildingID, short x, short y, short statue, short level, int NoBlock, Vector2 size, ulong userId)
    {
        var grid = Field.Cells;
        if (x < 1 || y < 1 || x > fightWidth || y > fightHeight)
        {
            return grid;
        }
        fightBuildingList.Add(new FightBuilding(markID, userId, x, y));
        var anchor = Field.Cover(markID, buildingID, x, y, statue, level, size, NoBlock);
        Field.Block(anchor, size, NoBlock, NoBlock);
        foreach (var cell in Field.CellsOf(x, y, size))
        {
            cell.SeverID = markID;
            cell.buildingID = buildingID;
            cell.ID = userId;
        }
        return grid;
    }

    public void FightBuildingReset(int x, int y, int size)
    {
        var grid = Field.Cells;
        var markID = grid[x, y].SeverID;
        fightBuildingList.RemoveAll(building => building.MarkID == markID && building.X == x && building.Y == y); // whoever has the plot by now
        if (x > 0 && y > 0)
        {
            foreach (var cell in Field.CellsOf(x, y, new Vector2(size)))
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
        foreach (var cell in Field.CellsOf(x, y, size))
        {
            cell.ID = userId;
            cell.blockType = 0;
        }
        return Field.Cells;
    }

    /// <summary>The building put down last under this id, or null.</summary>
    public FightBuilding? GetBuildingList(int markID)
    {
        var index = fightBuildingList.FindLastIndex(building => building.MarkID == markID);
        return index < 0 ? null : fightBuildingList[index];
    }

    /// <summary>A player's hero can land there.</summary>
    public static bool CanLandOn(MapGridData cell, ulong userId) => cell is { blockType: 0, GridType: not MapGridData.Free } && cell.ID == userId;

    /// <summary>The cell nearest to a point on which a player's hero can land; null when he has no ground left.</summary>
    public MapGridData? FindLanding(Vector3 point, ulong userId)
    {
        var nearest = (MapGridData?)null;
        var least = float.MaxValue;
        foreach (var cell in Field.Cells)
        {
            if (CanLandOn(cell, userId) && Vector3.DistanceSquared(MiddleOf(cell), point with { Y = 0 }) is var distance && distance < least)
            {
                nearest = cell;
                least = distance;
            }
        }
        return nearest;
    }

    public static Vector3 MiddleOf(MapGridData cell) => new Vector3(cell.posX + 0.5f, 0, cell.posY + 0.5f) * BaseGrid.CellSize;

    /// <summary>A building's kind, or 0.</summary>
    public int GetBuildingID(int markID) => FirstCell(markID)?.buildingID ?? 0;

    /// <summary>Whose building it is now, or 0.</summary>
    public ulong GetUserID(int markID) => FirstCell(markID)?.ID ?? 0;

    /// <summary>Whose it was when it was put down, or 0.</summary>
    public ulong GetOldUserID(int markID) => fightBuildingList.Find(building => building.MarkID == markID).UserID;

    /// <summary>Clears the field of everyone but the player.</summary>
    public void DelTargetBuilding()
    {
        var own = PlayerSys.GetInstance().GetUserId();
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

    public void DelHomePosi() => homePosi.Clear();

    /// <summary>The id of the first building noted by <see cref="GetUserhome"/>, or -1.</summary>
    public int GetSeverID() => homePosi.Count == 0 ? -1 : Field.Cells[homePosi[0].X, homePosi[0].Y].SeverID;

    /// <summary>Takes the noted buildings off the field.</summary>
    public void DelHomeData() => homePosi.ForEach(place => DelBuildingData(place.X, place.Y));

    /// <summary>Keeps a building as it is now.</summary>
    public void AddSaveDataInfoList(int x, int y)
    {
        var cell = Field.Cells[x, y];
        SaveDataInfoList.Add(new SaveDataInfo
        {
            ID = cell.ID,
            severID = cell.SeverID,
            buildingID = cell.buildingID,
            size = cell.buildingSize,
            noBlock = cell.poolType,
            posX = cell.posX,
            posY = cell.posY,
        });
    }

    /// <summary>Keeps everything that is about to move.</summary>
    public void AddUserData() => saveMoveBuildingPosi.ForEach(place => AddSaveDataInfoList(place.X, place.Y));

    /// <summary>What was kept of the building that stood at (x, y); an empty record when nothing was.</summary>
    public SaveDataInfo GetDataHomeInfo(int x, int y) =>
        SaveDataInfoList.FindLast(building => !building.isNew && building.posX == x && building.posY == y) ?? new SaveDataInfo();

    /// <summary>Forgets everything that was kept.</summary>
    public void SaveOldUserHome() => SaveDataInfoList.Clear();

    /// <summary>The pass is over.</summary>
    public void ReHomeInfo() => SaveDataInfoList.ForEach(static building => building.isNew = false);

    /// <summary>This building is about to move with its home.</summary>
    public void SaveMoveMarkID(int markID) =>
        saveMoveBuildingPosi.AddRange(fightBuildingList.Where(building => building.MarkID == markID).Select(building => (building.X, building.Y)));

    public void ClearMoveData() => saveMoveBuildingPosi.Clear();

    /// <summary>Takes everything that is about to move off the field.</summary>
    public void MoveBuildingData() => saveMoveBuildingPosi.ForEach(place => DelBuildingData(place.X, place.Y));

    public void DelBuildingData(int x, int y) => FightBuildingReset(x, y, Field.Cells[x, y].buildingSize);

    /// <summary>Notes the point to which a building will move.</summary>
    public void SaveDelMarkID(int markID, Vector3 target)
    {
        if (target == Vector3.Zero)
        {
            Log.Error($"Building {markID} would move to no place at all.");
            return;
        }
        foreach (var building in fightBuildingList.Where(building => building.MarkID == markID))
        {
            var place = (building.X, building.Y);
            saveEditBuildingPosi.RemoveAll(noted => noted.From == place);
            saveEditBuildingPosi.Add((place, target));
        }
    }

    public void ClearDelBuildingData() => saveEditBuildingPosi.Clear();

    /// <summary>Moves everything to its noted point.</summary>
    public void EditBuildingData()
    {
        saveEditBuildingPosi.ForEach(noted => DelBuildingData(noted.From.X, noted.From.Y));
        foreach (var (from, to) in saveEditBuildingPosi)
        {
            var place = SetUserHomePosi(from.X, from.Y, to);
            var index = saveMoveBuildingPosi.IndexOf(from);
            if (index >= 0)
            {
                saveMoveBuildingPosi[index] = place;
            }
        }
        ClearDelBuildingData();
    }

    /// <summary>Puts what was kept of a building down around a point, and answers its first cell there.</summary>
    public (int X, int Y) SetUserHomePosi(int x, int y, Vector3 point)
    {
        var building = GetDataHomeInfo(x, y);
        var place = (X: (int)(point.X / BaseGrid.CellSize) - (building.size / 2), Y: (int)(point.Z / BaseGrid.CellSize) - (building.size / 2));
        homePosi.Add(place);
        PutDown(building, place.X, place.Y);
        return place;
    }

    /// <summary>Shifts everything that is about to move by some cells.</summary>
    public void HomeDataForward(int x, int y)
    {
        if (x == 0 && y == 0)
        {
            return;
        }
        MoveBuildingData();
        foreach (var place in saveMoveBuildingPosi)
        {
            PutDown(GetDataHomeInfo(place.X, place.Y), place.X + x, place.Y + y);
        }
        ReHomeInfo();
        ClearMoveData();
    }

    private void PutDown(SaveDataInfo building, int x, int y)
    {
        SaveDataInfoList.Remove(building);
        SaveDataInfoList.Add(building);
        building.posX = (short)x;
        building.posY = (short)y;
        building.isNew = true;
        SetGlLsFight(building.severID, building.buildingID, (short)x, (short)y, 0, 1, building.noBlock, new Vector2(building.size), building.ID);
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
        return index < 0 ? null : Field.Cells[fightBuildingList[index].X, fightBuildingList[index].Y];
    }
}
