namespace Vantor.Engine.Tests;

public class TweenTests
{
    private readonly Headless _platform = new();
    private readonly List<string> _calls = [];
    private float _value;

    public TweenTests() => Loop.Start(_platform);

    /// <param name="ease">The number of an <see cref="Ease"/>, as tables and assets store it.</param>
    [Theory]
    [InlineData(1, 0.25f, 0.25f)]
    [InlineData(2, 0.5f, 0.29289f)]
    [InlineData(6, 0.5f, 0.75f)]
    [InlineData(10, 0.25f, 0.0625f)]
    [InlineData(17, 0.5f, 0.03125f)]
    [InlineData(21, 0.5f, 0.86603f)]
    [InlineData(24, 0.5f, 1.015625f)]
    [InlineData(27, 0.5f, 1.08770f)]
    [InlineData(28, 0.25f, -0.09968f)]
    [InlineData(30, 0.5f, 0.765625f)]
    [InlineData(0, 0.5f, 0.75f)]
    public void Eases_have_their_standard_shapes(int ease, float time, float expected)
    {
        Assert.Equal(expected, Eases.At((Ease)ease, time), 0.0001f);
        Assert.Equal(0, Eases.At((Ease)ease, 0), 0.0001f);
        Assert.Equal(1, Eases.At((Ease)ease, 1), 0.0001f);
    }

    [Theory]
    [InlineData(1, LoopKind.Restart, "2 4 6 8 10")]
    [InlineData(2, LoopKind.Restart, "2 4 6 8 0 2 4 6 8 10")]
    [InlineData(2, LoopKind.BackAndForth, "2 4 6 8 10 8 6 4 2 0")]
    [InlineData(2, LoopKind.Incremental, "2 4 6 8 10 12 14 16 18 20")]
    public void Tween_repeats_according_to_its_loop_kind(int loops, LoopKind kind, string expected)
    {
        TweenValue(10, 0.5f).SetLoops(loops, kind);
        Assert.Equal(expected, RunAndGetValues(expected.Split(' ').Length));
    }

    [Fact]
    public void Start_value_is_read_after_the_delay()
    {
        TweenValue(10, 0.2f).SetDelay(0.3f).OnStart(() => _calls.Add("start"));
        _value = 4;
        RunFrames(3);
        Assert.Equal(["start"], _calls);
        Assert.Equal(4, _value, 0.001f);
        RunFrames(1);
        Assert.Equal(7, _value, 0.001f);
    }

    [Fact]
    public void Sequence_starts_each_part_at_its_time_and_can_run_backwards()
    {
        Tween Record(string name, Tween tween) => tween.OnStart(() => _calls.Add(name)).OnComplete(() => _calls.Add(name + " done"));
        var sequence = new Sequence().Append(Record("a", TweenValue(10, 0.2f))).AppendInterval(0.1f).Append(Record("b", TweenValue(0, 0.2f)))
            .Insert(0.3f, Record("c", Tween.To(() => 0f, _ => { }, 1, 0))).Keep();

        Assert.Equal("5 10 10 5 0", RunAndGetValues(5));
        Assert.Equal("a, a done, b, c, c done, b done", string.Join(", ", _calls));
        Assert.True(sequence.IsComplete && sequence.IsActive);

        sequence.PlayBackwards();
        RunFrames(1);
        Assert.Equal(5, _value, 0.001f);
        sequence.Restart();
        RunFrames(1);
        Assert.Equal(5, _value, 0.001f);
        sequence.PlayBackwards();
        sequence.Complete();
        RunFrames(1);
        Assert.Equal(0, _value, 0.001f);
        sequence.Rewind();
        Assert.Equal(0, _value, 0.001f);
    }

    [Fact]
    public void Ending_tween_calls_update_then_complete_then_kill()
    {
        var record = (string text) => (Action)(() => _calls.Add(text));
        TweenValue(10, 0.1f).OnUpdate(record("update")).OnComplete(record("complete")).OnKill(record("kill"));
        RunFrames(2);
        Assert.Equal("update, complete, kill", string.Join(", ", _calls));

        _calls.Clear();
        var killed = TweenValue(0, 1).SetTarget("id").OnComplete(record("complete")).OnKill(record("kill"));
        RunFrames(5);
        Tween.KillAll("id");
        RunFrames(1);
        Assert.Equal("kill", string.Join(", ", _calls));
        Assert.Equal(5, _value, 0.001f);
        Assert.False(killed.IsActive);
    }

    [Fact]
    public void Callbacks_may_create_and_kill_tweens_or_fail()
    {
        var other = TweenValue(100, 1);
        TweenValue(10, 0.1f).OnComplete(() =>
        {
            other.Kill();
            Tween.To(() => 0f, value => _calls.Add($"{value:0}"), 1, 0.1f);
            throw new InvalidOperationException("expected");
        });
        var errors = Logged.During(() => RunFrames(2));
        Assert.Single(errors);
        Assert.Equal(["1"], _calls);
    }

    [Fact]
    public void Tween_runs_its_full_time_unless_its_target_is_destroyed()
    {
        var thing = new SceneObject("thing").Transform;
        var tween = thing.TweenLocalPosition(thing.LocalPosition, 0.3f).OnComplete(() => _calls.Add("waited")); // lasts 0.3 seconds, although the object is already at this position
        RunFrames(2);
        Assert.Empty(_calls);
        RunFrames(1);
        Assert.Equal(["waited"], _calls);
        Assert.False(tween.IsActive);

        var sequence = new Sequence().Append(thing.TweenScale(2, 1)).OnComplete(() => _calls.Add("never")).Keep();
        RunFrames(1);
        EngineObject.DestroyNow(thing.Owner);
        Assert.Empty(Logged.During(() => RunFrames(10)));
        Assert.False(sequence.IsActive);
        Assert.Equal(["waited"], _calls);
    }

    [Fact]
    public void Only_automatic_tweens_advance_with_game_time()
    {
        var manual = 0f;
        Tween.To(() => manual, value => manual = value, 10, 1).SetEase(Ease.Linear).Manually();
        TweenValue(10, 1);
        Time.Scale = 0.5f;
        RunFrames(4);
        Assert.Equal((0, 2), (manual, MathF.Round(_value, 3)));
        Tween.AdvanceManual(0.3f);
        Assert.Equal((3, 2), (MathF.Round(manual, 3), MathF.Round(_value, 3)));
    }

    [Fact]
    public void Tween_does_not_jump_ahead_in_a_shortened_frame()
    {
        TweenValue(10, 1);
        Time.ShortenFrame();
        Assert.Equal("0.33 1.33", RunAndGetValues(2)); // both frames take 0.1 seconds, but the first one counts only 1/30 of a second
    }

    [Fact]
    public void Tweens_created_while_all_are_killed_stay_alive()
    {
        const int end = 123_456_789; // large whole numbers arrive exactly, although a float would round them
        void Next() => Tween.To(() => 0, value => _calls.Add($"{value}"), end, 1).SetTarget("id").OnComplete(Next);
        Next();
        Tween.KillAll("id", complete: true);
        Assert.Equal(["123456789"], _calls);
    }

    [Fact]
    public void Object_moved_while_shaking_keeps_its_new_position()
    {
        var thing = new SceneObject("thing").Transform;
        thing.ShakePosition(0.5f, new(1));
        thing.ShakeScale(0.5f, new(1));
        RunFrames(2);
        Assert.NotEqual(Vector3.Zero, thing.LocalPosition);
        thing.ShakePosition(0.5f, new(1));
        thing.ShakeScale(0.5f, new(1));
        thing.LocalPosition += new Vector3(5, 0, 0);
        RunFrames(6);
        Assert.True(Vector3.Distance(thing.LocalPosition, new(5, 0, 0)) < 1e-4f);
        Assert.True(Vector3.Distance(thing.LocalScale, Vector3.One) < 1e-4f);
    }

    [Fact]
    public void Each_swing_of_a_shake_follows_the_ease()
    {
        var thing = new SceneObject("thing").Transform;
        var jumpAtEnd = new Curve(new CurveKey(0, 0, 0, float.PositiveInfinity), new CurveKey(1, 1));
        thing.ShakePosition(1, new(1), vibrations: 2).SetEase(jumpAtEnd); // the object jumps away after half a second, and back after a second
        RunFrames(4);
        Assert.Equal(Vector3.Zero, thing.LocalPosition);
        RunFrames(2);
        var swing = thing.LocalPosition;
        Assert.NotEqual(Vector3.Zero, swing);
        RunFrames(3);
        Assert.Equal(swing, thing.LocalPosition);
        RunFrames(1);
        Assert.Equal(Vector3.Zero, thing.LocalPosition);
    }

    [Fact]
    public void A_path_goes_through_its_points_facing_ahead()
    {
        var thing = new SceneObject("thing").Transform;
        thing.TweenPath([new(0, 0, 10), new(10, 0, 10)], 1).FaceAhead().SetEase(Ease.Linear);
        RunFrames(5);
        Assert.True(Vector3.Distance(thing.Position, new(0, 0, 10)) < 0.5f);
        RunFrames(4);
        Assert.True(thing.Forward.X > 0.8f);
        RunFrames(1);
        Assert.Equal(new Vector3(10, 0, 10), thing.Position);
    }

    [Theory]
    [InlineData(0.5f, 5)]
    [InlineData(-1, 0)]
    [InlineData(1.25f, 7.5f)]
    [InlineData(2.5f, 5)]
    [InlineData(3, 10)]
    public void Curves_pass_their_keys_and_wrap(float time, float expected)
    {
        var curve = Curve.Linear(0, 0, 1, 10);
        curve.WrapAfter = CurveWrap.PingPong;
        Assert.Equal(expected, curve.At(time), 0.001f);
    }

    [Fact]
    public void Curves_support_infinite_tangents_and_weights()
    {
        var steps = new Curve(new CurveKey(0, 1, 0, float.PositiveInfinity), new CurveKey(1, 2));
        Assert.Equal((1f, 2f), (steps.At(0.99f), steps.At(1)));
        var heavy = new Curve(new CurveKey(0, 0, OutWeight: 0.9f), new CurveKey(1, 1));
        Assert.True(heavy.At(0.5f) < 0.35f);
        Assert.Equal(0.5f, Curve.EaseInOut(0, 0, 1, 1).At(0.5f), 0.001f);
    }

    private Tween TweenValue(float end, float seconds) => Tween.To(() => _value, value => _value = value, end, seconds).SetEase(Ease.Linear);

    /// <summary>Runs frames of a tenth of a second each. Returns the value after each frame.</summary>
    private string RunAndGetValues(int frames) => string.Join(' ', Enumerable.Range(0, frames).Select(_ =>
    {
        RunFrames(1);
        return $"{_value:0.##}";
    }));

    /// <summary>Runs frames of a tenth of a second each.</summary>
    private void RunFrames(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            _platform.RunFrame(0.1 + 1e-7); // slightly longer, so that rounding errors don't delay the end of a tween by a frame
        }
    }
}
