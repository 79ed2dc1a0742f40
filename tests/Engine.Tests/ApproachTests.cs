namespace Vantor.Engine.Tests;

public sealed class ApproachTests
{
    [Fact]
    public void Smooth_approach_arrives_without_overshooting_at_any_frame_rate()
    {
        foreach (var frame in (float[])[1 / 120f, 1 / 30f, 0.5f])
        {
            var (value, velocity, previous) = (0f, 0f, 0f);
            for (var time = 0f; time < 1; time += frame)
            {
                value = Approach.Smoothly(value, to: 10, ref velocity, time: 0.25f, delta: frame);
                Assert.InRange(value, previous, 10);
                previous = value;
            }
            Assert.Equal(10, value, 0.3f);
        }
    }

    [Fact]
    public void Value_is_wrapped_into_its_range() => Assert.Equal((2.5f, 0.5f), (Approach.Wrap(-0.5f, 3), Approach.Wrap(3.5f, 3)));
}
