// Measures how long path searches take on the main map and on a random map.
using System.Diagnostics;
using System.IO.Compression;
using Vantor.PathFinding;

const int cellSize = 99; // length of a cell's side, in the units of positions on the map
const int searches = 1000;
const double slowestAllowed = 5; // milliseconds

using (var bundle = ZipFile.OpenRead(args is [var file] ? file : "build/assets/bundles/data_worldmap.vantor_ab"))
{
    Measure("main map", Read("MainMapObstacles.map.txt"), Read("MainMapObstacles.map.pre.txt"));

    byte[] Read(string name)
    {
        using var entry = bundle.GetEntry(name)!.Open();
        var bytes = new MemoryStream();
        entry.CopyTo(bytes);
        return bytes.ToArray();
    }
}
var random = new Random(1);
// Distances from each cell to the next place where a path can turn.
var (cells, distances) = Obstacles.Build(350, 350, (_, _) => random.Next(100) < 25).Write();
Measure("a quarter blocked", cells, distances);

static void Measure(string map, byte[] cells, byte[] distances)
{
    var search = new JpsPlus();
    var start = Stopwatch.GetTimestamp();
    search.InitForStreamData(cells, distances, cellSize);
    Console.WriteLine($"{map}: read in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms");
    var side = BitConverter.ToInt32(cells) * cellSize; // the data begins with the number of columns
    var random = new Random(7);
    var times = new List<double>();
    while (times.Count < searches)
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
    times.Sort();
    Console.WriteLine($"    a path: {times[times.Count / 2]:0.00} ms, the slowest of {times.Count} {times[^1]:0.00} ms (should be at most {slowestAllowed} ms)");

    JPSWorldPoint RandomPosition() => new(random.Next(side), random.Next(side));
}

// Returns the milliseconds of one search.
static double Time(JpsPlus search, JPSWorldPoint from, JPSWorldPoint to)
{
    var start = Stopwatch.GetTimestamp();
    search.Request_Path2(from, to, out _);
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}
