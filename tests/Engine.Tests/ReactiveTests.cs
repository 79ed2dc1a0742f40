using R3;

namespace Vantor.Engine.Tests;

/// <summary>Tests the message broker, timers, awaited tasks and object pools.</summary>
public class ReactiveTests
{
    private readonly Headless _platform = new();
    private readonly List<string> _calls = [];

    public ReactiveTests() => Loop.Start(_platform);

    [Fact]
    public void Broker_delivers_immediately_in_order_despite_errors()
    {
        var broker = MessageBroker.Default;
        var first = broker.Receive<int>().Subscribe(number => _calls.Add($"a{number}"));
        broker.Receive<int>().Subscribe(number =>
        {
            if (number == 1)
            {
                broker.Publish(2); // delivered at once, so the handlers below receive 2 before 1
                throw new InvalidOperationException("expected");
            }
        });
        broker.Receive<int>().Take(1).Subscribe(number => _calls.Add($"once{number}"));
        broker.Receive<int>().Subscribe(number => _calls.Add($"b{number}"));
        broker.Receive<object>().Subscribe(_ => _calls.Add("another type"));

        Assert.Single(Logged.During(() => broker.Publish(1)));
        Assert.Equal("a1 a2 once2 b2 b1", string.Join(' ', _calls));

        first.Dispose();
        broker.Receive<int>().Subscribe(number => _calls.Add($"c{number}"));
        _calls.Clear();
        broker.Publish(3);
        Assert.Equal("b3 c3", string.Join(' ', _calls));
    }

    [Fact]
    public void Timers_follow_real_time_and_end_with_their_component()
    {
        var owner = new SceneObject("owner").Transform;
        Time.Scale = 0;
        Observable.Interval(TimeSpan.FromSeconds(1)).Subscribe(_ => _calls.Add($"{Time.RealNow:0.0}")).AddTo(owner);
        Observable.Timer(TimeSpan.FromSeconds(0.5)).Subscribe(_ => _calls.Add("once"));
        Observable.TimerFrame(2).Subscribe(_ => _calls.Add($"frame {Time.FrameCount}"));
        RunFrames(25);
        EngineObject.DestroyNow(owner.Owner);
        RunFrames(20);
        Assert.Equal("frame 2, once, 1.0, 2.0", string.Join(", ", _calls));
    }

    [Fact]
    public void Awaited_tasks_resume_in_the_frame_loop_unless_they_are_cancelled()
    {
        using var cancel = new CancellationTokenSource();
        async Task Steps()
        {
            await Tasks.Delay(0.2f);
            _calls.Add($"{Time.FrameCount}");
            await Task.WhenAll(Tasks.NextFrame(), Task.Run(static () => { }));
            _calls.Add("next");
            await Tasks.Until(static () => false, cancel.Token);
            _calls.Add("never");
        }
        var steps = Steps();
        steps.Forget();
        while (!_calls.Contains("next"))
        {
            RunFrames(1);
        }
        cancel.Cancel();
        RunFrames(2);
        Assert.True(steps.IsCanceled);
        Assert.Equal("2 next", string.Join(' ', _calls));
    }

    [Fact]
    public void Pool_rents_the_object_that_was_returned_first()
    {
        var pool = new TransformPool();
        pool.PreloadAsync(count: 3, batch: 2).Forget();
        Assert.Equal(2, pool.Count);
        RunFrames(1);
        Assert.Equal(3, pool.Count);
        var first = pool.Rent();
        Assert.Equal(("0", true), (first.Name, first.Owner.ActiveSelf));
        pool.Return(first);
        Assert.Equal("1 2 0 3", string.Join(' ', Enumerable.Range(0, 4).Select(_ => pool.Rent().Name)));
        pool.Dispose();
        Assert.Equal("ObjectPool was already disposed.", Assert.Throws<ObjectDisposedException>(() => pool.Rent()).Message);
    }

    /// <summary>Runs frames of a tenth of a second each.</summary>
    private void RunFrames(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            _platform.RunFrame(0.1 + 1e-7); // a little more, so that rounding doesn't delay anything by a frame
        }
    }

    private sealed class TransformPool : ObjectPool<Transform>
    {
        private int _createdCount;

        protected override Transform CreateInstance() => new SceneObject($"{_createdCount++}").Transform;
    }
}
