namespace Vantor.BattleEngine;

/// <summary>Finds the way to a target. To cross an enemy's building costs extra, because the unit has to destroy the building first.</summary>
internal sealed class WayFinder(Field field)
{
    // The cost of a step, and the extra cost of an enemy's building or of a gap between islands.
    private const int _straightCost = 10;
    private const int _diagonalCost = 14;
    private const int _enemyBuildingCost = 50;
    private const int _gapCost = 110;
    /// <summary>Number of lists in <see cref="_cellsByCost"/>. Has to be greater than the cost of any single step.</summary>
    private const int _bucketCount = 128;
    private const int _maxDistanceMaps = 48;
    /// <summary>Number of frames for which calculated costs are used, even if the target moves meanwhile.</summary>
    private const int _maxAge = 12;

    /// <summary>Number of straight steps. They come first in <see cref="_steps"/>, before the diagonal ones.</summary>
    private const int _straightSteps = 4;

    private static readonly (int X, int Y)[] _steps = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, 1), (-1, -1), (1, -1)];

    private readonly List<DistanceMap> _maps = [];
    /// <summary>The cells whose neighbours still have to be searched, by their cost modulo the number of lists.</summary>
    private readonly List<int>[] _cellsByCost = [.. Enumerable.Range(0, _bucketCount).Select(static _ => new List<int>())];

    /// <summary>Returns the cost of the way to a target from each cell.</summary>
    public DistanceMap GetDistanceMap(Unit target, bool isForDefenders, int frame)
    {
        var cell = field.Index(Measure.ToCell(target.X), Measure.ToCell(target.Y));
        DistanceMap? map = null;
        foreach (var cachedMap in _maps)
        {
            if (cachedMap.Target == target && cachedMap.IsForDefenders == isForDefenders)
            {
                map = cachedMap;
                break;
            }
        }
        map ??= Allocate(target, isForDefenders);
        if (map.Version != field.Version || (map.TargetCell != cell && frame - map.Frame >= _maxAge))
        {
            (map.Version, map.TargetCell, map.Frame) = (field.Version, cell, frame);
            ComputeCosts(map);
        }
        map.LastUse = frame;
        return map;
    }

    /// <summary>Returns the neighbouring cell that is nearest to the target, or the cell itself if no neighbour is nearer.</summary>
    public int NextCell(DistanceMap map, int cell)
    {
        var (x, y, best, lowestCost) = (cell % field.Width, cell / field.Width, cell, map.Costs[cell]);
        foreach (var (stepX, stepY) in _steps)
        {
            if (field.Index(x + stepX, y + stepY) is >= 0 and var next && map.Costs[next] < lowestCost)
            {
                (best, lowestCost) = (next, map.Costs[next]);
            }
        }
        return best;
    }

    /// <summary>Returns an empty map for a target. May reuse the least recently used map.</summary>
    private DistanceMap Allocate(Unit target, bool isForDefenders)
    {
        DistanceMap? map = null;
        if (_maps.Count < _maxDistanceMaps)
        {
            _maps.Add(map = new DistanceMap(field.Width * field.Height));
        }
        else
        {
            foreach (var cachedMap in _maps)
            {
                map = map == null || cachedMap.LastUse < map.LastUse ? cachedMap : map;
            }
        }
        (map!.Target, map.IsForDefenders, map.Version) = (target, isForDefenders, -1);
        return map;
    }

    /// <summary>Calculates the cost of the way from each cell, beginning at the target.</summary>
    private void ComputeCosts(DistanceMap map)
    {
        Array.Fill(map.Costs, DistanceMap.Unreachable);
        var remainingCells = 0;
        var target = map.Target!;
        var goal = target.IsBuilding ? target.BlockedCells : new CellArea(map.TargetCell % field.Width, map.TargetCell / field.Width, 1, 1);
        for (var y = goal.Y; y < goal.EndY; y++)
        {
            for (var x = goal.X; x < goal.EndX; x++)
            {
                if (field.Index(x, y) is >= 0 and var cell)
                {
                    map.Costs[cell] = 0;
                    _cellsByCost[0].Add(cell);
                    remainingCells++;
                }
            }
        }
        for (var cost = 0; remainingCells > 0; cost++)
        {
            var cells = _cellsByCost[cost % _bucketCount];
            for (var i = 0; i < cells.Count; i++)
            {
                if (map.Costs[cells[i]] == cost)
                {
                    remainingCells += Spread(map, cells[i], cost);
                }
            }
            remainingCells -= cells.Count;
            cells.Clear();
        }
    }

    /// <summary>Adds a cell's neighbours to the search. Returns how many were reached for the first time, or at a lower cost.</summary>
    private int Spread(DistanceMap map, int cell, int cost)
    {
        var (x, y, reached) = (cell % field.Width, cell / field.Width, 0);
        // The search begins at the target, so units walk from the neighbour to this cell.
        var cellCost = IsEnemyBuilding(cell, map) ? _enemyBuildingCost : 0;
        cellCost = field.OwnerOf(cell) == null ? _gapCost : cellCost;
        var bounds = field.Bounds;
        for (var i = 0; i < _steps.Length; i++)
        {
            var (nextX, nextY) = (x + _steps[i].X, y + _steps[i].Y);
            if (nextX < bounds.X || nextY < bounds.Y || nextX >= bounds.EndX || nextY >= bounds.EndY)
            {
                continue;
            }
            var next = field.Index(nextX, nextY);
            var totalCost = cost + cellCost + (i < _straightSteps ? _straightCost : _diagonalCost);
            if (next >= 0 && totalCost < map.Costs[next] && (i < _straightSteps || (IsFree(nextX, y, map) && IsFree(x, nextY, map))))
            {
                map.Costs[next] = totalCost;
                _cellsByCost[totalCost % _bucketCount].Add(next);
                reached++;
            }
        }
        return reached;
    }

    private bool IsFree(int x, int y, DistanceMap map) => field.Index(x, y) is >= 0 and var cell && field.OwnerOf(cell) != null && !IsEnemyBuilding(cell, map);

    private bool IsEnemyBuilding(int cell, DistanceMap map) => field.BuildingAt(cell) is { } building && building != map.Target && building.Player.IsDefender != map.IsForDefenders;
}
