using System.Diagnostics;
using Vantor.Benchmarks;
using Vantor.Controller.Scene;
using Vantor.Game.WorldMap;
using Vantor.Sys.Player;
using Vantor.Sys.WorldMap;

// The world map in the game's real window, against servers of its own: how long it takes to enter, and what a standing frame costs
// with few homes and with many, beside the scene that shows how the map should look, with the same islands under the same screen.
// All take turns, since other programs disturb them. The average of bytes has in it what is done once a second.
// Needs a screen; run it from the project's folder.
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
LeaveTheOthers();

var homes = new Homes(many);
var cases = new[] { new Case("map", few), new Case("map", many), new Case("scene", few), new Case("scene", many), new Case("undrawn", many) };
for (var round = -1; round < rounds; round++)
{
    foreach (var one in cases)
    {
        homes.Show(one.Homes, one.Name == "scene");
        game.Pass(0.2);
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
foreach (var one in cases)
{
    Console.WriteLine($"{one.Name,-8}{one.Homes,3} homes: frame {one.Median(0),6:0.0} ms, all cores {one.Median(1),6:0.0} ms, main thread {one.Median(2),5:0.00} ms, {one.Median(3),5:0} bytes, {one.Frames.Average(static frame => frame.Bytes):0} on average");
}
Console.WriteLine($"map against scene {cases[1].Median(0) / cases[3].Median(0):0.00} times the frame, {cases[1].Median(1) / cases[3].Median(1):0.00} times the work, goal 1.2");
Console.WriteLine($"each further home {PerHome(0):0.00} ms of the frame, {PerHome(1):0.00} ms of all cores, {PerHome(2):0.00} ms of the main thread, goal 0.3");

double Enter()
{
    var start = Stopwatch.GetTimestamp();
    SceneController.singleton.EnterWorldMap();
    game.Until(static () => FindOwnCastle() != null);
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}

double PerHome(int figure) => (cases[1].Median(figure) - cases[0].Median(figure)) / (many - few);

static SceneObject? FindOwnCastle() =>
    MainMapSys.GetInstance().map!.logic.homeLayerLogic.view.GetUnitView(EUnitType.Home, PlayerSys.GetInstance().GetUserId()) is var home && home != null
        ? home.GetViewGo(EViewGo.Building)
        : null;

// Somewhere out at sea, where no other home is.
void LeaveTheOthers()
{
    MainMapSys.GetInstance().map!.LocatePosByClientPos(WorldMapCameraImpl.GetInstance().currentTargetPosition + new Vector3(3500, 0, 0));
    game.Pass(4);
}

/// <summary>What is shown, and what each of its frames took: time, work of all cores, work of the main thread, bytes.</summary>
internal sealed record Case(string Name, int Homes)
{
    public List<(double Time, double Work, double Main, double Bytes)> Frames { get; } = [];

    public double Median(int figure) => Frames.Select(frame => figure switch { 0 => frame.Time, 1 => frame.Work, 2 => frame.Main, _ => frame.Bytes }).Order().ElementAt(Frames.Count / 2);
}
