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
    public void Clicks_within_one_frame_begin_and_end_where_they_happened()
    {
        foreach (var x in (float[])[10, 20, 30])
        {
            Input.Feed.Finger(0, new(x, 0), isDown: true);
            Input.Feed.SetPointer(new(x + 1, 0));
            Input.Feed.Finger(0, new(x + 2, 0), isDown: false);
        }
        Input.Feed.SetPointer(new(90, 0));
        foreach (var x in (float[])[10, 12, 20, 22]) // the third click is too much
        {
            RunFrame();
            Assert.Equal(x, Input.Touches[0].Position.X);
        }
        Assert.Equal("", RunFrame());
        Assert.Equal(90, Input.PointerPosition.X);
    }

    [Fact]
    public void Drag_within_one_frame_moves_the_finger_before_it_is_lifted()
    {
        Input.Feed.Finger(0, new(10, 0), isDown: true);
        Input.Feed.SetPointer(new(60, 0));
        Input.Feed.Finger(0, new(110, 0), isDown: false);
        Input.Feed.SetPointer(new(300, 0));
        Assert.Equal("0 Began", RunFrame());
        Assert.Equal("0 Moved", RunFrame());
        Assert.Equal(new Vector2(100, 0), Input.Touches[0].Delta);
        Assert.Equal("0 Ended", RunFrame());
        Assert.Equal(new Vector2(110, 0), Input.Touches[0].Position);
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

    [Theory]
    [InlineData(60, 1, 3)]
    [InlineData(60, 10, 30)]
    [InlineData(20, 10, 10)]
    [InlineData(5, -10, 3)]
    public void Wheel_zooms_for_the_same_time_and_distance_at_every_frame_rate(int frameRate, int notches, int movedFrames)
    {
        Input.Feed.AddWheelSteps(notches);
        Assert.Equal("0 Began, 1 Began", RunFrame(frameRate));
        var distance = GetFingerDistance();
        for (var i = 0; i < movedFrames; i++)
        {
            Assert.Equal("0 Stationary, 1 Moved", RunFrame(frameRate));
        }
        Assert.Equal(distance + (notches * 36), GetFingerDistance());
        Assert.Equal("0 Ended, 1 Ended", RunFrame(frameRate));
    }

    [Fact]
    public void Long_turning_of_the_wheel_zooms_on_and_never_the_other_way()
    {
        var distance = 0f; // between the two fingers; 0 while no finger touches the screen
        var zoomed = 0f;
        for (var frame = 0; frame < 100; frame++)
        {
            Input.Feed.AddWheelSteps(1);
            RunFrame();
            var last = distance;
            distance = Input.Touches.IsEmpty ? 0 : GetFingerDistance();
            Assert.True(distance == 0 || distance >= last, $"from {last} to {distance} in frame {frame}");
            zoomed += distance == 0 || last == 0 ? 0 : distance - last;
        }
        Assert.True(zoomed > 1000); // more than one pinch could do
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

    private static float GetFingerDistance() => Vector2.Distance(Input.Touches[0].Position, Input.Touches[1].Position);

    private string RunFrame(double frameRate = 60)
    {
        _platform.RunFrame(1 / frameRate);
        return string.Join(", ", Input.Touches.ToArray().Select(touch => $"{touch.FingerId} {touch.Phase}"));
    }
}
