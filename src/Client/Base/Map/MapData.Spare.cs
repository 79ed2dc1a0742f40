namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapData
{
    /// <summary>The heights of the camera over a battle for the levels 1, 2, 3, 4 and above, see <see cref="SetCameraHeight"/>.</summary>
    private static readonly int[] _cameraHeight = [185, 190, 195, 200, 205];

    /// <summary>The camera's positions over the middle and the sides of the field, at the usual height of 72.</summary>
    private static readonly Dictionary<string, Vector3> cameraFightDirPosition = new()
    {
        ["center"] = new(80, 72, 80),
        ["left"] = new(-7, 72, 80),
        ["right"] = new(167, 72, 80),
        ["top"] = new(80, 72, -7),
        ["down"] = new(80, 72, 167),
    };

    // These steps move an island over the field of a battle:
    // 1. SaveMoveMarkID chooses a building. AddUserData then stores copies of all chosen ones.
    // 2. SaveDelMarkID sets a building's new point. EditBuildingData then moves all buildings that have one.
    // 3. ReHomeInfo ends the move.
    // HomeDataForward replaces the steps 2 and 3 if all buildings move by the same number of cells.

    /// <summary>Copies of the buildings that were chosen for a move, from which they are put down again.</summary>
    private readonly List<SaveDataInfo> SaveDataInfoList = [];

    /// <summary>First cells of the buildings that were chosen for a move.</summary>
    private readonly List<(int X, int Y)> saveMoveBuildingPosi = [];

    /// <summary>Whether a building has the mark that it can be upgraded, by building id.</summary>
    private readonly Dictionary<int, bool> levelUpDic = [];

    /// <summary>The height of the camera over a battle; 72 until <see cref="SetCameraHeight"/> is called.</summary>
    private int _setHeight = 72;

    /// <summary>Whether the coordinates haven't been written on the cells yet.</summary>
    private bool IsOneNo = true;

    /// <summary>A cell on which nothing has ever stood.</summary>
    public MapGridData? gridinitInfo { get; private set; }

    /// <summary>An empty list after <see cref="SetHomeList"/>, null before. Nothing is stored here.</summary>
    public List<SaveDataInfo>? SaveDataHomeInfoList { get; private set; }

    public void initGrid() => gridinitInfo = new MapGridData();

    public void SetHomeList() => SaveDataHomeInfoList ??= [];

    /// <summary>Writes the coordinates on the cells of a battle, for developers.</summary>
    /// <param name="template">An object with a text, which is copied for each cell.</param>
    public void GetMapGridGo(SceneObject template, bool isShown) => NameCells(FightGrid, first: 50, last: 120, template, isShown);

    /// <summary>Writes the coordinates on the cells of the player's own island, for developers.</summary>
    public void GetMapGridGo2(SceneObject template, bool isShown) => NameCells(interiorGrid, first: 59, last: 150, template, isShown);

    // Alliance stands for the guild's territory.
    public int allianceWidth => allianceGrid.Width;

    public int allianceHeight => allianceGrid.Height;

    public void SetInteriorGrid(MapGridData[,] grid) => interiorGrid.Cells = grid;

    public MapGridData[,] GetAllianceGrid() => allianceGrid.Cells;

    public MapGridData[,] GetEmptyAllianceGrid() => allianceGrid.Clear();

    /// <summary>Sets the size of the player's grid. This replaces the grid, so call it before anything stands there.</summary>
    public void SetMapLength(Vector2 size) => interiorGrid = new BaseGrid((int)size.X, (int)size.Y);

    /// <summary>Removes a small building from the one on which it stands, and forgets its position. (x, y) isn't used.</summary>
    public MapGridData[,] RemoveSubType(ChildBuilding child, int x, int y)
    {
        if (interiorGrid.RemoveSmallBuilding(child.SeverID))
        {
            interiorGrid.buildingPositionDic.Remove(child.SeverID);
        }
        return interiorGrid.Cells;
    }

    /// <summary>Stores the first cell of a building as "x,y".</summary>
    public void AddbuildingPosition(int SeverID, string name) => interiorGrid.buildingPositionDic[SeverID] = name;

    public bool ContainBuildingDic(int SeverID) => interiorGrid.buildingPositionDic.ContainsKey(SeverID);

    /// <summary>Returns the first cell of a building as "x,y", or null.</summary>
    public string? showBuildingDic(int SeverID) => interiorGrid.buildingPositionDic.GetValueOrDefault(SeverID);

    public int showBuildingDicLen() => interiorGrid.buildingPositionDic.Count;

    /// <summary>Returns the first cell of a building; (-1, -1) if there is none.</summary>
    public Vector2 GetIndexIsSever(int SeverID) => GridName.TryRead(showBuildingDic(SeverID), out var x, out var y) ? new(x, y) : new(-1);

    public void AddheroData(int SeverID, int[] heroes) => interiorGrid.heroDataDic[SeverID] = heroes;

    public bool ContainheroDataDic(int SeverID) => interiorGrid.heroDataDic.ContainsKey(SeverID);

    public void RemoveHeroDataDic(int SeverID) => interiorGrid.heroDataDic.Remove(SeverID);

    /// <summary>Returns the heroes or soldiers in a building, or null.</summary>
    public int[]? showHeroDataDic(int SeverID) => interiorGrid.heroDataDic.GetValueOrDefault(SeverID);

    /// <summary>Returns the id of the player who owned a building when it was put down, or 0.</summary>
    public ulong GetOldUserID(int markID) => fightBuildingList.Find(building => building.MarkID == markID).UserID;

    /// <summary>Forgets the buildings that <see cref="GetUserhome"/> has stored.</summary>
    public void DelHomePosi() => homePosi.Clear();

    /// <summary>Returns the id of the first building that <see cref="GetUserhome"/> has stored, or -1.</summary>
    public int GetSeverID() => homePosi.Count == 0 ? -1 : FightGrid.Cells[homePosi[0].X, homePosi[0].Y].SeverID;

    /// <summary>Removes from the field the buildings that <see cref="GetUserhome"/> has stored.</summary>
    public void DelHomeData() => homePosi.ForEach(cell => DelBuildingData(cell.X, cell.Y));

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
            noBlock = cell.poolType, // width of the edge that doesn't block movement
            posX = cell.posX,
            posY = cell.posY,
        });
    }

    /// <summary>Stores copies of all buildings that were chosen for a move.</summary>
    public void AddUserData() => saveMoveBuildingPosi.ForEach(cell => AddSaveDataInfoList(cell.X, cell.Y));

    /// <summary>Returns the stored copy of the building at (x, y); an empty record if there is none.</summary>
    public SaveDataInfo GetDataHomeInfo(int x, int y) =>
        SaveDataInfoList.FindLast(building => !building.isNew && building.posX == x && building.posY == y) ?? new SaveDataInfo();

    /// <summary>Deletes all stored copies of buildings, despite its name.</summary>
    public void SaveOldUserHome() => SaveDataInfoList.Clear();

    /// <summary>Ends a move: from now on, <see cref="GetDataHomeInfo"/> finds the moved buildings at their new positions.</summary>
    public void ReHomeInfo() => SaveDataInfoList.ForEach(static building => building.isNew = false);

    /// <summary>Chooses a building for the next move.</summary>
    public void SaveMoveMarkID(int markID) =>
        saveMoveBuildingPosi.AddRange(fightBuildingList.Where(building => building.MarkID == markID).Select(building => (building.X, building.Y)));

    /// <summary>Forgets which buildings were chosen for a move.</summary>
    public void ClearMoveData() => saveMoveBuildingPosi.Clear();

    /// <summary>Removes from the field all buildings that were chosen for a move.</summary>
    public void MoveBuildingData() => saveMoveBuildingPosi.ForEach(cell => DelBuildingData(cell.X, cell.Y));

    /// <summary>Sets the point to which <see cref="EditBuildingData"/> will move a building.</summary>
    public void SaveDelMarkID(int markID, Vector3 target)
    {
        if (target == Vector3.Zero)
        {
            Log.Error($"Building {markID} can't move with its island: the target position is missing.");
            return;
        }
        // saveDelBuildingPosi has the first cells of the buildings, and saveEditBuildingPosi their new points in the same order.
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

    /// <summary>Moves all buildings for which <see cref="SaveDelMarkID"/> has set a new point.</summary>
    public void EditBuildingData()
    {
        saveDelBuildingPosi.ForEach(cell => DelBuildingData(cell.X, cell.Y));
        EditMoveBuildingData(saveDelBuildingPosi, [.. saveDelBuildingPosi.Zip(saveEditBuildingPosi, (from, to) => SetUserHomePosi(from.X, from.Y, to))]);
        ClearDelBuildingData();
    }

    /// <summary>Updates the stored positions of the chosen buildings, after some have been moved.</summary>
    public void EditMoveBuildingData(List<(int X, int Y)> from, List<(int X, int Y)> to)
    {
        for (var i = 0; i < saveMoveBuildingPosi.Count; i++)
        {
            var moved = from.IndexOf(saveMoveBuildingPosi[i]);
            saveMoveBuildingPosi[i] = moved < 0 ? saveMoveBuildingPosi[i] : to[moved];
        }
    }

    /// <summary>Puts the stored copy of a building down around a point. Returns its first cell there.</summary>
    public (int X, int Y) SetUserHomePosi(int x, int y, Vector3 point)
    {
        var building = GetDataHomeInfo(x, y);
        var cell = (X: (int)(point.X / BaseGrid.CellSize) - (building.size / 2), Y: (int)(point.Z / BaseGrid.CellSize) - (building.size / 2));
        homePosi.Add(cell);
        PutDown(building, cell.X, cell.Y);
        return cell;
    }

    /// <summary>Moves all chosen buildings by some cells, and ends the move.</summary>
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

    /// <summary>Puts a building on the field at a new position, and updates its copy.</summary>
    private void PutDown(SaveDataInfo building, int x, int y)
    {
        SaveDataInfoList.Remove(building);
        SaveDataInfoList.Add(building);
        building.posX = (short)x;
        building.posY = (short)y;
        building.isNew = true;
        SetGlLsFight(building.severID, building.buildingID, (short)x, (short)y, statue: 0, level: 1, building.noBlock, new Vector2(building.size), building.ID);
    }

    /// <summary>The name of the live view: "MapView" (also for layouts and visits), "MapFight" or "KingExpedtion"; null for any other.</summary>
    public string? mapLay => SceneController.Live switch
    {
        MapView or LayoutGridView => "MapView",
        MapFight => "MapFight",
        KingExpedtionView => "KingExpedtion",
        _ => null,
    };

    /// <summary>Whether the battle is over.</summary>
    public bool GetEndBattle() => isEndBattle;

    /// <summary>Whether there are limited events, for which a shop may stand on the island.</summary>
    public bool GetDisplayTimeLimitShop() => DisplayTimeLimitShop;

    /// <summary>Whether a hero may land at a point. The tutorial can limit heroes to a box around <c>downHeroPosi</c>.</summary>
    public bool GetHeroDown(Vector3 point)
    {
        Log.Info($"x {downHeroPosi.X - heroPosioffset.X} {downHeroPosi.X + heroPosioffset.X}");
        Log.Info($"z {downHeroPosi.Z - heroPosioffset.Z} {downHeroPosi.Z + heroPosioffset.Z}");
        Log.Info($"point {point}");
        var away = Vector3.Abs(point - downHeroPosi);
        var isLimited = downHeroBool;
        return !isLimited || (away.X <= heroPosioffset.X && away.Z <= heroPosioffset.Z);
    }

    /// <summary>Whether a building had the mark that it can be upgraded when <see cref="ClearLevelUpDic"/> was last called.</summary>
    public bool showLevelUpDic(int SeverID) => levelUpDic.GetValueOrDefault(SeverID);

    public bool ContainlevelUpDic(int SeverID) => levelUpDic.ContainsKey(SeverID);

    public void AddlevelUpDic(int SeverID, bool isShown) => levelUpDic[SeverID] = isShown;

    /// <summary>Replaces the stored marks by those that the buildings have now.</summary>
    public void ClearLevelUpDic()
    {
        levelUpDic.Clear();
        foreach (var id in interiorGrid.buildingPositionDic.Keys)
        {
            levelUpDic[id] = interiorGrid.Find(id)?.levelUpStatue ?? false;
        }
    }

    /// <summary>Returns the id of the small building at (x, y), or -1.</summary>
    public int GetTypeSeverId(int x, int y) => GetTypebuildingInfo(x, y)?.SeverID ?? -1;

    /// <summary>Whether <see cref="Addlian"/> has stored which cells touch the selected building on this side.</summary>
    /// <param name="side">"left", "right", "top" or "down".</param>
    public bool ContainTweemerDic(string side) => lianDic.ContainsKey(side);

    /// <summary>Copies data of a building that has moved, such as its garrison, into its new first cell (x, y).</summary>
    public MapGridData[,] SetMapLayoutGridType(short x, short y, MapGridData building)
    {
        mapLayoutGrid.CopyBuildingData(x, y, building);
        return mapLayoutGrid.Cells;
    }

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

    public void MapLayoutAddbuildingPosition(int SeverID, string name) => mapLayoutPositionDic[SeverID] = name;

    public bool MapLayoutContainBuildingDic(int SeverID) => mapLayoutPositionDic.ContainsKey(SeverID);

    // First cells of the buildings with the smallest y, the largest x and the largest y, as the last call of GetBorder has found them.
    public Vector2[] GetminYArray() => _minYArray;

    public Vector2[] GetmaxXArray() => _maxXArray;

    public Vector2[] GetmaxYArray() => _maxYArray;

    /// <summary>Measures the box around the player's own buildings in a battle, which <see cref="GetHomeBorder"/> then returns.</summary>
    public void GetFightHomeSizeBorder()
    {
        var own = PlayerSys.OwnId;
        if (fightBuildingList.Count > 0)
        {
            homeborder = BorderOf(fightBuildingList.Where(building => building.UserID == own).Select(FirstCellOf));
        }
    }

    /// <summary>Measures the box around the buildings of all others in a battle, which <see cref="GetHomeBorder"/> then returns.</summary>
    public void GetFightTargetSizeBorder()
    {
        var own = PlayerSys.OwnId;
        homeborder = BorderOf(FightGrid.Cells.Cast<MapGridData>().Where(cell => cell.SeverID != -1 && cell.ID != own));
    }

    /// <summary>Sets the height of the camera over a battle. Returns its position over the middle of the field.</summary>
    /// <param name="level">From 1 for the lowest height to 5 for the greatest.</param>
    public Vector3 SetCameraHeight(int level)
    {
        _setHeight = level switch
        {
            0 => _cameraHeight[0],
            >= 1 and <= 4 => _cameraHeight[level - 1],
            _ => _cameraHeight[^1],
        };
        return GetLevelHomeDirPosi("center");
    }

    /// <summary>Returns the camera's position for a side of the field ("left", "right", "top" or "down") at the height that was set.</summary>
    public Vector3 GetLevelHomeDirPosi(string name)
    {
        const float shiftPerHeight = 0.85f;
        var position = GetCameraDirPosi(name);
        var rise = _setHeight - position.Y;
        return position + new Vector3(shiftPerHeight * rise, rise, shiftPerHeight * rise);
    }

    /// <summary>Returns the camera's position for a side of the field, at the usual height.</summary>
    public Vector3 GetCameraDirPosi(string name) => cameraFightDirPosition.GetValueOrDefault(name, cameraFightDirPosition["center"]);

    /// <summary>Marks the cells of a building as covered. Unlike in other grids, the building doesn't block movement.</summary>
    public MapGridData[,] SetAllianceGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size)
    {
        var anchor = allianceGrid.Cells[x, y];
        (anchor.SeverID, anchor.buildingID, anchor.statue, anchor.level) = (SeverID, buildingID, statue, level);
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

    public MapGridData[,] AllianceBuildingReset(short x, short y, Vector2 size)
    {
        allianceGrid.RemoveBuilding(x, y, size);
        return allianceGrid.Cells;
    }

    public void RemoveMapLayoutBuildingDic(int SeverID) => mapLayoutPositionDic.Remove(SeverID);

    public int mapLayoutWidth => mapLayoutGrid.Width;

    public int mapLayoutHeight => mapLayoutGrid.Height;

    public MapGridData[,] GetEmptyMapLayoutGrid() => mapLayoutGrid.Clear();

    public void SetMapLayoutGridSize(int size) => mapLayoutGrid.SetUsableSize(size);

    /// <summary>Writes the coordinates on the cells of a grid. Only the first call has an effect, whichever grid it is for.</summary>
    private void NameCells(BaseGrid grid, int first, int last, SceneObject template, bool isShown)
    {
        if (!IsOneNo || !isShown)
        {
            return;
        }
        IsOneNo = false;
        foreach (var cell in grid.Cells)
        {
            if (cell.posX >= first && cell.posY >= first && cell.posX <= last && cell.posY <= last)
            {
                var name = SceneObject.Instantiate(template);
                name.Transform.Position = Building.BuildingController.GetInstance().SingleGridWorldPos2(new Vector2(cell.posX, cell.posY)) + new Vector3(0.35f, 0, 0.35f);
                name.GetComponent<WorldText>()!.Text = $"{cell.posX}-{cell.posY}";
                name.SetActive(true);
                cell.gridTxt = name;
            }
        }
    }

    public MapGridData? GetMapLayoutCenter() => mapLayoutGrid.homeCenter;
}
