namespace Vantor.Game.Map;

/// <content>
/// Ready for use, called by nothing yet: the grid of the player's own island, with the positions, heroes and upgrade marks of its buildings.
/// </content>
public sealed partial class MapData
{
    /// <summary>The stored upgrade marks, by the building's id: true for a building that could be upgraded.</summary>
    private readonly Dictionary<int, bool> levelUpDic = [];

    /// <summary>An empty cell that belongs to no grid; null before <see cref="initGrid"/>.</summary>
    public MapGridData? gridinitInfo { get; private set; }

    /// <summary>Creates the cell in <see cref="gridinitInfo"/>. Changes no grid, despite its name.</summary>
    public void initGrid() => gridinitInfo = new MapGridData();

    /// <summary>Replaces the cells of the player's own island.</summary>
    public void SetInteriorGrid(MapGridData[,] grid) => interiorGrid.Cells = grid;

    /// <summary>Sets the largest x and y of a cell on the player's own island, and empties the grid.</summary>
    public void SetMapLength(Vector2 size) => interiorGrid = new BaseGrid((int)size.X, (int)size.Y);

    /// <summary>Removes a small building. Returns all cells of the grid. (x, y) isn't used.</summary>
    public MapGridData[,] RemoveSubType(ChildBuilding child, int x, int y)
    {
        if (interiorGrid.RemoveSmallBuilding(child.SeverID))
        {
            interiorGrid.buildingPositionDic.Remove(child.SeverID);
        }
        return interiorGrid.Cells;
    }

    /// <summary>Returns the id of the small building at (x, y), or -1.</summary>
    public int GetTypeSeverId(int x, int y) => GetTypebuildingInfo(x, y)?.SeverID ?? -1;

    /// <summary>Stores the first cell of a building as "x,y".</summary>
    public void AddbuildingPosition(int SeverID, string name) => interiorGrid.buildingPositionDic[SeverID] = name;

    /// <summary>Whether the position of a building is stored.</summary>
    public bool ContainBuildingDic(int SeverID) => interiorGrid.buildingPositionDic.ContainsKey(SeverID);

    /// <summary>Returns the first cell of a building as "x,y", or null.</summary>
    public string? showBuildingDic(int SeverID) => interiorGrid.buildingPositionDic.GetValueOrDefault(SeverID);

    /// <summary>Returns the first cell of a building; (-1, -1) if there is none.</summary>
    public Vector2 GetIndexIsSever(int SeverID) => GridName.TryRead(showBuildingDic(SeverID), out var x, out var y) ? new(x, y) : new(-1);

    /// <summary>Returns the number of buildings.</summary>
    public int showBuildingDicLen() => interiorGrid.buildingPositionDic.Count;

    /// <summary>Stores which heroes or soldiers are in a building.</summary>
    public void AddheroData(int SeverID, int[] heroes) => interiorGrid.heroDataDic[SeverID] = heroes;

    /// <summary>Whether there are heroes or soldiers in a building.</summary>
    public bool ContainheroDataDic(int SeverID) => interiorGrid.heroDataDic.ContainsKey(SeverID);

    /// <summary>Returns the heroes or soldiers in a building, or null.</summary>
    public int[]? showHeroDataDic(int SeverID) => interiorGrid.heroDataDic.GetValueOrDefault(SeverID);

    /// <summary>Forgets the heroes or soldiers in a building.</summary>
    public void RemoveHeroDataDic(int SeverID) => interiorGrid.heroDataDic.Remove(SeverID);

    /// <summary>Clears the stored upgrade marks, and stores which buildings have the mark now.</summary>
    public void ClearLevelUpDic()
    {
        levelUpDic.Clear();
        foreach (var id in interiorGrid.buildingPositionDic.Keys)
        {
            levelUpDic[id] = interiorGrid.Find(id)?.levelUpStatue ?? false;
        }
    }

    /// <summary>Stores whether a building has the upgrade mark.</summary>
    public void AddlevelUpDic(int SeverID, bool isShown) => levelUpDic[SeverID] = isShown;

    /// <summary>Whether anything is stored about the upgrade mark of a building.</summary>
    public bool ContainlevelUpDic(int SeverID) => levelUpDic.ContainsKey(SeverID);

    /// <summary>Whether the stored upgrade mark of a building is true; false if none is stored.</summary>
    public bool showLevelUpDic(int SeverID) => levelUpDic.GetValueOrDefault(SeverID);
}
