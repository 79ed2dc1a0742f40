namespace Vantor.Engine.Tests;

public sealed class GraphicsQualityTests : IDisposable
{
    private const float _slowFrame = 0.05f;
    private const float _fastFrame = 0.017f;

    public GraphicsQualityTests() => GraphicsQuality.Reset();

    public void Dispose() => GraphicsQuality.Reset();

    /// <summary>Slow frames halve the number of samples. Fast frames restore it, each time after twice as many frames as before.</summary>
    [Fact]
    public void Antialiasing_adapts_to_slow_and_fast_frames()
    {
        RunPeriod(_slowFrame);
        Assert.Equal(2, GraphicsQuality.Samples); // half of the four samples at the start
        Assert.Equal(10, CountPeriodsUntil(4));

        RunPeriod(_slowFrame);
        Assert.Equal(20, CountPeriodsUntil(4));

        RunPeriod(_slowFrame);
        GraphicsQuality.Level = 5; // a new level starts with all its samples again
        Assert.Equal(8, GraphicsQuality.Samples);
    }

    private static int CountPeriodsUntil(int samples)
    {
        var periods = 0;
        while (GraphicsQuality.Samples < samples)
        {
            RunPeriod(_fastFrame);
            periods++;
        }
        return periods;
    }

    private static void RunPeriod(float frame)
    {
        const int framesPerPeriod = 60;
        for (var i = 0; i < framesPerPeriod; i++)
        {
            GraphicsQuality.AdaptSamples(frame);
        }
    }
}
