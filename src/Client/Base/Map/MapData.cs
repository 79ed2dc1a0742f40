namespace Vantor.Game.Map;

/// <summary>
/// The grids on which bases stand: the player's own, the field of a fight, the guild's territory, and the one for layouts
/// and visits. They outlive every view and every login. A cell is 1.5 units wide, cell (x, y) begins at (1.5x, 1.5y).
/// </summary>
public sealed partial class MapData : Sys_Singleton<MapData>
{
    /// <summary>Where the core stands, and what belongs to no building is listed.</summary>
    public const short CenterCell = 25;

    private const int _middle = 30;

    /// <summary>Cells along a side of the usable square, by the level of the core.</summary>
    private static readonly int[] mapSize = [42, 46, 50, 54, 58];

    // The largest index of each grid.
    public int mapWidth = 59;
    public int mapHeight = 59;
    public int fightWidth = 196;
    public int fightHeight = 196;
    public int allianceWidth = 59;
    public int allianceHeight = 59;
    public int mapLayoutWidth = 59;
    public int mapLayoutHeight = 59;

    private MapGridData[,]? interiorGrid;
    private MapGridData[,]? FightGrid;
    private MapGridData[,]? allianceGrid;
    private MapGridData[,]? mapLayoutGrid;

    /// <summary>Makes a grid, or empties it: 0 the home, 1 the fight, 2 the guild's, 3 the layout.</summary>
    public void GridInit(int kind)
    {
        switch (kind)
        {
            case 0:
                buildingPositionDic.Clear();
                Reset(ref interiorGrid, mapWidth, mapHeight);
                break;
            case 1:
                fightBuildingList.Clear();
                Reset(ref FightGrid, fightWidth, fightHeight);
                break;
            case 2:
                Reset(ref allianceGrid, allianceWidth, allianceHeight);
                break;
            case 3:
                mapLayoutPositionDic.Clear();
                Reset(ref mapLayoutGrid, mapLayoutWidth, mapLayoutHeight);
                break;
        }
    }

    public MapGridData[,] GetInteriorGrid() => interiorGrid ?? EmptyInteriorGrid();

    public MapGridData[,] EmptyInteriorGrid()
    {
        GridInit(0);
        return interiorGrid!;
    }

    public void SetInteriorGrid(MapGridData[,] grid) => interiorGrid = grid;

    public MapGridData[,] GetFightGrid() => FightGrid ?? GetResetFightGrid();

    public MapGridData[,] GetResetFightGrid()
    {
        GridInit(1);
        return FightGrid!;
    }

    public MapGridData[,] GetAllianceGrid() => allianceGrid ?? GetEmptyAllianceGrid();

    public MapGridData[,] GetEmptyAllianceGrid()
    {
        GridInit(2);
        return allianceGrid!;
    }

    public MapGridData[,] GetMapLayoutGrid() => mapLayoutGrid ?? GetEmptyMapLayoutGrid();

    public MapGridData[,] GetEmptyMapLayoutGrid()
    {
        GridInit(3);
        return mapLayoutGrid!;
    }

    /// <summary>How wide the usable square is at a level of the core.</summary>
    public int GetMapSize(int level) => mapSize[Math.Clamp(level, 0, mapSize.Length - 1)];

    /// <summary>Opens the cells of a square in the middle, and closes all others.</summary>
    public void SetGridSize(int size)
    {
        if (interiorGrid != null)
        {
            Open(interiorGrid, size);
        }
    }

    public void SetMapLayoutGridSize(int size) => Open(GetMapLayoutGrid(), size);

    /// <summary>Takes effect for a home grid that isn't there yet.</summary>
    public void SetMapLength(Vector2 size) => (mapWidth, mapHeight) = ((int)size.X, (int)size.Y);

    private static void Reset(ref MapGridData[,]? grid, int width, int height)
    {
        grid ??= new MapGridData[width + 1, height + 1];
        for (var x = 0; x <= width; x++)
        {
            for (var y = 0; y <= height; y++)
            {
                var cell = grid[x, y] ??= new MapGridData();
                cell.Clear();
                (cell.ID, cell.posX, cell.posY) = (0, (short)x, (short)y);
                cell.GridType = x > 0 && y > 0 && x < width && y < height ? MapGridData.Free : MapGridData.Unusable;
            }
        }
    }

    private static void Open(MapGridData[,] grid, int size)
    {
        var (first, end) = (_middle - (size / 2), _middle + (size / 2));
        foreach (var cell in grid)
        {
            if (cell.posX < first || cell.posX >= end || cell.posY < first || cell.posY >= end)
            {
                cell.GridType = MapGridData.Unusable;
            }
            else if (cell.GridType == MapGridData.Unusable)
            {
                cell.GridType = MapGridData.Free;
            }
        }
    }
}
