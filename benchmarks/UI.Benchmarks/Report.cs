namespace Vantor.Benchmarks;

/// <summary>Prints the times of a measured step.</summary>
internal static class Report
{
    /// <summary>Prints the median and the 95th percentile.</summary>
    /// <param name="more">Added at the end of the line.</param>
    public static void Write(string label, double[] milliseconds, string more = "")
    {
        Array.Sort(milliseconds);
        Console.WriteLine($"{label,-40} {milliseconds[milliseconds.Length / 2],7:0.00} ms {milliseconds[milliseconds.Length * 95 / 100],7:0.00} ms {more}");
    }
}
