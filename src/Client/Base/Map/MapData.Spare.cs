namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapData
{
    private static readonly int[] _cameraHeight = [185, 190, 195, 200, 205];
    private static readonly Dictionary<string, Vector3> cameraFightDirPosition = new()
    {
        ["center"] = new(80, 72, 80),
        ["left"] = new(-7, 72, 80),
        ["right"] = new(167, 72, 80),
        ["top"] = new(80, 72, -7),
        ["down"] = new(80, 72, 167),
    };
    private readonly List<SaveDataInfo> SaveDataInfoList = [];

    /// <summary>First cells of what is about to move with its home.</summary>
    private readonly List<(int X, int Y)> saveMoveBuildingPosi = [];
    private readonly Dictionary<int, bool> levelUpDic = [];
    private bool isBoss;
    private int _setHeight = 72;

    public int allianceWidth => Territory.Width;

    public int allianceHeight => Territory.Height;

    public void SetInteriorGrid(MapGridData[,] grid) => Home.Cells = grid;

    public MapGridData[,] GetAllianceGrid() => Territory.Cells;

    public MapGridData[,] GetEmptyAllianceGrid() => Territory.Clear();

    /// <summary>Before anything stands on it.</summary>
    public void SetMapLength(Vector2 size) => Home = new BaseGrid((int)size.X, (int)size.Y);

    /// <summary>Takes a small building off its host, and forgets where it stood.</summary>
    public MapGridData[,] RemoveSubType(ChildBuilding child, int x, int y)
    {
        if (Home.TakeOff(child.SeverID))
        {
            Home.Places.Remove(child.SeverID);
        }
        return Home.Cells;
    }

    public void AddbuildingPosition(int SeverID, string name) => Home.Places[SeverID] = name;

    public bool ContainBuildingDic(int SeverID) => Home.Places.ContainsKey(SeverID);

    /// <summary>"x,y" of a building's first cell, or null.</summary>
    public string? showBuildingDic(int SeverID) => Home.Places.GetValueOrDefault(SeverID);

    public int showBuildingDicLen() => Home.Places.Count;

    /// <summary>Where a building stands; (-1, -1) when it doesn't.</summary>
    public Vector2 GetIndexIsSever(int SeverID) => GridName.TryRead(showBuildingDic(SeverID), out var x, out var y) ? new(x, y) : new(-1);

    public void AddheroData(int SeverID, int[] heroes) => Home.Garrisons[SeverID] = heroes;

    public bool ContainheroDataDic(int SeverID) => Home.Garrisons.ContainsKey(SeverID);

    public void RemoveHeroDataDic(int SeverID) => Home.Garrisons.Remove(SeverID);

    /// <summary>Who lives in a building, or null.</summary>
    public int[]? showHeroDataDic(int SeverID) => Home.Garrisons.GetValueOrDefault(SeverID);

    /// <summary>Whose it was when it was put down, or 0.</summary>
    public ulong GetOldUserID(int markID) => fightBuildingList.Find(building => building.MarkID == markID).UserID;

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

    /// <summary>The name of the live view: "MapView" (also for layouts and visits), "MapFight" or "KingExpedtion".</summary>
    public string? mapLay => SceneController.Live switch
    {
        MapView or LayoutGridView => "MapView",
        MapFight => "MapFight",
        KingExpedtionView => "KingExpedtion",
        _ => null,
    };

    public bool GetEndBattle() => isEndBattle;

    public bool GetIsBoss() => isBoss;

    public void SetIsBoss(bool isBossBattle) => isBoss = isBossBattle;

    public bool GetDisplayTimeLimitShop() => DisplayTimeLimitShop;

    /// <summary>Whether a hero may land at a point.</summary>
    public bool GetHeroDown(Vector3 point)
    {
        var away = Vector3.Abs(point - downHeroPosi);
        return !downHeroBool || (away.X <= heroPosioffset.X && away.Z <= heroPosioffset.Z);
    }

    /// <summary>Whether a building had the mark that it can rise when <see cref="ClearLevelUpDic"/> looked.</summary>
    public bool showLevelUpDic(int SeverID) => levelUpDic.GetValueOrDefault(SeverID);

    public bool ContainlevelUpDic(int SeverID) => levelUpDic.ContainsKey(SeverID);

    public void AddlevelUpDic(int SeverID, bool isShown) => levelUpDic[SeverID] = isShown;

    /// <summary>Keeps which buildings have the mark that they can rise.</summary>
    public void ClearLevelUpDic()
    {
        levelUpDic.Clear();
        foreach (var id in Home.Places.Keys)
        {
            levelUpDic[id] = Home.Find(id)?.levelUpStatue ?? false;
        }
    }

    public bool ContainTweemerDic(string side) => lianDic.ContainsKey(side);

    public MapGridData[,] SetMapLayoutGridType(short x, short y, MapGridData building)
    {
        Layout.TakeAlong(x, y, building);
        return Layout.Cells;
    }

    public MapGridData[,] MapLayoutBuildingReset(short x, short y, Vector2 size)
    {
        Layout.Uncover(x, y, size);
        return Layout.Cells;
    }

    public MapGridData[,] RemoveMapLayoutGridSubType(ChildBuilding child, int x, int y)
    {
        Layout.TakeOff(child.SeverID);
        return Layout.Cells;
    }

    public void MapLayoutAddbuildingPosition(int SeverID, string name) => Layout.Places[SeverID] = name;

    public bool MapLayoutContainBuildingDic(int SeverID) => Layout.Places.ContainsKey(SeverID);

    public Vector2[] GetminYArray() => _minYArray;

    public Vector2[] GetmaxXArray() => _maxXArray;

    public Vector2[] GetmaxYArray() => _maxYArray;

    /// <summary>Measures the player's own buildings for <see cref="GetHomeBorder"/>.</summary>
    public void GetFightHomeSizeBorder()
    {
        var own = PlayerSys.GetInstance().GetUserId();
        if (fightBuildingList.Count > 0)
        {
            homeborder = BorderOf(fightBuildingList.Where(building => building.UserID == own).Select(AnchorOf));
        }
    }

    /// <summary>The same for everyone else's.</summary>
    public void GetFightTargetSizeBorder()
    {
        var own = PlayerSys.GetInstance().GetUserId();
        homeborder = BorderOf(Field.Cells.Cast<MapGridData>().Where(cell => cell.SeverID != -1 && cell.ID != own));
    }

    /// <summary>Chooses how high the camera hangs over a fight, and answers the place over its middle.</summary>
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

    /// <summary>A side of the field ("left", "right", "top", "down") seen from the chosen height.</summary>
    public Vector3 GetLevelHomeDirPosi(string name)
    {
        const float back = 0.85f;
        var place = GetCameraDirPosi(name);
        var rise = _setHeight - place.Y;
        return place + new Vector3(back * rise, rise, back * rise);
    }

    public Vector3 GetCameraDirPosi(string name) => cameraFightDirPosition.GetValueOrDefault(name, cameraFightDirPosition["center"]);

    /// <summary>Marks the cells of a building, and no more: it blocks nobody there.</summary>
    public MapGridData[,] SetAllianceGlLs(int SeverID, int buildingID, short x, short y, short statue, short level, Vector2 size)
    {
        var anchor = Territory.Cells[x, y];
        (anchor.SeverID, anchor.buildingID, anchor.statue, anchor.level) = (SeverID, buildingID, statue, level);
        foreach (var cell in Territory.CellsOf(x, y, size))
        {
            cell.GridType = MapGridData.Covered;
            cell.buildingName = GridName.Of(x, y);
        }
        return Territory.Cells;
    }

    public MapGridData[,] SetAllianceGridType(short x, short y, MapGridData building)
    {
        Territory.TakeAlong(x, y, building);
        return Territory.Cells;
    }

    public MapGridData[,] AllianceBuildingReset(short x, short y, Vector2 size)
    {
        Territory.Uncover(x, y, size);
        return Territory.Cells;
    }

    public void RemoveMapLayoutBuildingDic(int SeverID) => Layout.Places.Remove(SeverID);

    public int mapLayoutWidth => Layout.Width;

    public int mapLayoutHeight => Layout.Height;

    public MapGridData[,] GetEmptyMapLayoutGrid() => Layout.Clear();

    public void SetMapLayoutGridSize(int size) => Layout.Open(size);
}
