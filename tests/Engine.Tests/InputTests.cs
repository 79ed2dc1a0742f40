namespace Vantor.Engine.Tests;

/// <summary>Tests how the game receives touches, keys and the movements of the mouse wheel.</summary>
public class InputTests
{
    private readonly Headless _platform = new();

    public InputTests() => Loop.Start(_platform);

    [Fact]
    public void Touches_change_phase_once_a_frame_and_reuse_ids()
    {
        Input.Feed.Finger(0, new(10, 10), isDown: true);
        Input.Feed.Finger(0, new(10, 10), isDown: false);
        Assert.Equal("0 Began", RunFrame());
        Assert.Equal("0 Ended", RunFrame());
        Assert.Equal("", RunFrame());

        Input.Feed.Finger(3, new(10, 10), isDown: true);
        Assert.Equal("0 Began", RunFrame());
        Input.Feed.Finger(5, new(50, 50), isDown: true);
        Input.Feed.Finger(3, new(12, 13), isDown: true);
        Assert.Equal("0 Moved, 1 Began", RunFrame());
        Assert.Equal(new Vector2(2, 3), Input.Touches[0].Delta);
        Input.Feed.Finger(3, new(12, 13), isDown: false);
        Assert.Equal("0 Ended, 1 Stationary", RunFrame());
        Input.Feed.Finger(3, new(12, 13), isDown: true);
        Assert.Equal("0 Began, 1 Stationary", RunFrame());
        Input.MultiTouch = false;
        Assert.Equal("0 Stationary, 1 Cancelled", RunFrame());
        Assert.Equal("0 Stationary", RunFrame());
    }

    [Fact]
    public void Cancelled_touch_ends_once_and_the_next_press_is_new()
    {
        Input.Feed.Finger(0, new(10, 10), isDown: true);
        RunFrame();
        Input.Feed.CancelTouches();
        Input.Feed.Finger(0, new(10, 10), isDown: false); // a window that loses the focus also reports the mouse button as released
        Assert.Equal("0 Cancelled", RunFrame());
        Assert.Equal("", RunFrame());
        Input.Feed.Finger(0, new(10, 10), isDown: true);
        Assert.Equal("0 Began", RunFrame());
        Assert.Equal("0 Stationary", RunFrame());
    }

    [Fact]
    public void Idle_time_is_reset_only_by_real_input()
    {
        Action[] inputs =
        [
            static () => Input.Feed.SetPointer(new(20, 20)), static () => Input.Feed.Finger(0, new(20, 20), isDown: true),
            static () => Input.Feed.Finger(0, new(20, 20), isDown: false), static () => Input.Feed.AddWheelSteps(-1),
            static () => Input.Feed.Key(Key.A, isDown: true),
        ];
        foreach (var feedInput in inputs)
        {
            feedInput();
            _platform.RunFrame(1);
            Assert.Equal(0, Input.Idle);
            Input.Feed.Key(Key.A, isDown: false);
            _platform.RunFrame(1);
            Input.Feed.SetPointer(Input.PointerPosition);
            Input.Feed.AddWheelSteps(0);
            Input.Feed.Key(Key.B, isDown: false);
            _platform.RunFrame(1);
            Assert.True(Input.Idle >= 1);
        }
    }

    [Fact]
    public void Wheel_simulates_a_pinch_until_a_real_touch_begins()
    {
        Input.Feed.SetPointer(new(300, 400));
        Input.Feed.AddWheelSteps(1);
        Assert.Equal("0 Began, 1 Began", RunFrame());
        Assert.Equal(1, Input.Wheel);
        var distance = GetFingerDistance();
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal("0 Stationary, 1 Moved", RunFrame());
            Assert.True(GetFingerDistance() > distance + 5);
            distance = GetFingerDistance();
        }
        Assert.Equal("0 Ended, 1 Ended", RunFrame());
        Assert.Equal("", RunFrame());
        Input.Feed.AddWheelSteps(3, isSideways: true);
        Assert.Equal("", RunFrame());
        Assert.Equal(3, Input.Wheel);

        Input.Feed.AddWheelSteps(-5);
        RunFrame();
        Assert.Equal(distance, GetFingerDistance()); // a new pinch begins with the distance of the last one, because a sudden change would zoom
        RunFrame();
        Assert.True(GetFingerDistance() < distance - 5);
        Input.Feed.Finger(0, new(300, 400), isDown: true);
        Assert.Equal("0 Ended, 1 Ended", RunFrame());
        Assert.Equal("0 Began", RunFrame());
        Assert.False(Input.Touches[0].IsFromWheel);
    }

    [Fact]
    public void Long_turning_of_the_wheel_never_zooms_the_other_way()
    {
        var distance = 0f; // between the two fingers; 0 while no finger touches the screen
        for (var frame = 0; frame < 100; frame++)
        {
            Input.Feed.AddWheelSteps(1);
            RunFrame();
            var last = distance;
            distance = Input.Touches.IsEmpty ? 0 : GetFingerDistance();
            Assert.True(distance == 0 || distance >= last, $"from {last} to {distance} in frame {frame}");
        }
    }

    [Fact]
    public void A_key_is_pressed_and_released_for_one_frame_each()
    {
        Input.Feed.Key(Key.Escape, isDown: true);
        RunFrame();
        Assert.True(Input.IsPressed(Key.Escape) && Input.IsHeld(Key.Escape) && !Input.IsReleased(Key.Escape));
        Input.Feed.Repeat(Key.Escape);
        RunFrame();
        Assert.True(!Input.IsPressed(Key.Escape) && Input.IsHeld(Key.Escape) && Input.IsTyped(Key.Escape));
        Input.Feed.Key(Key.Escape, isDown: false);
        RunFrame();
        Assert.True(Input.IsReleased(Key.Escape) && !Input.IsHeld(Key.Escape));
        RunFrame();
        Assert.False(Input.IsReleased(Key.Escape));
    }

    /// <param name="steps">
    /// Each step is a time in milliseconds, and a pressed key, such as "H", or a text that arrives, such as "h". The input method uses the keys in
    /// brackets, so they don't reach the game.
    /// </param>
    [Theory]
    [InlineData("0 H, 80 A, 160 O, 300 [Enter], 310 hao, 500 Enter")]
    [InlineData("0 N, 90 I, 400 [Escape], 500 Escape")]
    [InlineData("0 N, 90 I, 400 [Backspace], 500 [Backspace], 600 Backspace")]
    [InlineData("0 N, 90 I, 400 [Left], 500 [Space], 510 text, 700 Left")]
    [InlineData("0 H, 10 h, 200 Enter")]
    [InlineData("0 H, 20 h, 30 I, 50 Enter, 60 i, 200 Backspace")] // without an input method, but the text arrives late
    public void Keys_of_an_input_method_are_recognised(string steps)
    {
        var inputMethod = new InputMethod();
        foreach (var step in steps.Split(", "))
        {
            var (time, name) = (double.Parse(step.Split(' ')[0]) / 1000, step.Split(' ')[1]);
            if (!Enum.TryParse<Key>(name.Trim('[', ']'), out var key))
            {
                inputMethod.EndComposition();
                continue;
            }
            var isUsed = name.StartsWith('[');
            Assert.Equal((step, isUsed, isUsed), (step, inputMethod.HandlePress(key, time), inputMethod.Uses(key)));
            inputMethod.Release(key);
            Assert.False(inputMethod.Uses(key));
        }
    }

    [Fact]
    public void Shortcuts_are_no_keys_of_an_input_method()
    {
        var inputMethod = new InputMethod();
        inputMethod.HandlePress(Key.Control, 0);
        inputMethod.HandlePress(Key.V, 0);
        inputMethod.Release(Key.Control);
        Assert.False(inputMethod.HandlePress(Key.Enter, 1));
    }

    private static float GetFingerDistance() => Vector2.Distance(Input.Touches[0].Position, Input.Touches[1].Position);

    private string RunFrame()
    {
        _platform.RunFrame(1 / 30.0);
        return string.Join(", ", Input.Touches.ToArray().Select(touch => $"{touch.FingerId} {touch.Phase}"));
    }
}
