namespace Vantor.SDK.Tests;

/// <content>Tests of spare code.</content>
public sealed partial class HelperTests
{
    [Fact]
    public void Tasks_run_one_per_frame_and_timers_when_due()
    {
        var platform = new Headless();
        Loop.Start(platform);
        var done = new List<string>();
        var behaviour = new SceneObject("sdk").AddComponent<VantorBehaviour>();
        Action later = () => done.Add("later");
        behaviour.AddTimerTask(later, 1);
        behaviour.AddTimerTask(later, 1);
        behaviour.RemoveTimerTask(later); // removes one of the two
        behaviour.AddRunnable(() => done.Add("first"));
        Action never = () => done.Add("never");
        behaviour.AddRunnable(never);
        behaviour.AddRunnable(() => done.Add("second"));
        behaviour.RemoveRunnable(never);
        platform.RunFrame(0.1);
        Assert.Equal(["first"], done);
        platform.RunFrame(0.1);
        Assert.Equal(["first", "second"], done);
        platform.RunFrame(1);
        platform.RunFrame(1);
        Assert.Equal(["first", "second", "later"], done);

        // A timer runs its task at once and then every second. A cancelled one never runs again.
        var timer = new Timer(behaviour);
        timer.Schedule(() => done.Add("again"), 1);
        Pass(1.2);
        timer.Cancel();
        timer.Schedule(() => done.Add("again"), 1);
        Pass(2);
        Assert.Equal(2, done.Count(static name => name == "again"));
        timer = new Timer(behaviour);
        timer.Cancel();
        timer.Schedule(() => done.Add("never"), 1);
        timer = new Timer(behaviour);
        timer.Schedule(RunLast, 1);
        Pass(2);
        Assert.Single(done, "last");
        Assert.DoesNotContain("never", done);

        // While a task waits for its time, a delayer ignores others. A cancelled one runs nothing more.
        var delayer = new Delayer(behaviour);
        for (var i = 0; i < 2; i++)
        {
            delayer.Schedule(() => done.Add("once"), 1);
            delayer.Schedule(() => done.Add("once"), 1);
            Pass(1.2);
            Assert.Equal(i + 1, done.Count(static name => name == "once"));
        }
        delayer.Schedule(() => done.Add("once"), 1);
        delayer.Cancel();
        Pass(1.2);
        delayer.Schedule(() => done.Add("once"), 1);
        Pass(1.2);
        Assert.Equal(2, done.Count(static name => name == "once"));
        Loop.Stop();

        void RunLast()
        {
            done.Add("last");
            timer.Schedule(() => done.Add("never"), 1);
            timer.Cancel();
        }

        void Pass(double seconds)
        {
            for (var left = seconds; left > 0; left -= 0.1)
            {
                platform.RunFrame(0.1);
            }
        }
    }
}
