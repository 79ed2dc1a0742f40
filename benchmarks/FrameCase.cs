namespace Vantor.Benchmarks;

/// <summary>A case to measure, with a number of islands on the map.</summary>
internal sealed record FrameCase(string Name, int Islands)
{
    public List<MeasuredFrame> Frames { get; } = [];

    public double Median(Func<MeasuredFrame, double> value) => Frames.Select(value).Order().ElementAt(Frames.Count / 2);
}

/// <summary>A frame's time and its CPU times in milliseconds, and the bytes that it has allocated.</summary>
internal readonly record struct MeasuredFrame(double Time, double AllCores, double MainThread, double Bytes);
