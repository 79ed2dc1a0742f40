using System.Numerics;

namespace Vantor.Game.Map;

/// <content>
/// The rules for where buildings can stand. A building needs free cells, and at least two cells along one of
/// its sides must belong to other buildings. No building may be cut off from the core. Small buildings stand
/// on the edge of other buildings instead. A position is the first cell of a building, the one with the lowest
/// x and y. Sizes are in cells.
/// </content>
public sealed partial class BaseGrid
{
    /// <summary>How many cells next to one side of a building must belong to other buildings.</summary>
    private const int _requiredContacts = 2;

    /// <summary>Cells that a search has found, but whose neighbours it hasn't visited yet.</summary>
    private readonly Stack<MapGridData> _open = [];

    /// <summary>For each cell, the number of the last search that has visited it. So the array needn't be cleared for a new search.</summary>
    private int[,]? _visited;
    private int _searchNumber;

    /// <summary>Whether a building can stand at a position: on free cells, with enough cells of other buildings along one side.</summary>
    public bool CanPlace(Vector2 pos, Vector2 size)
    {
        if (!IsFree(pos, size))
        {
            return false;
        }
        foreach (var side in Footprint.At(pos, size).Sides)
        {
            if (Touches(side))
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Whether all cells that the building would cover are free.</summary>
    public bool IsFree(Vector2 pos, Vector2 size)
    {
        var footprint = Footprint.At(pos, size);
        if (!IsWithin(footprint.X, footprint.Y) || footprint.EndX > width || footprint.EndY > height)
        {
            return false;
        }
        for (var x = footprint.X; x < footprint.EndX; x++)
        {
            for (var y = footprint.Y; y < footprint.EndY; y++)
            {
                if (Cells[x, y].GridType != MapGridData.Free)
                {
                    return false;
                }
            }
        }
        return true;
    }

    /// <summary>
    /// Whether a small building can stand at a position on the edge of another building. Only checks the first row of the small building's cells.
    /// </summary>
    public bool CanPlaceOnBuilding(Vector2 pos, Vector2 size)
    {
        const int walkable = 0; // a value of blockType
        var footprint = Footprint.At(pos, size);
        for (var x = footprint.X; x < footprint.EndX && footprint.EndY > footprint.Y; x++)
        {
            if (!IsWithin(x, footprint.Y) || Cells[x, footprint.Y] is not { GridType: MapGridData.Covered, blockType: walkable } cell ||
                Array.Exists(HostOf(x, footprint.Y).childBuilding, child => child.posX == cell.posX && child.posY == cell.posY))
            {
                return false;
            }
        }
        return true;
    }

    /// <summary>Returns the cells along a side that belong to other buildings.</summary>
    public List<MapGridData> GetTouchingCells(GridSide side)
    {
        var cells = new List<MapGridData>();
        for (var i = 0; i < side.Length && BeginsInGrid(side); i++)
        {
            var cell = Cells[side.X + (i * side.StepX), side.Y + (i * side.StepY)];
            if (cell.GridType == MapGridData.Covered)
            {
                cells.Add(cell);
            }
        }
        return cells;
    }

    /// <summary>Whether all neighbours of a building stay connected to the core without it. False for a building without neighbours.</summary>
    public bool StaysConnectedWithout(Vector2 pos, Vector2 size)
    {
        var building = GridName.Of((int)pos.X, (int)pos.Y);
        var neighbours = new List<MapGridData>();
        foreach (var side in Footprint.At(pos, size).Sides)
        {
            foreach (var cell in GetTouchingCells(side))
            {
                if (!neighbours.Exists(known => known.buildingName == cell.buildingName))
                {
                    neighbours.Add(cell);
                }
            }
        }
        return neighbours.Count == 1 || (neighbours.Count > 1 && neighbours.TrueForAll(neighbour => ReachesCore(neighbour, building)));
    }

    /// <summary>Whether a building is connected to the core by buildings that touch each other.</summary>
    /// <param name="without">The first cell, as "x,y", of a building that doesn't count as a connection; null for none.</param>
    public bool ReachesCore(MapGridData from, string? without = null) => Search(from, static cell => cell.SeverID == CoreId, without);

    /// <summary>Returns the first cell of a building that isn't connected to the core; null if all are connected.</summary>
    public MapGridData? FindUnconnected()
    {
        Search(homeCenter ?? Cells[CoreFirstCell, CoreFirstCell], static _ => false); // visits all cells that are connected to the core
        foreach (var cell in Cells)
        {
            if (cell.GridType == MapGridData.Covered && _visited![cell.posX, cell.posY] != _searchNumber)
            {
                return cell;
            }
        }
        return null;
    }

    /// <summary>Whether buildings can stand on a cell. They can't on the outermost ones.</summary>
    private bool IsWithin(int x, int y) => x > 0 && y > 0 && x < width && y < height;

    /// <summary>Whether a side of a building begins within the grid.</summary>
    private bool BeginsInGrid(GridSide side) => side.X > 0 && side.Y > 0 && side.X <= width && side.Y <= height;

    /// <summary>Whether enough cells along a side belong to other buildings for the building to count as connected.</summary>
    private bool Touches(GridSide side)
    {
        var touching = 0;
        for (var i = 0; i < side.Length && BeginsInGrid(side); i++)
        {
            touching += Cells[side.X + (i * side.StepX), side.Y + (i * side.StepY)].GridType == MapGridData.Covered ? 1 : 0;
        }
        return touching >= _requiredContacts;
    }

    /// <summary>Visits all cells of buildings that are connected to the given cell. Returns true as soon as it reaches the goal.</summary>
    private bool Search(MapGridData from, Predicate<MapGridData> isGoal, string? without = null)
    {
        _visited ??= new int[width + 1, height + 1];
        _searchNumber++;
        _open.Clear();
        Visit(from.posX, from.posY, without);
        while (_open.TryPop(out var cell))
        {
            if (isGoal(cell))
            {
                return true;
            }
            Visit(cell.posX - 1, cell.posY, without);
            Visit(cell.posX, cell.posY - 1, without);
            Visit(cell.posX + 1, cell.posY, without);
            Visit(cell.posX, cell.posY + 1, without);
        }
        return false;
    }

    /// <summary>Adds a cell to the search if a building stands there and the search hasn't been there yet.</summary>
    private void Visit(int x, int y, string? without)
    {
        if (x >= 0 && y >= 0 && x <= width && y <= height && _visited![x, y] != _searchNumber &&
            Cells[x, y] is { GridType: MapGridData.Covered } cell && cell.buildingName != without)
        {
            _visited[x, y] = _searchNumber;
            _open.Push(cell);
        }
    }
}
