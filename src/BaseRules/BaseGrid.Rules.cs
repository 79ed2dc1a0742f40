using System.Numerics;

namespace Vantor.Game.Map;

/// <content>
/// Where a building may stand: on free cells, with two cells of one of its sides at other buildings; and never so that
/// something loses its way to the core. Small buildings stand on the edge of others. Positions are first cells, sizes are in cells.
/// </content>
public sealed partial class BaseGrid
{
    /// <summary>Cells that a building shares with others along one of its sides, next to each other or not.</summary>
    private const int _contact = 2;

    private readonly Stack<MapGridData> _open = [];

    /// <summary>Marks the cells that a search has reached with the search's number, so that nothing needs clearing.</summary>
    private int[,]? _reached;
    private int _search;

    public bool MayStand(Vector2 pos, Vector2 size)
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

    /// <summary>Only whether the cells are free.</summary>
    public bool IsFree(Vector2 pos, Vector2 size)
    {
        var place = Footprint.At(pos, size);
        if (!IsWithin(place.X, place.Y) || place.EndX > width || place.EndY > height)
        {
            return false;
        }
        for (var x = place.X; x < place.EndX; x++)
        {
            for (var y = place.Y; y < place.EndY; y++)
            {
                if (Cells[x, y].GridType != MapGridData.Free)
                {
                    return false;
                }
            }
        }
        return true;
    }

    /// <summary>Whether a small building may stand there: on one row of cells at another's edge, of which none has a small building yet.</summary>
    public bool MayStandOnOther(Vector2 pos, Vector2 size)
    {
        var place = Footprint.At(pos, size);
        for (var x = place.X; x < place.EndX && place.EndY > place.Y; x++)
        {
            if (!IsWithin(x, place.Y) || Cells[x, place.Y] is not { GridType: MapGridData.Covered, blockType: 0 } cell ||
                Array.Exists(HostOf(x, place.Y).childBuilding, child => child.posX == cell.posX && child.posY == cell.posY))
            {
                return false;
            }
        }
        return true;
    }

    /// <summary>The cells of other buildings along a side.</summary>
    public List<MapGridData> Touching(GridSide side)
    {
        var cells = new List<MapGridData>();
        for (var i = 0; i < side.Length && IsInside(side); i++)
        {
            var cell = Cells[side.X + (i * side.StepX), side.Y + (i * side.StepY)];
            if (cell.GridType == MapGridData.Covered)
            {
                cells.Add(cell);
            }
        }
        return cells;
    }

    /// <summary>Whether the neighbours of a building reach the core without it. One neighbour alone can't lose anything.</summary>
    public bool KeepsTogetherWithout(Vector2 pos, Vector2 size)
    {
        var building = GridName.Of((int)pos.X, (int)pos.Y);
        var neighbours = new List<MapGridData>();
        foreach (var side in Footprint.At(pos, size).Sides)
        {
            foreach (var cell in Touching(side))
            {
                if (!neighbours.Exists(known => known.buildingName == cell.buildingName))
                {
                    neighbours.Add(cell);
                }
            }
        }
        return neighbours.Count == 1 || (neighbours.Count > 1 && neighbours.TrueForAll(neighbour => ReachesCore(neighbour, building)));
    }

    /// <summary>Whether one can walk from a building to the core over buildings that touch.</summary>
    /// <param name="without">The name of a building over which one can't.</param>
    public bool ReachesCore(MapGridData from, string? without = null) => Search(from, static cell => cell.SeverID == CoreId, without);

    /// <summary>The first building that isn't joined to the core, or null.</summary>
    public MapGridData? FindCutOff()
    {
        Search(homeCenter ?? Cells[CenterCell, CenterCell], static _ => false);
        foreach (var cell in Cells)
        {
            if (cell.GridType == MapGridData.Covered && _reached![cell.posX, cell.posY] != _search)
            {
                return cell;
            }
        }
        return null;
    }

    private bool IsWithin(int x, int y) => x > 0 && y > 0 && x < width && y < height;

    private bool IsInside(GridSide side) => side.X > 0 && side.Y > 0 && side.X <= width && side.Y <= height;

    private bool Touches(GridSide side)
    {
        var touching = 0;
        for (var i = 0; i < side.Length && IsInside(side); i++)
        {
            touching += Cells[side.X + (i * side.StepX), side.Y + (i * side.StepY)].GridType == MapGridData.Covered ? 1 : 0;
        }
        return touching >= _contact;
    }

    /// <summary>Walks from a cell over all covered cells that touch. True once one of them is the goal.</summary>
    private bool Search(MapGridData from, Predicate<MapGridData> isGoal, string? without = null)
    {
        _reached ??= new int[width + 1, height + 1];
        _search++;
        _open.Clear();
        Reach(from.posX, from.posY, without);
        while (_open.TryPop(out var cell))
        {
            if (isGoal(cell))
            {
                return true;
            }
            Reach(cell.posX - 1, cell.posY, without);
            Reach(cell.posX, cell.posY - 1, without);
            Reach(cell.posX + 1, cell.posY, without);
            Reach(cell.posX, cell.posY + 1, without);
        }
        return false;
    }

    private void Reach(int x, int y, string? without)
    {
        if (x >= 0 && y >= 0 && x <= width && y <= height && _reached![x, y] != _search &&
            Cells[x, y] is { GridType: MapGridData.Covered } cell && cell.buildingName != without)
        {
            _reached[x, y] = _search;
            _open.Push(cell);
        }
    }
}
