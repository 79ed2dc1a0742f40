namespace Vantor.Engine.Tests;

public sealed class GraphicsQualityTests : IDisposable
{
    private const float _slow = 0.05f;
    private const float _fast = 0.017f;

    public GraphicsQualityTests() => GraphicsQuality.Reset();

    public void Dispose() => GraphicsQuality.Reset();

    [Fact]
    public void Antialiasing_adapts_to_slow_and_fast_frames()
    {
        PassSecond(_slow);
        Assert.Equal(2, GraphicsQuality.Samples);
        Assert.Equal(10, SecondsUntil(4));

        PassSecond(_slow);
        Assert.Equal(20, SecondsUntil(4));

        PassSecond(_slow);
        GraphicsQuality.Level = 5;
        Assert.Equal(8, GraphicsQuality.Samples);
    }

    private static int SecondsUntil(int samples)
    {
        var seconds = 0;
        while (GraphicsQuality.Samples < samples)
        {
            PassSecond(_fast);
            seconds++;
        }
        return seconds;
    }

    private static void PassSecond(float frame)
    {
        for (var i = 0; i < 60; i++)
        {
            GraphicsQuality.Watch(frame);
        }
    }
}
