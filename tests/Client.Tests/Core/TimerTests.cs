using Vantor.Tools;
using Vantor.UI.Compents;

namespace Vantor.Tests.Core;

/// <summary>Tests timers, countdowns and delayed calls.</summary>
public sealed class TimerTests
{
    [Fact]
    public void Timers_get_the_time_since_their_last_call()
    {
        using var engine = new BareEngine();
        engine.RunFrame(0.25);
        var timers = SysTimer.GetInstance();
        var early = new List<float>();
        var late = new List<float>();
        timers.AddOneSecondTimer(early.Add);
        Pass(0.75);
        timers.AddOneSecondTimer(late.Add);
        Pass(2);
        timers.RemoveOneSecondTimer(early.Add);
        Pass(1);

        // The timers are called at 1.5, 2.5 and 3.5 seconds.
        Assert.Equal([1.25f, 1], early); // added at 0.25 seconds, and removed at 3
        Assert.Equal([0.5f, 1, 1], late); // added at 1 second

        void Pass(double seconds)
        {
            for (; seconds > 0; seconds -= 0.25)
            {
                engine.RunFrame(0.25);
                timers.DoOneSecond();
            }
        }
    }

    [Fact]
    public void Removing_a_timer_does_not_skip_the_next_one()
    {
        using var engine = new BareEngine();
        engine.RunFrame(1);
        var timers = SysTimer.GetInstance();
        var calls = new List<float>();
        timers.AddOneSecondTimer(RemoveItself);
        timers.AddOneSecondTimer(calls.Add);
        for (var second = 0; second < 5; second++)
        {
            engine.RunFrame(1);
            timers.DoOneSecond();
        }
        Assert.Equal(5, calls.Sum()); // 5 seconds have passed; a skipped call would lose one of them

        void RemoveItself(float seconds)
        {
            if (calls.Count == 2)
            {
                timers.RemoveOneSecondTimer(RemoveItself);
            }
        }
    }

    [Fact]
    public void Timers_get_the_whole_time_of_a_long_frame()
    {
        using var engine = new BareEngine();
        var calls = new List<float>();
        engine.RunFrame(0.5);
        SysTimer.GetInstance().DoOneSecond(); // the first call begins to measure the time, and calls no timers
        SysTimer.GetInstance().AddOneSecondTimer(calls.Add);
        foreach (var frame in new[] { 60, 1 }) // lengths in seconds
        {
            engine.RunFrame(frame);
            SysTimer.GetInstance().DoOneSecond();
        }
        Assert.Equal([60, 1], calls);
    }

    [Fact]
    public void Countdowns_continue_while_the_device_sleeps()
    {
        using var game = TestGame.Playing();
        var countdown = new SceneObject("Countdown", new RectTransform()).AddComponent<Label>().Owner.AddComponent<TimeTextCtrl>();
        countdown.ShowTime(10_000);
        game.Pass(1);
        game.Clock.Pass(9000); // the device sleeps for 9000 seconds
        game.Until(() => (long)SysMgr.GetInstance().ServerTime_Second > game.Clock.Seconds - 5, "the next heartbeat");
        Assert.InRange(countdown._Time, 900, 1000);
    }

    [Fact]
    public void Server_time_advances_between_heartbeats()
    {
        using var game = TestGame.Playing();
        var before = SysMgr.GetInstance().ServerTime_Millisecond;
        game.Pass(10);
        Assert.InRange(SysMgr.GetInstance().ServerTime_Millisecond - before, 9_990u, 10_040u);
    }

    [Fact]
    public void Delayed_calls_run_once_unless_their_object_is_destroyed()
    {
        using var engine = new BareEngine();
        var timers = SysTimer.GetInstance();
        var (stays, goes) = (new SceneObject("stays"), new SceneObject("goes"));
        var called = new List<string>();
        timers.DelayExcute(target => timers.DelayExcute(again => called.Add($"{again.Name} again"), target), stays);
        timers.DelayExcute(target => called.Add(target.Name), goes);
        timers.DelayExcute(target => called.Add(target.Name), stays);
        EngineObject.DestroyNow(goes);

        timers.DoDelayExcute();
        Assert.Equal(["stays"], called);
        timers.DoDelayExcute();
        timers.DoDelayExcute();
        Assert.Equal(["stays", "stays again"], called);

        timers.DelayExcute(_ => called.Add("withdrawn"), stays);
        timers.DelayExcute(_ => called.Add("kept"), stays);
        timers.RemoveDelayExcute(stays); // cancels only the first call for this object
        timers.DoDelayExcute();
        Assert.Equal("kept", Assert.Single(called[2..]));
    }

    [Fact]
    public void Tip_hidden_for_today_returns_tomorrow()
    {
        using var game = TestGame.Playing();
        var tip = new OnceADayShow("Tip", "Tip_NextTime");
        Assert.True(tip.CheckCanShow());

        tip.SetIsOnceADay(true);
        Assert.False(tip.CheckCanShow());

        // After a login on a later day, the tip is shown again.
        for (var day = 1; day < 3; day++)
        {
            SysMgr.GetInstance().SysMgr_OnGameServerConnectedCallback(new() { ServerTime = (long)SysMgr.GetInstance().GetNextDayTime() * 1000 });
            Assert.True(tip.CheckCanShow());
        }
        UserDataManager.GetInstance().SetInt("Tip_NextTime", (int)SysMgr.Today + 40); // 40 days ahead, saved while the clock was wrong
        Assert.True(tip.CheckCanShow());
    }
}
