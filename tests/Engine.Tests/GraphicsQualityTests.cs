namespace Vantor.Engine.Tests;

public sealed class GraphicsQualityTests : IDisposable
{
    private const float _slowFrame = 0.05f;
    private const float _fastFrame = 0.017f;

    public GraphicsQualityTests() => GraphicsQuality.Reset();

    public void Dispose() => GraphicsQuality.Reset();

    /// <summary>After each second with slow frames, more samples are tried again only after twice as many seconds with fast frames.</summary>
    [Fact]
    public void Antialiasing_adapts_to_slow_and_fast_frames()
    {
        RunSecond(_slowFrame);
        Assert.Equal(2, GraphicsQuality.Samples);
        Assert.Equal(10, CountSecondsUntil(4));

        RunSecond(_slowFrame);
        Assert.Equal(20, CountSecondsUntil(4));

        RunSecond(_slowFrame);
        GraphicsQuality.Level = 5;
        Assert.Equal(8, GraphicsQuality.Samples);
    }

    private static int CountSecondsUntil(int samples)
    {
        var seconds = 0;
        while (GraphicsQuality.Samples < samples)
        {
            RunSecond(_fastFrame);
            seconds++;
        }
        return seconds;
    }

    private static void RunSecond(float frame)
    {
        for (var i = 0; i < 60; i++)
        {
            GraphicsQuality.AdaptSamples(frame);
        }
    }
}
