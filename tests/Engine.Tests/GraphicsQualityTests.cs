namespace Vantor.Engine.Tests;

public sealed class GraphicsQualityTests : IDisposable
{
    private const float _slowFrame = 0.022f;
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

    /// <summary>While the player is idle, frames are fast because the graphics card rests between them.</summary>
    [Fact]
    public void Antialiasing_stays_reduced_while_the_player_is_idle()
    {
        RunPeriod(_slowFrame);
        for (var i = 0; i < 100; i++)
        {
            RunPeriod(_fastFrame, isIdle: true);
        }
        Assert.Equal(2, GraphicsQuality.Samples);
        Assert.Equal(10, CountPeriodsUntil(4));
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

    private static void RunPeriod(float frame, bool isIdle = false)
    {
        const int framesPerPeriod = 60;
        for (var i = 0; i < framesPerPeriod; i++)
        {
            GraphicsQuality.AdaptSamples(frame, frameRate: 60, isIdle);
        }
    }
}
