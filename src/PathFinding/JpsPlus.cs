namespace Vantor.PathFinding;

/// <summary>
/// Finds short paths around the obstacles of a map of square cells, by a jump point search whose result is then straightened. An instance reuses its
/// buffers, so it can run only one search at a time.
/// </summary>
public sealed partial class JpsPlus
{
    private const int _straightCost = 1000;
    private const int _diagonalCost = 1414;
    /// <summary>The arrival direction of the start cell, from which the search goes in all directions.</summary>
    private const int _allDirections = -1;

    /// <summary>The cells that the search still has to visit, by the estimated cost of a whole path through them.</summary>
    private readonly PriorityQueue<int, int> _open = new();
    /// <summary>The points where the path may turn, from the end back to the start. Includes both.</summary>
    private readonly List<JPSWorldPoint> _turningPoints = [];
    private Obstacles? _obstacles;
    private int _cellSize;
    /// <summary>For each cell, the cost of the best path to it so far.</summary>
    private int[] _cost = [];
    /// <summary>For each cell, the cell from which the best path leads straight to it.</summary>
    private int[] _previousCell = [];
    /// <summary>For each cell, the direction in which the best path to it arrives.</summary>
    private sbyte[] _arrivalDirection = [];
    private STMarchInfo[] _path = new STMarchInfo[16];

    public enum Result
    {
        Success = 0,
        /// <summary>There is no map, or its files are damaged.</summary>
        NotReady = 1,
        /// <summary>The start or the target is outside the map, or the target is an obstacle.</summary>
        InvalidPosition = 2,
        NoPath = 3,
    }

    /// <summary>Whether a map is loaded.</summary>
    public bool IsReady => _obstacles != null;

    /// <summary>Loads a map from its two files, see <see cref="Obstacles"/>.</summary>
    /// <param name="cellSize">Side length of a cell, in the units of positions.</param>
    public Result InitForStreamData(ReadOnlySpan<byte> cells, ReadOnlySpan<byte> distances, int cellSize)
    {
        _obstacles = Obstacles.Read(cells, distances);
        _cellSize = cellSize;
        var count = _obstacles == null ? 0 : _obstacles.Width * _obstacles.Height;
        _cost = new int[count];
        _previousCell = new int[count];
        _arrivalDirection = new sbyte[count];
        return IsReady ? Result.Success : Result.NotReady;
    }

    /// <summary>Creates a search on the same map with more obstacles. A map must be loaded.</summary>
    /// <param name="isBlocked">Whether a cell is one of these obstacles.</param>
    public JpsPlus WithObstacles(Func<int, int, bool> isBlocked)
    {
        var obstacles = Obstacles.Build(_obstacles!.Width, _obstacles.Height, (x, y) => _obstacles.IsBlocked(x, y) || isBlocked(x, y));
        return new JpsPlus { _obstacles = obstacles, _cellSize = _cellSize, _cost = new int[_cost.Length], _previousCell = new int[_cost.Length], _arrivalDirection = new sbyte[_cost.Length] };
    }

    /// <summary>Whether a position is on the map and not on an obstacle.</summary>
    public bool IsFree(JPSWorldPoint position) => _obstacles != null && IsInside(position) && !_obstacles.IsBlocked(position.x / _cellSize, position.y / _cellSize);

    /// <summary>Finds a path between two positions.</summary>
    /// <param name="path">The corners of the path, valid until the next search. A path from an obstacle first leads to a free cell nearby.</param>
    public Result Request_Path2(JPSWorldPoint start, JPSWorldPoint end, out ReadOnlySpan<STMarchInfo> path)
    {
        path = [];
        if (_obstacles == null)
        {
            return Result.NotReady;
        }
        if (!IsInside(start) || !IsFree(end))
        {
            return Result.InvalidPosition;
        }
        _turningPoints.Clear();
        _turningPoints.Add(end);
        if (!HasFreeLine(_obstacles, start, end) && !Search(_obstacles, CellOf(start), CellOf(end)))
        {
            return Result.NoPath;
        }
        _turningPoints.Add(start);
        path = Straighten(_obstacles);
        return Result.Success;
    }

    private bool IsInside(JPSWorldPoint position) =>
        position.x >= 0 && position.y >= 0 && position.x / _cellSize < _obstacles!.Width && position.y / _cellSize < _obstacles.Height;

    private int CellOf(JPSWorldPoint position) => (position.y / _cellSize * _obstacles!.Width) + (position.x / _cellSize);

    private JPSWorldPoint MiddleOf(int cell) =>
        new((cell % _obstacles!.Width * _cellSize) + (_cellSize / 2), (cell / _obstacles.Width * _cellSize) + (_cellSize / 2));

    /// <summary>
    /// Searches a path between two cells, and adds its turning points from the end back to the start. Returns false if there is no path.
    /// </summary>
    private bool Search(Obstacles obstacles, int start, int end)
    {
        start = FindFreeCell(obstacles, start);
        var (endX, endY) = (end % obstacles.Width, end / obstacles.Width);
        Array.Fill(_cost, int.MaxValue);
        _open.Clear();
        (_cost[start], _previousCell[start], _arrivalDirection[start]) = (0, start, _allDirections);
        _open.Enqueue(start, Estimate(start));
        while (_open.TryDequeue(out var cell, out var estimate))
        {
            if (cell == end)
            {
                AddTurningPoints(start, end);
                return true;
            }
            if (estimate > _cost[cell] + Estimate(cell))
            {
                // A shorter path to this cell has already been followed.
                continue;
            }
            var (columnsToEnd, rowsToEnd) = (endX - (cell % obstacles.Width), endY - (cell / obstacles.Width));
            var arrival = _arrivalDirection[cell];
            var (first, count) = (0, Direction.Count);
            if (arrival != _allDirections)
            {
                // A shortest path turns by at most 45 degrees after a diagonal step, and by at most 90 degrees after a straight one. Directions are numbered
                // around the circle, in steps of 45 degrees.
                (first, count) = Direction.IsDiagonal(arrival) ? (arrival - 1, 3) : (arrival - 2, 5);
            }
            for (var i = 0; i < count; i++)
            {
                var direction = (first + i) & 7;
                var stepsToEnd = GetStepsToEnd(columnsToEnd, rowsToEnd, direction);
                // Negative if there is no turn before the next obstacle: -3 means that there are three free cells before the obstacle.
                var stepsToTurn = obstacles.GetDistance(cell, direction);
                var steps = stepsToEnd > 0 && stepsToEnd <= Math.Abs(stepsToTurn) ? stepsToEnd : stepsToTurn;
                if (steps <= 0)
                {
                    continue; // this direction only leads to an obstacle
                }
                var next = cell + (steps * ((Direction.Y(direction) * obstacles.Width) + Direction.X(direction)));
                var cost = _cost[cell] + (steps * (Direction.IsDiagonal(direction) ? _diagonalCost : _straightCost));
                if (cost < _cost[next])
                {
                    _cost[next] = cost;
                    _previousCell[next] = cell;
                    _arrivalDirection[next] = (sbyte)direction;
                    _open.Enqueue(next, cost + Estimate(next));
                }
            }
        }
        return false;

        int Estimate(int cell)
        {
            var (x, y) = (Math.Abs(endX - (cell % obstacles.Width)), Math.Abs(endY - (cell / obstacles.Width)));
            return (_straightCost * Math.Max(x, y)) + ((_diagonalCost - _straightCost) * Math.Min(x, y));
        }
    }

    /// <summary>
    /// Returns the number of steps to the end of the path. On a diagonal, returns the steps until the row or the column of the end is reached.
    /// Returns 0 if the end isn't in this direction.
    /// </summary>
    private static int GetStepsToEnd(int columnsToEnd, int rowsToEnd, int direction)
    {
        var (x, y) = (columnsToEnd * Direction.X(direction), rowsToEnd * Direction.Y(direction));
        if (Direction.IsDiagonal(direction))
        {
            return x > 0 && y > 0 ? Math.Min(x, y) : 0;
        }
        if (Direction.Y(direction) == 0)
        {
            return rowsToEnd == 0 && x > 0 ? x : 0;
        }
        return columnsToEnd == 0 && y > 0 ? y : 0;
    }

    /// <summary>Returns the cell itself if it is free, otherwise a free cell nearby.</summary>
    private static int FindFreeCell(Obstacles obstacles, int cell)
    {
        var (x, y) = (cell % obstacles.Width, cell / obstacles.Width);
        var (best, nearest) = (cell, int.MaxValue);
        for (var ring = 0; nearest == int.MaxValue && ring < Math.Max(obstacles.Width, obstacles.Height); ring++)
        {
            for (var offsetY = -ring; offsetY <= ring; offsetY++)
            {
                for (var offsetX = -ring; offsetX <= ring; offsetX += Math.Abs(offsetY) == ring ? 1 : 2 * ring)
                {
                    var distance = (offsetX * offsetX) + (offsetY * offsetY);
                    if (distance < nearest && !obstacles.IsBlocked(x + offsetX, y + offsetY))
                    {
                        best = cell + (offsetY * obstacles.Width) + offsetX;
                        nearest = distance;
                    }
                }
            }
        }
        return best;
    }

    private void AddTurningPoints(int start, int end)
    {
        for (var cell = end; cell != start; cell = _previousCell[cell])
        {
            _turningPoints.Add(MiddleOf(cell));
        }
        _turningPoints.Add(MiddleOf(start));
    }

    /// <summary>Straightens the path: leaves out every point that isn't needed to get around an obstacle.</summary>
    private ReadOnlySpan<STMarchInfo> Straighten(Obstacles obstacles)
    {
        if (_path.Length < _turningPoints.Count)
        {
            _path = new STMarchInfo[_turningPoints.Count * 2];
        }
        var corner = _turningPoints[^1];
        _path[0] = new STMarchInfo(corner, 0);
        var count = 1;
        var length = 0.0;
        for (var i = _turningPoints.Count - 2; i >= 0; i--)
        {
            if (i == 0 || !HasFreeLine(obstacles, corner, _turningPoints[i - 1]))
            {
                length += Math.Sqrt(Math.Pow(_turningPoints[i].x - corner.x, 2) + Math.Pow(_turningPoints[i].y - corner.y, 2));
                corner = _turningPoints[i];
                _path[count++] = new STMarchInfo(corner, (int)Math.Round(length * 1000)); // the length so far, in thousandths of a unit
            }
        }
        return _path.AsSpan(0, count);
    }

    /// <summary>Whether the straight line between two positions touches no obstacle, not even a corner of one.</summary>
    private bool HasFreeLine(Obstacles obstacles, JPSWorldPoint from, JPSWorldPoint to)
    {
        var (x, y, endX, endY) = (from.x / _cellSize, from.y / _cellSize, to.x / _cellSize, to.y / _cellSize);
        var (stepX, stepY) = (Math.Sign(to.x - from.x), Math.Sign(to.y - from.y));
        var (width, height) = (Math.Abs((long)to.x - from.x), Math.Abs((long)to.y - from.y));
        // Follows the line from cell to cell. The distances to the next column and the next row are scaled, so that they are whole numbers.
        var toNextColumn = height * ToBorder(from.x, x, stepX);
        var toNextRow = width * ToBorder(from.y, y, stepY);
        while (!obstacles.IsBlocked(x, y))
        {
            if (x == endX && y == endY)
            {
                return true;
            }
            var (crossesX, crossesY) = (toNextColumn <= toNextRow, toNextRow <= toNextColumn);
            // A line that crosses both borders at once goes through a corner of the cell.
            if (crossesX && crossesY && (obstacles.IsBlocked(x + stepX, y) || obstacles.IsBlocked(x, y + stepY)))
            {
                return false;
            }
            if (crossesX)
            {
                x += stepX;
                toNextColumn += height * 2 * _cellSize;
            }
            if (crossesY)
            {
                y += stepY;
                toNextRow += width * 2 * _cellSize;
            }
        }
        return false;
    }

    /// <summary>
    /// Returns the distance from a position to the border of its cell in the direction of the step, on one axis. The distance is in half
    /// units, because a position stands for the middle of its unit: position 3 lies at 3.5.
    /// </summary>
    private int ToBorder(int position, int cell, int step)
    {
        var intoCell = (2 * (position - (cell * _cellSize))) + 1;
        return step > 0 ? (2 * _cellSize) - intoCell : intoCell;
    }
}
