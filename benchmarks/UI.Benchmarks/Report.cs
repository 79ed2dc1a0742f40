namespace Vantor.Benchmarks;

internal static class Report
{
    /// <summary>Prints the median and the slowest twentieth.</summary>
    public static void Write(string label, double[] milliseconds, string more = "")
    {
        Array.Sort(milliseconds);
        Console.WriteLine($"{label,-40} {milliseconds[milliseconds.Length / 2],7:0.00} ms {milliseconds[milliseconds.Length * 95 / 100],7:0.00} ms {more}");
    }
}
