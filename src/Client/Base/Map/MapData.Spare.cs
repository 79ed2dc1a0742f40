namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet: the player's own island, the state of the views, and coordinates on the cells for developers.</content>
public sealed partial class MapData
{
    /// <summary>Whether a building has the mark that it can be upgraded, by building id.</summary>
    private readonly Dictionary<int, bool> levelUpDic = [];

    /// <summary>Whether the coordinates haven't been written on the cells yet.</summary>
    private bool IsOneNo = true;

    /// <summary>A cell on which nothing has ever stood.</summary>
    public MapGridData? gridinitInfo { get; private set; }

    public void initGrid() => gridinitInfo = new MapGridData();

    /// <summary>Writes the coordinates on the cells of a battle, for developers.</summary>
    /// <param name="template">An object with a text, which is copied for each cell.</param>
    public void GetMapGridGo(SceneObject template, bool isShown) => NameCells(FightGrid, first: 50, last: 120, template, isShown);

    /// <summary>Writes the coordinates on the cells of the player's own island, for developers.</summary>
    public void GetMapGridGo2(SceneObject template, bool isShown) => NameCells(interiorGrid, first: 59, last: 150, template, isShown);

    public void SetInteriorGrid(MapGridData[,] grid) => interiorGrid.Cells = grid;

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

    /// <summary>The name of the live view: "MapView" (also for layouts and visits), "MapFight" or "KingExpedtion"; null for any other.</summary>
    public string? mapLay => SceneController.Live switch
    {
        MapView or LayoutGridView => "MapView",
        MapFight => "MapFight",
        KingExpedtionView => "KingExpedtion",
        _ => null,
    };

    /// <summary>Whether there are limited events, for which a shop may stand on the island.</summary>
    public bool GetDisplayTimeLimitShop() => DisplayTimeLimitShop;

    /// <summary>Whether the battle is over.</summary>
    public bool GetEndBattle() => isEndBattle;

    /// <summary>Whether a hero may land at a point. The tutorial can limit heroes to a box.</summary>
    public bool GetHeroDown(Vector3 point)
    {
        Log.Info($"x {downHeroPosi.X - heroPosioffset.X} {downHeroPosi.X + heroPosioffset.X}");
        Log.Info($"z {downHeroPosi.Z - heroPosioffset.Z} {downHeroPosi.Z + heroPosioffset.Z}");
        Log.Info($"point {point}");
        var away = Vector3.Abs(point - downHeroPosi); // from the middle of the box, whose half size is heroPosioffset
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
}
