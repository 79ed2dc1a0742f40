using Vantor.Controller.Scene;
using Vantor.Game.WorldMap;
using Vantor.Sys.Player;
using Vantor.Sys.WorldMap;

namespace Vantor.Benchmarks;

/// <summary>
/// Measures how long it takes to enter the world map, and what a frame costs with few islands and with many. The cases are measured in turns, so that
/// other programs disturb all of them alike. Needs a screen.
/// </summary>
internal sealed class Sea(PlayedGame game)
{
    private const int _rounds = 8;
    private const int _framesInRound = 10;

    /// <summary>The name of the case whose frames are computed but not drawn.</summary>
    private const string _undrawn = "undrawn";

    public static void Run()
    {
        using var game = new PlayedGame();
        var sea = new Sea(game);
        Console.WriteLine($"load of the device: {File.ReadAllText("/proc/loadavg").Trim()}");
        sea.MeasureEntering();
        sea.MeasureIslands();
        sea.MeasureLabels();
    }

    private void MeasureEntering()
    {
        Console.WriteLine($"entering the first time {Enter():0} ms, goal 2000");
        SceneController.singleton.EnterHome();
        game.RunFor(2);
        Console.WriteLine($"entering later          {Enter():0} ms, goal 500");
    }

    private void MeasureIslands()
    {
        const int few = 2;
        const int many = 12;
        LookAt(WorldMapCameraImpl.GetInstance().currentTargetPosition + new Vector3(3500, 0, 0)); // where no other island is
        var islands = new Islands(many);
        FrameCase[] cases = [new("map", few), new("map", many), new(_undrawn, many)];
        Compare(cases, secondsToSettle: 0.2, current => islands.Show(current.Islands));
        PrintDifference("each further island (goal 0.3 ms of the frame)", cases[1], cases[0], many - few);
        islands.Show(0);
    }

    /// <summary>Measures the labels that name the islands, and the menu of the player's island.</summary>
    private void MeasureLabels()
    {
        LookAt(MainMapSys.GetInstance().map!.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!.worldPos);
        var islands = new LabelledIslands(40);
        game.RunFor(3);
        var (named, nameless, menu) = (new FrameCase("named", islands.Count), new FrameCase("nameless", islands.Count), new FrameCase("menu", islands.Count));
        Compare([named, nameless, menu], secondsToSettle: 1, current => islands.Show(areNamed: current != nameless, hasMenu: current == menu));
        PrintDifference("all names", named, nameless);
        PrintDifference("the menu of an island (goal 2 ms of the frame, together with all names)", menu, named);
    }

    /// <summary>Measures several frames of each case in turns, and prints the medians.</summary>
    private void Compare(FrameCase[] cases, double secondsToSettle, Action<FrameCase> show)
    {
        // Round -1 only warms up.
        for (var round = -1; round < _rounds; round++)
        {
            foreach (var current in cases)
            {
                show(current);
                game.RunFor(secondsToSettle);
                for (var i = 0; i < _framesInRound; i++)
                {
                    var (start, cpuTime, bytes) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread());
                    var mainThreadTime = game.RunFrame(skipsDrawing: current.Name == _undrawn);
                    if (round >= 0)
                    {
                        current.Frames.Add(new(Stopwatch.GetElapsedTime(start).TotalMilliseconds,
                            (Environment.CpuUsage.TotalTime - cpuTime).TotalMilliseconds,
                            mainThreadTime,
                            GC.GetAllocatedBytesForCurrentThread() - bytes));
                    }
                }
            }
        }
        foreach (var current in cases)
        {
            Console.WriteLine($"{current.Name,-8}{current.Islands,3} islands: frame {current.Median(static frame => frame.Time),6:0.0} ms, all cores {current.Median(static frame => frame.AllCores),6:0.0} ms, main thread {current.Median(static frame => frame.MainThread),5:0.00} ms, {current.Median(static frame => frame.Bytes),5:0} bytes, {current.Frames.Average(static frame => frame.Bytes):0} on average");
        }
    }

    /// <summary>Prints by how much the medians of two cases differ.</summary>
    /// <param name="count">Number of things that make the difference; it is divided by this number.</param>
    private static void PrintDifference(string name, FrameCase more, FrameCase less, int count = 1)
    {
        Console.WriteLine($"{name}: {Difference(static frame => frame.Time):0.00} ms of the frame, {Difference(static frame => frame.AllCores):0.00} ms of all cores, {Difference(static frame => frame.MainThread):0.00} ms of the main thread");

        double Difference(Func<MeasuredFrame, double> value) => (more.Median(value) - less.Median(value)) / count;
    }

    /// <summary>Enters the world map. Returns the milliseconds until the player's island has appeared there.</summary>
    private double Enter()
    {
        var start = Stopwatch.GetTimestamp();
        SceneController.singleton.EnterWorldMap();
        game.RunUntil(static () => FindOwnCore() != null);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static SceneObject? FindOwnCore() =>
        MainMapSys.GetInstance().map!.logic.homeLayerLogic.view.GetUnitView(EUnitType.Home, PlayerSys.GetInstance().GetUserId()) is var home && home != null
            ? home.GetViewGo(EViewGo.Building)
            : null;

    /// <summary>Moves the camera and waits until the server has sent the units there.</summary>
    private void LookAt(Vector3 position)
    {
        MainMapSys.GetInstance().map!.LocatePosByClientPos(position);
        game.RunFor(4);
    }
}
