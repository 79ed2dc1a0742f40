using Vantor.Battle;

namespace Vantor.Tests.Battle;

public sealed class LockstepTests
{
    [Theory]
    [InlineData("0.05 0.05", "1 2")]
    [InlineData("0.02 0.02 0.02", "0 1 0")]
    [InlineData("0.0333 1", "1 30")]
    public void Time_becomes_steps_and_what_remains_counts_later(string frames, string steps)
    {
        var left = 0.0;
        Assert.Equal(steps, string.Join(' ', frames.Split(' ').Select(frame => Sys_FrameScheduler.GetTickTimes(float.Parse(frame), ref left))));
    }
}
