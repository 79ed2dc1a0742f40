namespace Vantor.Engine.Tests;

public sealed class ApproachTests
{
    [Theory]
    [InlineData(10, 350, -20)]
    [InlineData(350, 10, 20)]
    [InlineData(0, 180, 180)]
    [InlineData(-90, 630, 0)]
    public void Angles_turn_the_short_way(float from, float to, float turn) => Assert.Equal(turn, Approach.Turn(from, to), 1e-3f);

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
    public void Steps_end_at_the_target_and_rounds_stay_within_their_length()
    {
        Assert.Equal(new Vector3(3, 0, 0), Approach.Towards(Vector3.Zero, new Vector3(5, 0, 0), 3));
        Assert.Equal(new Vector3(5, 0, 0), Approach.Towards(new Vector3(4, 0, 0), new Vector3(5, 0, 0), 3));
        Assert.Equal((2.5f, 0.5f), (Approach.Round(-0.5f, 3), Approach.BackAndForth(5.5f, 3)));
        Assert.Equal(-90, Approach.SignedAngle(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY), 1e-3f);
    }
}
