using System.IO.Compression;
using Vantor.PathFinding;

namespace Vantor.Benchmarks;

/// <summary>Measures how long path searches take on the main map and on a random map.</summary>
internal static class Paths
{
    private const int _cellSize = 99; // length of a cell's side, in the units of positions on the map
    private const int _searches = 1000;

    public static void Run()
    {
        using (var bundle = ZipFile.OpenRead(Path.Combine(Folders.Shipped, "bundles", "data_worldmap.vantor_ab")))
        {
            Search("main map", Read(bundle, "MainMapObstacles.map.txt"), Read(bundle, "MainMapObstacles.map.pre.txt"));
        }
        var random = new Random(1);
        // Distances from each cell to the next place where a path can turn.
        var (cells, distances) = Obstacles.Build(350, 350, (_, _) => random.Next(100) < 25).Write();
        Search("a quarter blocked", cells, distances);
    }

    private static byte[] Read(ZipArchive bundle, string name)
    {
        using var entry = bundle.GetEntry(name)!.Open();
        var bytes = new MemoryStream();
        entry.CopyTo(bytes);
        return bytes.ToArray();
    }

    private static void Search(string map, byte[] cells, byte[] distances)
    {
        var search = new JpsPlus();
        var start = Stopwatch.GetTimestamp();
        search.InitForStreamData(cells, distances, _cellSize);
        Console.WriteLine($"{map}: read in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms");
        var side = BitConverter.ToInt32(cells) * _cellSize; // the data begins with the number of columns
        var random = new Random(7);
        var times = new List<double>();
        while (times.Count < _searches)
        {
            var (from, to) = (RandomPosition(), RandomPosition());
            // Only long paths between free positions count.
            if (Math.Abs(from.x - to.x) + Math.Abs(from.y - to.y) < side / 2 || !search.IsFree(from) || !search.IsFree(to))
            {
                continue;
            }
            // Only the fastest search counts, because other programs may have slowed down the others.
            times.Add(Enumerable.Range(0, 3).Min(_ => Time(search, from, to)));
        }
        Measure.Print("a path", goal: 5, [.. times], $"slowest of all {times.Max():0.00} ms");

        JPSWorldPoint RandomPosition() => new(random.Next(side), random.Next(side));
    }

    /// <summary>Returns the milliseconds of one search.</summary>
    private static double Time(JpsPlus search, JPSWorldPoint from, JPSWorldPoint to)
    {
        var start = Stopwatch.GetTimestamp();
        search.Request_Path2(from, to, out _);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
