using System.Diagnostics;
using Vantor.Benchmarks;
using Vantor.Controller.Scene;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

// The world map in the game's real window, against servers of its own: how long it takes to enter, and what a standing frame costs
// with few homes and with many, beside the same islands as bare models under the same screen. All take turns, since other
// programs disturb them. The average of bytes has in it what is done once a second.
// Needs a screen; run it from the project's folder.
const int rounds = 6;
const int framesInRound = 10;
const int few = 2;
const int many = 12;

using var game = new PlayedGame();
Console.WriteLine($"load of the machine: {File.ReadAllText("/proc/loadavg").Trim()}");
Console.WriteLine($"entering the first time {Enter():0} ms, goal 2000");
SceneController.singleton.EnterHome();
game.Pass(2);
Console.WriteLine($"entering later          {Enter():0} ms, goal 500");
game.Pass(3);

var homes = new Homes(many);
var cases = new[] { new Case("map", few, IsBare: false), new Case("map", many, IsBare: false), new Case("bare models", few, IsBare: true), new Case("bare models", many, IsBare: true) };
for (var round = -1; round < rounds; round++)
{
    foreach (var one in cases)
    {
        homes.Show(one.Homes, one.IsBare);
        game.Pass(0.2);
        for (var i = 0; i < framesInRound; i++)
        {
            var (start, work, bytes) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
            var main = game.Turn();
            if (round >= 0)
            {
                one.Frames.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, (Environment.CpuUsage.TotalTime - work).TotalMilliseconds, main, GC.GetAllocatedBytesForCurrentThread() - bytes));
            }
        }
    }
}
foreach (var one in cases)
{
    Console.WriteLine($"{one.Name,-12}{one.Homes,3} homes: frame {one.Median(0),6:0.0} ms, all cores {one.Median(1),6:0.0} ms, main thread {one.Median(2),5:0.0} ms, {one.Median(3),5:0} bytes, {one.Frames.Average(static frame => frame.Bytes):0} on average");
}
Console.WriteLine($"map against bare models {cases[1].Median(0) / cases[3].Median(0):0.00} times the frame, goal 1.2");
Console.WriteLine($"each further home {(cases[1].Median(0) - cases[0].Median(0)) / (many - few):0.00} ms of the frame, goal 0.3");

double Enter()
{
    var start = Stopwatch.GetTimestamp();
    SceneController.singleton.EnterWorldMap();
    game.Until(static () => MainMapSys.GetInstance().map is var map && map != null && map.isEnter && map.view.Owner.GetComponentsInChildren<MeshRenderer>().Count > 0);
    return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}

/// <summary>What is shown, and what each of its frames took: time, work of all cores, work of the main thread, bytes.</summary>
internal sealed record Case(string Name, int Homes, bool IsBare)
{
    public List<(double Time, double Work, double Main, double Bytes)> Frames { get; } = [];

    public double Median(int figure) => Frames.Select(frame => figure switch { 0 => frame.Time, 1 => frame.Work, 2 => frame.Main, _ => frame.Bytes }).Order().ElementAt(Frames.Count / 2);
}
