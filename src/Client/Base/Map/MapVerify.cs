namespace Vantor.Game.Map;

/// <summary>
/// Where a building may stand: on free cells, with two cells of one of its sides at other buildings; and never so that
/// something loses its way to the core. Positions are first cells, sizes are in cells.
/// </summary>
public sealed class MapVerify : Sys_Singleton<MapVerify>
{
    private readonly int mapWidth = MapData.GetInstance().mapWidth;
    private readonly int mapHeight = MapData.GetInstance().mapHeight;
    private readonly Stack<MapGridData> _open = [];

    /// <summary>Marks the cells that a search has reached with the search's number, so that nothing needs clearing.</summary>
    private readonly int[,] _reached;
    private int _search;

    private MapGridData? errorGrid;

    public MapVerify() => _reached = new int[mapWidth + 1, mapHeight + 1];

    /// <param name="lianBool">The rest of the base keeps together without the building. If not, it may stand nowhere.</param>
    public bool IsCreatebuilding(Vector2 pos, Vector2 buildingSize, bool lianBool) =>
        lianBool && IsAllowed(MapData.GetInstance().GetInteriorGrid(), pos, buildingSize);

    public bool IsCreatebuildingGuild(Vector2 pos, Vector2 buildingSize, bool lianBool) =>
        lianBool && IsAllowed(MapData.GetInstance().GetAllianceGrid(), pos, buildingSize);

    public bool IsCreatebuildingLayout(Vector2 pos, Vector2 buildingSize, bool lianBool) =>
        lianBool && IsAllowed(MapData.GetInstance().GetMapLayoutGrid(), pos, buildingSize);

    /// <summary>Only whether the cells are free.</summary>
    public bool IsCreatebuildingLayoutNo(Vector2 pos, Vector2 buildingSize, bool lianBool) =>
        lianBool && IsFree(MapData.GetInstance().GetMapLayoutGrid(), Footprint.At(pos, buildingSize));

    /// <summary><see cref="IsCreatebuilding"/>, which also notes the touching cells of each side for <see cref="MapData.showLianDic"/>.</summary>
    public bool IsGetsCreatebuilding(Vector2 pos, Vector2 buildingSize, bool lianBool)
    {
        var data = MapData.GetInstance();
        var place = Footprint.At(pos, buildingSize);
        if (!lianBool || !IsFree(data.GetInteriorGrid(), place))
        {
            return false;
        }
        var isAllowed = false;
        foreach (var side in place.Sides)
        {
            var touching = TouchingCells(data.GetInteriorGrid(), side).Select(static cell => GridName.Of(cell.posX, cell.posY)).ToList();
            isAllowed |= touching.Count >= 2;
            data.Addlian(side.Name, touching);
        }
        return isAllowed;
    }

    /// <summary>Whether a small building may stand there, on another one's edge.</summary>
    public bool IsCreatebuildingType5(Vector2 pos, Vector2 buildingSize, bool lianBool) =>
        IsAllowedOnOther(MapData.GetInstance().GetInteriorGrid(), pos, buildingSize);

    public bool IsCreatebuildingLayoutType5(Vector2 pos, Vector2 buildingSize, bool lianBool) =>
        lianBool && IsAllowedOnOther(MapData.GetInstance().GetMapLayoutGrid(), pos, buildingSize);

    /// <summary>
    /// Whether the neighbours of a building that was just taken off its cells still reach the core. One neighbour can't
    /// have lost anything.
    /// </summary>
    /// <param name="datanum">2 for the guild's territory.</param>
    public bool IsBuildingConnection(Vector2 pos, Vector2 buildingSize, int buildingId, int datanum)
    {
        var grid = GridOf(datanum);
        var neighbours = new List<MapGridData>();
        foreach (var side in Footprint.At(pos, buildingSize).Sides)
        {
            foreach (var cell in TouchingCells(grid, side))
            {
                if (!neighbours.Exists(known => known.buildingName == cell.buildingName))
                {
                    neighbours.Add(cell);
                }
            }
        }
        return neighbours.Count == 1 || (neighbours.Count > 1 && neighbours.TrueForAll(neighbour => IsConnection(neighbour, grid, datanum)));
    }

    /// <summary>Whether one can walk from a building to the core over buildings that touch.</summary>
    public bool IsConnection(MapGridData mData, MapGridData[,] glLs, int datanum)
    {
        var buildings = SchemeMgr.singleton.GetBuildingInfoMgr();
        return Search(glLs, mData, cell => cell.SeverID != -1 && buildings.IsCenterBuilding(cell.buildingID));
    }

    /// <summary>Whether everything in the layout is joined to the core. If not, <see cref="GetErrorGrid"/> tells what isn't.</summary>
    public bool IsMapLayoutBuildingConnection()
    {
        var grid = MapData.GetInstance().GetMapLayoutGrid();
        Search(grid, grid[MapData.CenterCell, MapData.CenterCell], static _ => false);
        foreach (var cell in grid)
        {
            if (cell.SeverID > 0 && _reached[cell.posX, cell.posY] != _search)
            {
                errorGrid = cell;
                return false;
            }
        }
        return true;
    }

    /// <summary>The first cell of what the last failed check of a layout found cut off.</summary>
    public MapGridData? GetErrorGrid() => errorGrid;

    /// <summary>
    /// The place for a new building that is nearest to the middle (in a layout: to where the camera looks), and moves the
    /// camera there when that isn't the first choice. When there is no place, the answer is one where it may not stand.
    /// </summary>
    /// <param name="type">0 the base, 1 the guild's territory, 2 a layout; 3 and 4 base and layout for small buildings.</param>
    public Vector2 CameraCenter(Vector2 buildingSize, Camera mainCamera, Vector2 gridSize, int type)
    {
        const int seconds = 1;
        var sight = mainCamera.ScreenToRay(new Vector2((int)Screen.Size.X / 2, (int)Screen.Size.Y / 2));
        var isSeen = sight.Meets(new Plane(Vector3.UnitY, 0), out var distance);
        var seen = sight.At(distance);
        var start = isSeen && type == 2 ? StartAt(seen, gridSize) : (X: 29, Y: 29);
        var first = new Vector2(start.X, start.Y);
        if (type is < 0 or > 4 || !isSeen || MayStand(first, buildingSize, type) || FindPlace(start, buildingSize, type) is not { } found)
        {
            return first;
        }
        var way = new Vector3(found.X * gridSize.X, 0, found.Y * gridSize.Y) - (seen with { Y = 0 });
        mainCamera.Transform.TweenPosition(mainCamera.Transform.Position + way, seconds);
        return found;
    }

    /// <summary>A cell with a building near a point, or (0, 0).</summary>
    public Vector2 GetFlagPos(Vector2 centerPos)
    {
        var grid = MapData.GetInstance().GetInteriorGrid();
        for (var reach = 1; reach < 30; reach++)
        {
            for (var x = (int)MathF.Round(centerPos.X + reach) - 1; x >= (int)MathF.Round(centerPos.X - reach); x--)
            {
                for (var y = (int)MathF.Round(centerPos.Y + reach) - 1; y >= (int)MathF.Round(centerPos.Y - reach); y--)
                {
                    if (x >= 0 && y >= 0 && x <= mapWidth && y <= mapHeight && grid[x, y].GridType == MapGridData.Covered)
                    {
                        return new Vector2(x, y);
                    }
                }
            }
        }
        return Vector2.Zero;
    }

    private static MapGridData[,] GridOf(int datanum) =>
        datanum == 2 ? MapData.GetInstance().GetAllianceGrid() : MapData.GetInstance().GetInteriorGrid();

    private bool IsAllowed(MapGridData[,] grid, Vector2 pos, Vector2 size)
    {
        var place = Footprint.At(pos, size);
        if (!IsFree(grid, place))
        {
            return false;
        }
        foreach (var side in place.Sides)
        {
            if (Touches(grid, side))
            {
                return true;
            }
        }
        return false;
    }

    private bool IsFree(MapGridData[,] grid, Footprint place)
    {
        if (place.X < 1 || place.Y < 1 || place.EndX > mapWidth || place.EndY > mapHeight)
        {
            return false;
        }
        for (var x = place.X; x < place.EndX; x++)
        {
            for (var y = place.Y; y < place.EndY; y++)
            {
                if (grid[x, y].GridType != MapGridData.Free)
                {
                    return false;
                }
            }
        }
        return true;
    }

    /// <summary>Two cells of buildings are enough, side by side or not.</summary>
    private bool Touches(MapGridData[,] grid, GridSide side)
    {
        var touching = 0;
        for (var i = 0; i < side.Length && IsInside(side); i++)
        {
            touching += grid[side.X + (i * side.StepX), side.Y + (i * side.StepY)].GridType == MapGridData.Covered ? 1 : 0;
        }
        return touching >= 2;
    }

    private List<MapGridData> TouchingCells(MapGridData[,] grid, GridSide side)
    {
        var cells = new List<MapGridData>();
        for (var i = 0; i < side.Length && IsInside(side); i++)
        {
            var cell = grid[side.X + (i * side.StepX), side.Y + (i * side.StepY)];
            if (cell.GridType == MapGridData.Covered)
            {
                cells.Add(cell);
            }
        }
        return cells;
    }

    private bool IsInside(GridSide side) => side.X > 0 && side.Y > 0 && side.X <= mapWidth && side.Y <= mapHeight;

    /// <summary>A small building takes one row of the cells at another's edge, of which none has a small building yet.</summary>
    private bool IsAllowedOnOther(MapGridData[,] grid, Vector2 pos, Vector2 size)
    {
        var place = Footprint.At(pos, size);
        for (var x = place.X; x < place.EndX && place.EndY > place.Y; x++)
        {
            if (x < 1 || place.Y < 1 || x >= mapWidth || place.Y >= mapHeight ||
                grid[x, place.Y] is not { GridType: MapGridData.Covered, blockType: 0 } cell ||
                !GridName.TryRead(cell.buildingName, out var hostX, out var hostY) ||
                Array.Exists(grid[hostX, hostY].childBuilding, child => child.posX == cell.posX && child.posY == cell.posY))
            {
                return false;
            }
        }
        return true;
    }

    /// <summary>Walks from a cell over all covered cells that touch. True once one of them is the goal.</summary>
    private bool Search(MapGridData[,] grid, MapGridData from, Predicate<MapGridData> isGoal)
    {
        _search++;
        _open.Clear();
        Reach(from);
        while (_open.TryPop(out var cell))
        {
            if (isGoal(cell))
            {
                return true;
            }
            var (x, y) = (cell.posX, cell.posY);
            if (x > 0)
            {
                Reach(grid[x - 1, y]);
            }
            if (y > 0)
            {
                Reach(grid[x, y - 1]);
            }
            if (x < mapWidth)
            {
                Reach(grid[x + 1, y]);
            }
            if (y < mapHeight)
            {
                Reach(grid[x, y + 1]);
            }
        }
        return false;
    }

    private void Reach(MapGridData cell)
    {
        if (cell.GridType == MapGridData.Covered && _reached[cell.posX, cell.posY] != _search)
        {
            _reached[cell.posX, cell.posY] = _search;
            _open.Push(cell);
        }
    }

    /// <summary>The first cells of buildings are odd.</summary>
    private (int X, int Y) StartAt(Vector3 point, Vector2 gridSize)
    {
        var x = (int)MathF.Floor((point.X - (gridSize.X / 2)) / gridSize.X);
        var y = (int)MathF.Floor((point.Z - (gridSize.Y / 2)) / gridSize.Y);
        return (x > 0 && x < mapWidth ? x | 1 : 29, y > 0 && y < mapHeight ? y | 1 : 29);
    }

    /// <summary>Looks around the start in squares that grow by a cell on each side.</summary>
    private Vector2? FindPlace((int X, int Y) start, Vector2 size, int type)
    {
        for (var reach = 1; reach < mapWidth; reach++)
        {
            for (var x = Math.Max(start.X - reach, 1) | 1; x < start.X + reach && x < mapWidth; x += 2)
            {
                for (var y = Math.Max(start.Y - reach, 1) | 1; y < start.Y + reach && y < mapHeight; y += 2)
                {
                    var isNew = reach == 1 || x < start.X - reach + 1 || y < start.Y - reach + 1 || x >= start.X + reach - 1 || y >= start.Y + reach - 1;
                    if (isNew && MayStand(new Vector2(x, y), size, type))
                    {
                        return new Vector2(x, y);
                    }
                }
            }
        }
        return null;
    }

    private bool MayStand(Vector2 pos, Vector2 size, int type) => type switch
    {
        0 => IsCreatebuilding(pos, size, true),
        1 => IsCreatebuildingGuild(pos, size, true),
        2 => IsCreatebuildingLayout(pos, size, true),
        3 => IsCreatebuildingType5(pos, size, true),
        _ => IsCreatebuildingLayoutType5(pos, size, true),
    };
}
