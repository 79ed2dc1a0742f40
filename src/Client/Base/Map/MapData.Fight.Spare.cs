namespace Vantor.Game.Map;

/// <content>
/// Ready for use: moves an island over the battlefield. So far, battles only call <see cref="GetUserhome"/> and <see cref="ClearDelBuildingData"/>,
/// which have no effect without the other methods.
/// </content>
public sealed partial class MapData
{
    // How to move an island:
    // 1. Call SaveMoveMarkID for each of its buildings. Then AddUserData stores copies of them.
    // 2. Call SaveDelMarkID for each of these buildings, with the point in the scene to which it moves. Then EditBuildingData moves them.
    // 3. ReHomeInfo ends the move.
    // If all buildings move by the same number of cells, HomeDataForward replaces the steps 2 and 3.

    /// <summary>Step 1: first cells of the buildings that were chosen for the move.</summary>
    private readonly List<(int X, int Y)> saveMoveBuildingPosi = [];

    /// <summary>Step 1: copies of the chosen buildings. The move removes the buildings, and puts them down again from these copies.</summary>
    private readonly List<SaveDataInfo> SaveDataInfoList = [];

    /// <summary>Step 2: first cells of the buildings for which a new point was set.</summary>
    private readonly List<(int X, int Y)> saveDelBuildingPosi = [];

    /// <summary>Step 2: the new points of these buildings, in the same order.</summary>
    private readonly List<Vector3> saveEditBuildingPosi = [];

    /// <summary>
    /// First cells of a player's buildings, as stored by <see cref="GetUserhome"/>. <see cref="SetUserHomePosi"/> adds the new first cells of moved buildings.
    /// </summary>
    private List<(int X, int Y)> homePosi = [];

    /// <summary>An empty list after <see cref="SetHomeList"/>, null before. Nothing is stored here.</summary>
    public List<SaveDataInfo>? SaveDataHomeInfoList { get; private set; }

    /// <summary>Creates <see cref="SaveDataHomeInfoList"/>, if it is null.</summary>
    public void SetHomeList() => SaveDataHomeInfoList ??= [];

    /// <summary>Step 1: chooses a building for the next move.</summary>
    public void SaveMoveMarkID(int markID) =>
        saveMoveBuildingPosi.AddRange(fightBuildingList.Where(building => building.MarkID == markID).Select(building => (building.X, building.Y)));

    /// <summary>Step 1: stores copies of all chosen buildings.</summary>
    public void AddUserData() => saveMoveBuildingPosi.ForEach(cell => AddSaveDataInfoList(cell.X, cell.Y));

    /// <summary>Stores a copy of a building's current state.</summary>
    public void AddSaveDataInfoList(int x, int y)
    {
        var cell = FightGrid.Cells[x, y];
        SaveDataInfoList.Add(new SaveDataInfo
        {
            ID = cell.ID,
            severID = cell.SeverID,
            buildingID = cell.buildingID,
            size = cell.buildingSize,
            noBlock = cell.poolType, // width of the edge on which units can walk
            posX = cell.posX,
            posY = cell.posY,
        });
    }

    /// <summary>Step 2: sets the point in the scene to which a chosen building moves.</summary>
    public void SaveDelMarkID(int markID, Vector3 target)
    {
        if (target == Vector3.Zero)
        {
            Log.Error($"Building {markID} can't move with its island: the target position is missing.");
            return;
        }
        foreach (var building in fightBuildingList.Where(building => building.MarkID == markID))
        {
            var index = saveDelBuildingPosi.IndexOf((building.X, building.Y));
            if (index >= 0)
            {
                saveEditBuildingPosi[index] = target;
                continue;
            }
            saveDelBuildingPosi.Add((building.X, building.Y));
            saveEditBuildingPosi.Add(target);
        }
    }

    /// <summary>Step 2: moves all buildings for which <see cref="SaveDelMarkID"/> has set a new point.</summary>
    public void EditBuildingData()
    {
        saveDelBuildingPosi.ForEach(cell => DelBuildingData(cell.X, cell.Y));
        EditMoveBuildingData(saveDelBuildingPosi, [.. saveDelBuildingPosi.Zip(saveEditBuildingPosi, (from, to) => SetUserHomePosi(from.X, from.Y, to))]);
        ClearDelBuildingData();
    }

    /// <summary>Updates the stored first cells of the chosen buildings, after some have been moved.</summary>
    public void EditMoveBuildingData(List<(int X, int Y)> from, List<(int X, int Y)> to)
    {
        for (var i = 0; i < saveMoveBuildingPosi.Count; i++)
        {
            var moved = from.IndexOf(saveMoveBuildingPosi[i]);
            saveMoveBuildingPosi[i] = moved < 0 ? saveMoveBuildingPosi[i] : to[moved];
        }
    }

    /// <summary>Puts down a building from its copy, around a point. Returns its first cell there.</summary>
    /// <param name="x">Column of the first cell before the move.</param>
    /// <param name="y">Row of the first cell before the move.</param>
    public (int X, int Y) SetUserHomePosi(int x, int y, Vector3 point)
    {
        var building = GetDataHomeInfo(x, y);
        var cell = (X: (int)(point.X / BaseGrid.CellSize) - (building.size / 2), Y: (int)(point.Z / BaseGrid.CellSize) - (building.size / 2));
        homePosi.Add(cell);
        PutDown(building, cell.X, cell.Y);
        return cell;
    }

    /// <summary>Step 3: ends the move. From now on, <see cref="GetDataHomeInfo"/> finds the buildings at their new positions.</summary>
    public void ReHomeInfo() => SaveDataInfoList.ForEach(static building => building.isNew = false);

    /// <summary>Replaces the steps 2 and 3: moves all chosen buildings by some cells.</summary>
    public void HomeDataForward(int x, int y)
    {
        if (x == 0 && y == 0)
        {
            return;
        }
        MoveBuildingData();
        foreach (var cell in saveMoveBuildingPosi)
        {
            PutDown(GetDataHomeInfo(cell.X, cell.Y), cell.X + x, cell.Y + y);
        }
        ReHomeInfo();
        ClearMoveData();
    }

    /// <summary>Removes all chosen buildings from the field.</summary>
    public void MoveBuildingData() => saveMoveBuildingPosi.ForEach(cell => DelBuildingData(cell.X, cell.Y));

    /// <summary>Returns the copy of the building that stood at (x, y) before the move; an empty record if there is none.</summary>
    public SaveDataInfo GetDataHomeInfo(int x, int y) =>
        SaveDataInfoList.FindLast(building => !building.isNew && building.posX == x && building.posY == y) ?? new SaveDataInfo();

    /// <summary>Forgets which buildings were chosen.</summary>
    public void ClearMoveData() => saveMoveBuildingPosi.Clear();

    /// <summary>Forgets the new points that <see cref="SaveDelMarkID"/> has set for buildings.</summary>
    public void ClearDelBuildingData()
    {
        saveDelBuildingPosi.Clear();
        saveEditBuildingPosi.Clear();
    }

    /// <summary>Deletes all copies of buildings, despite its name.</summary>
    public void SaveOldUserHome() => SaveDataInfoList.Clear();

    /// <summary>Stores where a player's buildings stand, for <see cref="GetSeverID"/> and <see cref="DelHomeData"/>.</summary>
    public void GetUserhome(ulong userId) =>
        homePosi = [.. fightBuildingList.Where(building => building.UserID == userId).Select(building => (building.X, building.Y))];

    /// <summary>Returns the id of the first building that <see cref="GetUserhome"/> has stored, or -1.</summary>
    public int GetSeverID() => homePosi.Count == 0 ? -1 : FightGrid.Cells[homePosi[0].X, homePosi[0].Y].SeverID;

    /// <summary>Removes from the field the buildings that <see cref="GetUserhome"/> has stored.</summary>
    public void DelHomeData() => homePosi.ForEach(cell => DelBuildingData(cell.X, cell.Y));

    /// <summary>Forgets the buildings that <see cref="GetUserhome"/> has stored.</summary>
    public void DelHomePosi() => homePosi.Clear();

    /// <summary>Returns the id of the player who owned a building when it was put down, or 0.</summary>
    public ulong GetOldUserID(int markID) => fightBuildingList.Find(building => building.MarkID == markID).UserID;

    /// <summary>Puts a building on the field at a new position, and updates its copy.</summary>
    private void PutDown(SaveDataInfo building, int x, int y)
    {
        SaveDataInfoList.Remove(building);
        SaveDataInfoList.Add(building);
        building.posX = (short)x;
        building.posY = (short)y;
        // Until the move ends, GetDataHomeInfo finds buildings by their old positions. So it must ignore this building at its new one.
        building.isNew = true;
        SetGlLsFight(building.severID, building.buildingID, (short)x, (short)y, statue: 0, level: 1, building.noBlock, new Vector2(building.size), building.ID);
    }
}
