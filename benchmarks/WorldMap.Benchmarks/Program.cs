using System.Diagnostics;
using Vantor.Benchmarks;
using Vantor.Controller.Scene;
using Vantor.Game.WorldMap;
using Vantor.Sys.Player;
using Vantor.Sys.WorldMap;

// Measures how long it takes to enter the world map, and what a frame costs with few islands and with many. The cases are measured in turns, so that other
// programs disturb all of them alike. Needs a screen.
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
Console.WriteLine($"each further island {PerIsland(FrameValue.FrameTime):0.00} ms of the frame (goal 0.3), {PerIsland(FrameValue.AllCores):0.00} ms of all cores, {PerIsland(FrameValue.MainThread):0.00} ms of the main thread");

const int islandsWithLabels = 40;
islands.Show(0);
LookAt(MainMapSys.GetInstance().map!.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!.worldPos);
var labelledIslands = new LabelledIslands(islandsWithLabels);
game.RunFor(3);
// With and without the labels that name the islands, and with the labels and the menu of the player's island.
var labelCases = new[] { "named", "nameless", "menu" }.Select(name => new Case(name, labelledIslands.Count)).ToArray();
Measure(labelCases, secondsToSettle: 1, current => labelledIslands.Show(areNamed: current != labelCases[1], hasMenu: current == labelCases[2]));
Report(labelCases);
Console.WriteLine($"all names {Difference(0, 1, FrameValue.FrameTime):0.00} ms of the frame, {Difference(0, 1, FrameValue.AllCores):0.00} ms of all cores, {Difference(0, 1, FrameValue.MainThread):0.00} ms of the main thread");
Console.WriteLine($"the menu of an island {Difference(2, 0, FrameValue.FrameTime):0.00} ms of the frame (goal 2 together with all names), {Difference(2, 0, FrameValue.AllCores):0.00} ms of all cores, {Difference(2, 0, FrameValue.MainThread):0.00} ms of the main thread");

// Measures several frames of each case in turns. Round -1 only warms up.
void Measure(Case[] measuredCases, double secondsToSettle, Action<Case> show)
{
    for (var round = -1; round < rounds; round++)
    {
        foreach (var current in measuredCases)
        {
            show(current);
            game.RunFor(secondsToSettle);
            for (var i = 0; i < framesInRound; i++)
            {
                var (start, cpuTime, bytes) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
                var mainThreadTime = game.RunFrame(skipsDrawing: current.Name == "undrawn");
                if (round >= 0)
                {
                    current.Frames.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds,
                        (Environment.CpuUsage.TotalTime - cpuTime).TotalMilliseconds,
                        mainThreadTime,
                        GC.GetAllocatedBytesForCurrentThread() - bytes));
                }
            }
        }
    }
}

void Report(Case[] measuredCases)
{
    foreach (var current in measuredCases)
    {
        Console.WriteLine($"{current.Name,-8}{current.Islands,3} islands: frame {current.Median(FrameValue.FrameTime),6:0.0} ms, all cores {current.Median(FrameValue.AllCores),6:0.0} ms, main thread {current.Median(FrameValue.MainThread),5:0.00} ms, {current.Median(FrameValue.Allocated),5:0} bytes, {current.Frames.Average(static frame => frame.Allocated):0} on average");
    }
}

double Enter()
{
    var start = Stopwatch.GetTimestamp();
    SceneController.singleton.EnterWorldMap();
    game.RunUntil(static () => FindOwnCore() != null);
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}

// Subtracts the median of the second case from that of the first.
double Difference(int first, int second, FrameValue value) => labelCases[first].Median(value) - labelCases[second].Median(value);

double PerIsland(FrameValue value) => (cases[1].Median(value) - cases[0].Median(value)) / (many - few);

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

/// <summary>A value that is measured for each frame.</summary>
internal enum FrameValue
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
    /// <summary>The measured frames: their time and CPU times in milliseconds, and the allocated bytes.</summary>
    public List<(double FrameTime, double AllCores, double MainThread, double Allocated)> Frames { get; } = [];

    public double Median(FrameValue value) => Frames.Select(frame => value switch
    {
        FrameValue.FrameTime => frame.FrameTime,
        FrameValue.AllCores => frame.AllCores,
        FrameValue.MainThread => frame.MainThread,
        _ => frame.Allocated,
    }).Order().ElementAt(Frames.Count / 2);
}
