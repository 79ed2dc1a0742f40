using System.Diagnostics;
using Vantor.Benchmarks;
using Vantor.Controller.Scene;
using Vantor.Game.WorldMap;
using Vantor.Sys.Player;
using Vantor.Sys.WorldMap;

// Measures the world map in the game's real window, with local servers: how long it takes to enter, and what a frame costs with few islands and
// with many. The camera stands still. The cases take turns, since other programs disturb them. Of the allocated bytes, the median shows a usual
// frame; the average also includes the work that is only done once a second. Needs a screen.
const int rounds = 8;
const int framesInRound = 10;
const int few = 2;
const int many = 12;

using var game = new PlayedGame();
Console.WriteLine($"load of the device: {File.ReadAllText("/proc/loadavg").Trim()}");
Console.WriteLine($"entering the first time {Enter():0} ms, goal 2000");
SceneController.singleton.EnterHome();
game.RunFor(2);
Console.WriteLine($"entering later          {Enter():0} ms, goal 500");
LookAt(WorldMapCameraImpl.GetInstance().currentTargetPosition + new Vector3(3500, 0, 0)); // where no other island is

var islands = new Islands(many);
// In the case "undrawn", frames are computed but not drawn.
var cases = new[] { new Case("map", few), new Case("map", many), new Case("undrawn", many) };
Measure(cases, secondsToSettle: 0.2, current => islands.Show(current.Islands));
Report(cases);
Console.WriteLine($"each further island {PerIsland(Column.FrameTime):0.00} ms of the frame (goal 0.3), {PerIsland(Column.AllCores):0.00} ms of all cores, {PerIsland(Column.MainThread):0.00} ms of the main thread");

const int islandsWithLabels = 40;
islands.Show(0);
LookAt(MainMapSys.GetInstance().map!.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!.worldPos);
var labels = new Labels(islandsWithLabels);
game.RunFor(3);
// With and without the labels that name the islands, and with the labels and the menu of the player's island.
var labelCases = new[] { new Case("named", labels.LabelCount), new Case("nameless", labels.LabelCount), new Case("menu", labels.LabelCount) };
Measure(labelCases, secondsToSettle: 1, current => labels.Show(areNamed: current != labelCases[1], hasMenu: current == labelCases[2]));
Report(labelCases);
Console.WriteLine($"all names {Difference(0, 1, Column.FrameTime):0.00} ms of the frame, {Difference(0, 1, Column.AllCores):0.00} ms of all cores, {Difference(0, 1, Column.MainThread):0.00} ms of the main thread");
Console.WriteLine($"the menu of an island {Difference(2, 0, Column.FrameTime):0.00} ms of the frame (goal 2 together with all names), {Difference(2, 0, Column.AllCores):0.00} ms of all cores, {Difference(2, 0, Column.MainThread):0.00} ms of the main thread");

// Measures several frames of each case in turns. The first round, number -1, only warms up and isn't counted.
void Measure(Case[] turns, double secondsToSettle, Action<Case> show)
{
    for (var round = -1; round < rounds; round++)
    {
        foreach (var current in turns)
        {
            show(current);
            game.RunFor(secondsToSettle);
            for (var i = 0; i < framesInRound; i++)
            {
                var (start, work, bytes) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
                var main = game.RunFrame(skipsDrawing: current.Name == "undrawn");
                if (round >= 0)
                {
                    current.Frames.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, (Environment.CpuUsage.TotalTime - work).TotalMilliseconds, main, GC.GetAllocatedBytesForCurrentThread() - bytes));
                }
            }
        }
    }
}

void Report(Case[] measured)
{
    foreach (var current in measured)
    {
        Console.WriteLine($"{current.Name,-8}{current.Islands,3} islands: frame {current.Median(Column.FrameTime),6:0.0} ms, all cores {current.Median(Column.AllCores),6:0.0} ms, main thread {current.Median(Column.MainThread),5:0.00} ms, {current.Median(Column.Allocated),5:0} bytes, {current.Frames.Average(static frame => frame.Bytes):0} on average");
    }
}

double Enter()
{
    var start = Stopwatch.GetTimestamp();
    SceneController.singleton.EnterWorldMap();
    game.Until(static () => FindOwnCore() != null);
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}

// Subtracts the median of the second case from that of the first.
double Difference(int first, int second, Column column) => labelCases[first].Median(column) - labelCases[second].Median(column);

double PerIsland(Column column) => (cases[1].Median(column) - cases[0].Median(column)) / (many - few);

static SceneObject? FindOwnCore() =>
    MainMapSys.GetInstance().map!.logic.homeLayerLogic.view.GetUnitView(EUnitType.Home, PlayerSys.GetInstance().GetUserId()) is var home && home != null
        ? home.GetViewGo(EViewGo.Building)
        : null;

// Moves the camera and waits until the server has sent the units there.
void LookAt(Vector3 position)
{
    MainMapSys.GetInstance().map!.LocatePosByClientPos(position);
    game.RunFor(4);
}

/// <summary>What is measured of each frame.</summary>
internal enum Column
{
    FrameTime,
    /// <summary>The CPU time of all cores.</summary>
    AllCores,
    /// <summary>The CPU time of the main thread.</summary>
    MainThread,
    Allocated,
}

/// <summary>A case to measure, with a number of islands on the map.</summary>
internal sealed record Case(string Name, int Islands)
{
    /// <summary>For each measured frame: its time, the CPU time of all cores and of the main thread, in milliseconds, and the allocated bytes.</summary>
    public List<(double Time, double Work, double Main, double Bytes)> Frames { get; } = [];

    public double Median(Column column) => Frames.Select(frame => column switch
    {
        Column.FrameTime => frame.Time,
        Column.AllCores => frame.Work,
        Column.MainThread => frame.Main,
        _ => frame.Bytes,
    }).Order().ElementAt(Frames.Count / 2);
}
