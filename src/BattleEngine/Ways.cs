namespace Vantor.BattleEngine;

/// <summary>
/// Finds the way to a target. To cross an enemy's building costs as much as a detour of some cells, because the unit has to destroy it first. A gap
/// costs more, so units rather walk around it or destroy a building. Many units have the same targets, so the results are cached and shared.
/// </summary>
internal sealed class Ways(Field field)
{
    private const int _straightCost = 10;
    private const int _diagonalCost = 14;
    private const int _wallCost = 50;
    private const int _gapCost = 110;
    /// <summary>Has to be greater than the cost of any single step.</summary>
    private const int _bucketCount = 128;
    private const int _maxWays = 48;
    /// <summary>Number of frames for which the costs are still used after the target has moved.</summary>
    private const int _maxAge = 12;

    private static readonly (int X, int Y)[] _steps = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, 1), (-1, -1), (1, -1)];

    private readonly List<Way> _ways = [];
    /// <summary>During a search, the cells whose neighbours aren't reached yet, by their cost modulo the number of lists.</summary>
    private readonly List<int>[] _open = [.. Enumerable.Range(0, _bucketCount).Select(static _ => new List<int>())];

    /// <summary>Returns the costs of the ways to a target. Calculates them again if the field has changed or the target has moved.</summary>
    public Way To(Unit target, bool isForDefenders, int frame)
    {
        var cell = field.Index(Measure.ToCell(target.X), Measure.ToCell(target.Y));
        Way? way = null;
        foreach (var known in _ways)
        {
            if (known.Target == target && known.IsForDefenders == isForDefenders)
            {
                way = known;
                break;
            }
        }
        way ??= Allocate(target, isForDefenders);
        if (way.Version != field.Version || (way.TargetCell != cell && frame - way.Frame >= _maxAge))
        {
            (way.Version, way.TargetCell, way.Frame) = (field.Version, cell, frame);
            ComputeCosts(way);
        }
        way.LastUse = frame;
        return way;
    }

    /// <summary>Returns the neighbouring cell that is nearest to the target, or the cell itself if no neighbour is nearer.</summary>
    public int Next(Way way, int cell)
    {
        var (x, y, best, least) = (cell % field.Width, cell / field.Width, cell, way.Costs[cell]);
        foreach (var (stepX, stepY) in _steps)
        {
            if (field.Index(x + stepX, y + stepY) is >= 0 and var next && way.Costs[next] < least)
            {
                (best, least) = (next, way.Costs[next]);
            }
        }
        return best;
    }

    /// <summary>Returns an empty map for a target: a new one or, if there are too many, the one that hasn't been used for longest.</summary>
    private Way Allocate(Unit target, bool isForDefenders)
    {
        Way? way = null;
        if (_ways.Count < _maxWays)
        {
            _ways.Add(way = new Way(field.Width * field.Height));
        }
        else
        {
            foreach (var known in _ways)
            {
                way = way == null || known.LastUse < way.LastUse ? known : way;
            }
        }
        (way!.Target, way.IsForDefenders, way.Version) = (target, isForDefenders, -1);
        return way;
    }

    private void ComputeCosts(Way way)
    {
        Array.Fill(way.Costs, Way.Unreachable);
        var waiting = 0;
        var target = way.Target!;
        var goal = target.IsBuilding ? target.Walls : new Footprint(way.TargetCell % field.Width, way.TargetCell / field.Width, 1, 1);
        for (var y = goal.Y; y < goal.EndY; y++)
        {
            for (var x = goal.X; x < goal.EndX; x++)
            {
                if (field.Index(x, y) is >= 0 and var cell)
                {
                    way.Costs[cell] = 0;
                    _open[0].Add(cell);
                    waiting++;
                }
            }
        }
        for (var cost = 0; waiting > 0; cost++)
        {
            var open = _open[cost % _bucketCount];
            for (var i = 0; i < open.Count; i++)
            {
                if (way.Costs[open[i]] == cost)
                {
                    waiting += Spread(way, open[i], cost);
                }
            }
            waiting -= open.Count;
            open.Clear();
        }
    }

    /// <summary>Adds a cell's neighbours to the search. Returns how many were reached for the first time, or at a lower cost.</summary>
    private int Spread(Way way, int cell, int cost)
    {
        var (x, y, reached) = (cell % field.Width, cell / field.Width, 0);
        // The step leads from the neighbour to this cell, so this cell's wall or gap makes up its cost.
        var price = IsWall(cell, way) ? _wallCost : 0;
        price = field.Land(cell) == null ? _gapCost : price;
        var bounds = field.Bounds;
        for (var i = 0; i < _steps.Length; i++)
        {
            var (nextX, nextY) = (x + _steps[i].X, y + _steps[i].Y);
            if (nextX < bounds.X || nextY < bounds.Y || nextX >= bounds.EndX || nextY >= bounds.EndY)
            {
                continue;
            }
            var next = field.Index(nextX, nextY);
            var sum = cost + price + (i < 4 ? _straightCost : _diagonalCost);
            if (next >= 0 && sum < way.Costs[next] && (i < 4 || (IsFree(nextX, y, way) && IsFree(x, nextY, way))))
            {
                way.Costs[next] = sum;
                _open[sum % _bucketCount].Add(next);
                reached++;
            }
        }
        return reached;
    }

    private bool IsFree(int x, int y, Way way) => field.Index(x, y) is >= 0 and var cell && field.Land(cell) != null && !IsWall(cell, way);

    private bool IsWall(int cell, Way way) => field.Wall(cell) is { } wall && wall != way.Target && wall.Player.IsDefender != way.IsForDefenders;
}
