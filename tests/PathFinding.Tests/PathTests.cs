namespace Vantor.PathFinding.Tests;

public sealed class PathTests
{
    /// <summary>Side length of a cell, in the units of positions.</summary>
    private const int _cell = 99;

    /// <summary>
    /// In the rows, # is an obstacle of the map, o one that was added later, a and b are the ends of the path, and digits mark the cells where it must turn.
    /// </summary>
    [Theory]
    [InlineData("a    #", "      ", "#    b")]
    [InlineData("a  #  ", "   #b ", "  1 2 ")]
    [InlineData("  o   ", " ao b ", "  #   ", " 1 2  ")]
    [InlineData("a#    ", " #3 4#", "1 2#5b", "  #   ", "      ")]
    public void A_path_turns_only_where_it_must(params string[] rows)
    {
        var search = LoadMap(rows[0].Length, rows.Length, (x, y) => rows[y][x] == '#').WithObstacles((x, y) => rows[y][x] == 'o');
        Assert.Equal((rows[0].Length, rows.Length), (search.GetMapWidth(), search.GetMapHeight()));
        Assert.Equal(JpsPlus.Result.Success, search.Request_Path2(Find('a'), Find('b'), out var path));

        var turns = string.Concat(path.ToArray().Select(step => rows[step.stWorldPoint.y / _cell][step.stWorldPoint.x / _cell]));
        Assert.Equal("a" + string.Concat(rows.SelectMany(row => row).Where(char.IsDigit).Order()) + "b", turns);

        JPSWorldPoint Find(char sign)
        {
            var y = Array.FindIndex(rows, row => row.Contains(sign));
            return Middle(rows[y].IndexOf(sign), y);
        }
    }

    [Fact]
    public void Short_free_path_is_found_if_one_exists()
    {
        const int side = 24;
        for (var seed = 0; seed < 400; seed++)
        {
            var random = new Random(seed);
            var density = seed % 5 * 0.12;
            var blocked = new bool[side, side];
            for (var i = 0; i < side * side; i++)
            {
                blocked[i % side, i / side] = random.NextDouble() < density;
            }
            var (start, end) = (PickPosition(), PickPosition());
            (blocked[start.x / _cell, start.y / _cell], blocked[end.x / _cell, end.y / _cell]) = (false, false);
            var search = LoadMap(side, side, (x, y) => blocked[x, y]);

            var result = search.Request_Path2(start, end, out var path);

            var shortest = FindShortestLength(blocked, start, end);
            Assert.Equal((seed, double.IsFinite(shortest)), (seed, result == JpsPlus.Result.Success));
            if (result == JpsPlus.Result.Success)
            {
                Assert.Equal((start, end), (path[0].stWorldPoint, path[^1].stWorldPoint));
                // The ends needn't be in the middle of their cells, which can make the path about a cell longer. "lenth" is in thousandths of a unit.
                Assert.InRange(path[^1].lenth / 1000.0 / _cell, 0, shortest + 1.5);
                AssertFree(search, path);
            }

            JPSWorldPoint PickPosition() => new(random.Next(side * _cell), random.Next(side * _cell));
        }
    }

    [Fact]
    public void Path_can_leave_an_obstacle_but_not_enter_one()
    {
        var search = LoadMap(9, 3, (x, y) => x is > 0 and < 7);

        Assert.Equal(JpsPlus.Result.Success, search.Request_Path2(Middle(5, 1), Middle(8, 0), out var path));
        Assert.Equal([Middle(5, 1), Middle(7, 1), Middle(8, 0)], path.ToArray().Select(step => step.stWorldPoint));
        Assert.Equal(JpsPlus.Result.NoPath, search.Request_Path2(Middle(0, 1), Middle(8, 0), out _));
        Assert.Equal(JpsPlus.Result.InvalidPosition, search.Request_Path2(Middle(8, 0), Middle(5, 1), out _));
        Assert.Equal(JpsPlus.Result.InvalidPosition, search.Request_Path2(Middle(8, 0), Middle(9, 0), out _));
        Assert.Equal(JpsPlus.Result.InvalidPosition, search.Request_Path2(new JPSWorldPoint(-1, 0), Middle(8, 0), out _));
    }

    [Fact]
    public void Damaged_map_files_are_refused()
    {
        var (cells, distances) = Obstacles.Build(5, 4, (x, y) => x == y).Write();
        var search = new JpsPlus();
        Assert.Equal(JpsPlus.Result.Success, search.InitForStreamData(cells, distances, _cell));

        // The last cell gets a distance that leads far beyond the map.
        byte[] tooFarDistances = [.. distances];
        tooFarDistances[^12] = 99;
        foreach (var (badCells, badDistances) in new[] { (cells, tooFarDistances), ([], []), (new byte[4096], new byte[4096]), (cells, distances[..^1]), (cells[..^1], distances), (distances, cells) })
        {
            Assert.Equal(JpsPlus.Result.NotReady, search.InitForStreamData(badCells, badDistances, _cell));
            Assert.Equal(JpsPlus.Result.NotReady, search.Request_Path2(Middle(1, 0), Middle(2, 0), out _));
        }
    }

    private static JPSWorldPoint Middle(int x, int y) => new((x * _cell) + (_cell / 2), (y * _cell) + (_cell / 2));

    private static JpsPlus LoadMap(int width, int height, Func<int, int, bool> isBlocked)
    {
        var (cells, distances) = Obstacles.Build(width, height, isBlocked).Write();
        var search = new JpsPlus();
        Assert.Equal(JpsPlus.Result.Success, search.InitForStreamData(cells, distances, _cell));
        return search;
    }

    private static void AssertFree(JpsPlus search, ReadOnlySpan<STMarchInfo> path)
    {
        for (var i = 1; i < path.Length; i++)
        {
            var (from, to) = (path[i - 1].stWorldPoint, path[i].stWorldPoint);
            for (var part = 0; part <= 500; part++)
            {
                var (x, y) = (from.x + 0.5 + ((to.x - from.x) * part / 500.0), from.y + 0.5 + ((to.y - from.y) * part / 500.0));
                Assert.True(search.IsFree(new JPSWorldPoint((int)x, (int)y)));
            }
        }
    }

    /// <summary>Returns the length of the shortest path in eight directions, in cells; infinite if there is no path.</summary>
    private static double FindShortestLength(bool[,] blocked, JPSWorldPoint start, JPSWorldPoint end)
    {
        var side = blocked.GetLength(0);
        var open = new PriorityQueue<(int X, int Y), double>([((start.x / _cell, start.y / _cell), 0)]);
        var done = new HashSet<(int, int)>();
        while (open.TryDequeue(out var cell, out var length))
        {
            if (cell == (end.x / _cell, end.y / _cell))
            {
                return length;
            }
            if (!done.Add(cell))
            {
                continue;
            }
            for (var i = 0; i < 9; i++)
            {
                var (x, y) = (cell.X + (i % 3) - 1, cell.Y + (i / 3) - 1);
                if (IsFree(x, y) && IsFree(cell.X, y) && IsFree(x, cell.Y))
                {
                    open.Enqueue((x, y), length + Math.Sqrt(Math.Abs(x - cell.X) + Math.Abs(y - cell.Y)));
                }
            }
        }
        return double.PositiveInfinity;

        bool IsFree(int x, int y) => x >= 0 && y >= 0 && x < side && y < side && !blocked[x, y];
    }
}
