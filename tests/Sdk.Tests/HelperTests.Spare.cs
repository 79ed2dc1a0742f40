namespace Vantor.SDK.Tests;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class HelperTests
{
    [Fact]
    public void Tasks_run_one_per_frame_and_delayed_ones_when_due()
    {
        var (platform, behaviour) = StartEngine();
        var done = new List<string>();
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
        Loop.Stop();
    }

    [Fact]
    public void Timer_repeats_its_task_until_it_is_cancelled()
    {
        var (platform, behaviour) = StartEngine();
        var done = new List<string>();
        var timer = new Timer(behaviour);
        timer.Schedule(() => done.Add("again"), 1); // runs at once, and then every second
        Pass(platform, 1.2);
        timer.Cancel();
        timer.Schedule(() => done.Add("never"), 1);
        Pass(platform, 2);
        Assert.Equal(["again", "again"], done);

        // A timer that is cancelled before it gets a task never runs one.
        timer = new Timer(behaviour);
        timer.Cancel();
        timer.Schedule(() => done.Add("never"), 1);
        // A task can cancel its own timer.
        timer = new Timer(behaviour);
        timer.Schedule(RunAndCancel, 1);
        Pass(platform, 2);
        Assert.Equal(["again", "again", "once"], done);
        Loop.Stop();

        void RunAndCancel()
        {
            done.Add("once");
            timer.Schedule(() => done.Add("never"), 1); // ignored, because the timer already has a task
            timer.Cancel();
        }
    }

    [Fact]
    public void Delayer_runs_one_task_at_a_time_until_it_is_cancelled()
    {
        var (platform, behaviour) = StartEngine();
        var runs = 0;
        var delayer = new Delayer(behaviour);
        for (var i = 1; i <= 2; i++)
        {
            delayer.Schedule(() => runs++, 1);
            delayer.Schedule(() => runs++, 1); // ignored, because a task is waiting
            Pass(platform, 1.2);
            Assert.Equal(i, runs);
        }
        delayer.Schedule(() => runs++, 1);
        delayer.Cancel();
        Pass(platform, 1.2);
        delayer.Schedule(() => runs++, 1); // ignored, because the delayer has been cancelled
        Pass(platform, 1.2);
        Assert.Equal(2, runs);
        Loop.Stop();
    }

    private static (Headless Platform, VantorBehaviour Behaviour) StartEngine()
    {
        var platform = new Headless();
        Loop.Start(platform);
        return (platform, new SceneObject("sdk").AddComponent<VantorBehaviour>());
    }

    private static void Pass(Headless platform, double seconds)
    {
        for (var left = seconds; left > 0; left -= 0.1)
        {
            platform.RunFrame(0.1);
        }
    }
}
