namespace Vantor.Benchmarks;

/// <summary>Measures steps, and prints their times in the same form.</summary>
internal static class Measure
{
    private const int _warmUp = 100;
    private const int _runs = 300;

    /// <summary>
    /// Measures a step over many runs, after a warm-up. Also prints the allocated bytes, and the CPU time of all cores, which other programs disturb least.
    /// </summary>
    /// <param name="goal">The milliseconds that a run should take at most; null if there is no goal. Only printed, not checked.</param>
    /// <param name="prepare">Called before each run, and not measured.</param>
    public static void Report(string name, double? goal, Action step, Action? prepare = null)
    {
        var times = new double[_runs];
        var cpuTime = TimeSpan.Zero;
        var bytes = 0L;
        for (var i = -_warmUp; i < _runs; i++)
        {
            prepare?.Invoke();
            var (cpuStart, byteStart, start) = (Environment.CpuUsage.TotalTime, GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            step();
            var time = Stopwatch.GetElapsedTime(start);
            if (i >= 0)
            {
                times[i] = time.TotalMilliseconds;
                bytes += GC.GetAllocatedBytesForCurrentThread() - byteStart;
                cpuTime += Environment.CpuUsage.TotalTime - cpuStart;
            }
        }
        Print(name, goal, times, $"{cpuTime.TotalMilliseconds / _runs,7:0.00} ms on all cores  {bytes / _runs} bytes allocated");
    }

    /// <summary>Prints the median of some times, and the limits of their fastest and slowest tenth.</summary>
    /// <param name="goal">The milliseconds that should be enough; null if there is no goal.</param>
    /// <param name="more">Added at the end of the line.</param>
    public static void Print(string name, double? goal, double[] milliseconds, string more = "")
    {
        Array.Sort(milliseconds);
        var count = milliseconds.Length;
        var goalText = goal == null ? "" : $"goal {goal:0.0} ms";
        Console.WriteLine($"{name,-44} {milliseconds[count / 2],8:0.000} ms  fastest tenth {milliseconds[count / 10],7:0.000}, slowest {milliseconds[count * 9 / 10],8:0.000} ms  {goalText,-13}  {more}");
    }
}
