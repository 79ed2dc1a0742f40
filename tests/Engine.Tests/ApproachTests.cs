namespace Vantor.Engine.Tests;

public sealed class ApproachTests
{
    [Fact]
    public void A_smooth_approach_arrives_in_about_its_time_at_any_frame_rate_and_never_swings_past()
    {
        foreach (var frame in (float[])[1 / 120f, 1 / 30f, 0.5f])
        {
            var (value, velocity, last) = (0f, 0f, 0f);
            for (var time = 0f; time < 1; time += frame)
            {
                value = Approach.Smoothly(value, 10, ref velocity, 0.25f, frame);
                Assert.InRange(value, last, 10);
                last = value;
            }
            Assert.Equal(10, value, 0.3f);
        }
    }

    [Fact]
    public void Rounds_stay_within_their_length() => Assert.Equal((2.5f, 0.5f), (Approach.Round(-0.5f, 3), Approach.Round(3.5f, 3)));
}
