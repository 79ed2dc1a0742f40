using System.Diagnostics;
using Vantor.Benchmarks;
using Vantor.Controller.Scene;
using Vantor.Game.WorldMap;
using Vantor.Sys.Player;
using Vantor.Sys.WorldMap;

// Measures the world map in the game's real window, with local servers: how long it takes to enter, and what a frame costs while the view
// stands still, with few homes and with many. For comparison, the sample scene that shows how the map should look is measured with the
// same islands and the same screen. The cases take turns, since other programs disturb them. The average number of allocated bytes includes
// what is done once a second. Needs a screen; run it from the project's folder.
const int rounds = 8;
const int framesInRound = 10;
const int few = 2;
const int many = 12;

using var game = new PlayedGame();
Console.WriteLine($"load of the machine: {File.ReadAllText("/proc/loadavg").Trim()}");
Console.WriteLine($"entering the first time {Enter():0} ms, goal 2000");
SceneController.singleton.EnterHome();
game.Pass(2);
Console.WriteLine($"entering later          {Enter():0} ms, goal 500");
LookAt(WorldMapCameraImpl.GetInstance().currentTargetPosition + new Vector3(3500, 0, 0)); // where no other home is

var homes = new Homes(many);
var cases = new[] { new Case("map", few), new Case("map", many), new Case("scene", few), new Case("scene", many), new Case("undrawn", many) };
Measure(cases, 0.2, one => homes.Show(one.Homes, one.Name == "scene"));
Report(cases);
Console.WriteLine($"map against scene {cases[1].Median(0) / cases[3].Median(0):0.00} times the frame, {cases[1].Median(1) / cases[3].Median(1):0.00} times the work, goal 1.2");
Console.WriteLine($"each further home {PerHome(0):0.00} ms of the frame, {PerHome(1):0.00} ms of all cores, {PerHome(2):0.00} ms of the main thread, goal 0.3");

const int full = 40;
homes.Show(0, isScene: false);
LookAt(MainMapSys.GetInstance().map!.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!.worldPos);
var labels = new Labels(full);
game.Pass(3);
var named = new[] { new Case("named", labels.Shown), new Case("nameless", labels.Shown), new Case("menu", labels.Shown) };
Measure(named, 1, one => labels.Show(areNamed: one != named[1], hasMenu: one == named[2]));
Report(named);
Console.WriteLine($"all names {Difference(0, 1, 0):0.00} ms of the frame, {Difference(0, 1, 1):0.00} ms of all cores, {Difference(0, 1, 2):0.00} ms of the main thread, goal 2 with the menu");
Console.WriteLine($"a menu in place of the bars {Difference(2, 0, 0):0.00} ms of the frame, {Difference(2, 0, 1):0.00} ms of all cores, {Difference(2, 0, 2):0.00} ms of the main thread");

// Measures several frames of each case in turns.
void Measure(Case[] turns, double secondsToSettle, Action<Case> show)
{
    for (var round = -1; round < rounds; round++)
    {
        foreach (var one in turns)
        {
            show(one);
            game.Pass(secondsToSettle);
            for (var i = 0; i < framesInRound; i++)
            {
                var (start, work, bytes) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
                var main = game.Turn(one.Name == "undrawn");
                if (round >= 0)
                {
                    one.Frames.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, (Environment.CpuUsage.TotalTime - work).TotalMilliseconds, main, GC.GetAllocatedBytesForCurrentThread() - bytes));
                }
            }
        }
    }
}

void Report(Case[] measured)
{
    foreach (var one in measured)
    {
        Console.WriteLine($"{one.Name,-8}{one.Homes,3} homes: frame {one.Median(0),6:0.0} ms, all cores {one.Median(1),6:0.0} ms, main thread {one.Median(2),5:0.00} ms, {one.Median(3),5:0} bytes, {one.Frames.Average(static frame => frame.Bytes):0} on average");
    }
}

double Enter()
{
    var start = Stopwatch.GetTimestamp();
    SceneController.singleton.EnterWorldMap();
    game.Until(static () => FindOwnCastle() != null);
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}

double Difference(int one, int other, int figure) => named[one].Median(figure) - named[other].Median(figure);

double PerHome(int figure) => (cases[1].Median(figure) - cases[0].Median(figure)) / (many - few);

static SceneObject? FindOwnCastle() =>
    MainMapSys.GetInstance().map!.logic.homeLayerLogic.view.GetUnitView(EUnitType.Home, PlayerSys.GetInstance().GetUserId()) is var home && home != null
        ? home.GetViewGo(EViewGo.Building)
        : null;

// Moves the view and waits until the server has sent what is there.
void LookAt(Vector3 place)
{
    MainMapSys.GetInstance().map!.LocatePosByClientPos(place);
    game.Pass(4);
}

/// <summary>A measured case. For each frame: its time, the CPU time of all cores and of the main thread, in milliseconds, and bytes.</summary>
internal sealed record Case(string Name, int Homes)
{
    public List<(double Time, double Work, double Main, double Bytes)> Frames { get; } = [];

    public double Median(int figure) => Frames.Select(frame => figure switch { 0 => frame.Time, 1 => frame.Work, 2 => frame.Main, _ => frame.Bytes }).Order().ElementAt(Frames.Count / 2);
}
