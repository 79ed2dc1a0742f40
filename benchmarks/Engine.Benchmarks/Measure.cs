using System.Diagnostics;

namespace Vantor.Engine.Benchmarks;

/// <summary>Measures a step over many runs, after a warm-up.</summary>
internal static class Measure
{
    private const int _warmUp = 100;
    private const int _runs = 300;

    /// <summary>
    /// Prints the time of a run and the bytes that it allocates. Also prints the CPU time of all cores, which other programs disturb least.
    /// </summary>
    /// <param name="goal">The milliseconds that a run should take at most. Only printed, not checked.</param>
    public static void Report(string name, double goal, Action step)
    {
        for (var i = 0; i < _warmUp; i++)
        {
            step();
        }
        var times = new double[_runs];
        var cpuTime = Environment.CpuUsage.TotalTime;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < _runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            step();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / _runs;
        cpuTime = (Environment.CpuUsage.TotalTime - cpuTime) / _runs;
        Array.Sort(times);
        Console.WriteLine($"{name,-44} {times[_runs / 2],7:0.00} ms  fastest tenth {times[_runs / 10],6:0.00}, slowest {times[_runs * 9 / 10],7:0.00} ms  goal {goal,5:0.0} ms  {cpuTime.TotalMilliseconds,7:0.00} ms on all cores  {bytes} bytes allocated");
    }
}
