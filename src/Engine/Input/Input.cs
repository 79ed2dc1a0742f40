using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>The player's touches, keys and mouse movements in the current frame.</summary>
public static class Input
{
    private static readonly List<Touch> _touches = [];

    /// <summary>Two artificial fingers, which pinch when the player turns the mouse wheel.</summary>
    private static readonly WheelFingers _wheelFingers = new();
    private static double _lastInputTime;

    /// <summary>Receives the input of the platform or of a test.</summary>
    public static InputFeed Feed { get; private set; } = new();

    /// <summary>The fingers on the screen, and those lifted in this frame.</summary>
    public static ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(_touches);

    /// <summary>Whether the player turns the mouse wheel, which is reported as two touches. They zoom, but aren't taps.</summary>
    public static bool IsWheelTurning => Touches is [{ IsFromWheel: true }, ..];

    /// <summary>Whether several fingers are reported. If not, only the first is, and the wheel creates no artificial fingers.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>Position of the mouse or the first finger, in screen points.</summary>
    public static Vector2 PointerPosition { get; private set; }

    /// <summary>Notches of the wheel in this frame, positive away from the player.</summary>
    public static float Wheel { get; private set; }

    /// <summary>Characters typed in this frame.</summary>
    public static string Text { get; private set; } = "";

    /// <summary>The text that the player is putting together with an input method. <see cref="Text"/> gets the finished one.</summary>
    public static string UnfinishedText => Feed.UnfinishedText;

    /// <summary>Seconds since the player last did anything.</summary>
    public static double Idle => Time.RealNow - _lastInputTime;

    private static InputFeed.KeyState[] Keys { get; set; } = new InputFeed.KeyState[Feed.Keys.Length];

    /// <summary>Whether the key went down since the last frame. <see cref="IsHeld"/> is true for as long as it is down.</summary>
    public static bool IsPressed(Key key) => Keys[(int)key].WasPressed;

    public static bool IsHeld(Key key) => Keys[(int)key].IsDown;

    /// <summary>
    /// Whether the key was down at any time since the last frame, even if it is up again. For Control and Shift, which change the meaning of other keys.
    /// </summary>
    public static bool WasHeld(Key key) => Keys[(int)key] is { IsDown: true } or { WasPressed: true } or { WasReleased: true };

    /// <summary>Whether the key went up since the last frame.</summary>
    public static bool IsReleased(Key key) => Keys[(int)key].WasReleased;

    /// <summary>Whether the key was pressed, or repeats because it is held. For keys that edit text.</summary>
    public static bool IsTyped(Key key) => Keys[(int)key].WasPressed || Keys[(int)key].IsRepeated;

    /// <summary>Reads the input since the last frame. Called at the beginning of each frame.</summary>
    internal static void Update(IPlatform platform)
    {
        platform.ReadInput(Feed);
        PointerPosition = Feed.PointerPosition;
        Wheel = Feed.WheelSteps;
        var zoomSteps = MultiTouch ? Feed.ZoomSteps : 0;
        Text = Feed.TypedText;
        Feed.Keys.CopyTo(Keys, 0);
        _lastInputTime = Feed.IsUsed ? Time.RealNow : _lastInputTime;
        Feed.EndFrame();

        _touches.Clear();
        if (_wheelFingers.Update(zoomSteps, PointerPosition, Time.UnscaledDelta, Feed.IsTouched, _touches))
        {
            return; // real fingers are reported only after the artificial fingers have gone
        }
        foreach (var finger in Feed.Fingers)
        {
            UpdateFinger(finger);
        }
        _touches.Sort(static (a, b) => a.FingerId.CompareTo(b.FingerId));
    }

    internal static void Reset()
    {
        Feed = new InputFeed();
        Keys = new InputFeed.KeyState[Feed.Keys.Length];
        _wheelFingers.Reset();
        _touches.Clear();
        (PointerPosition, Wheel, Text, MultiTouch) = (default, 0, "", true);
        _lastInputTime = 0;
    }

    /// <summary>Begins, continues or ends the touch that belongs to a finger.</summary>
    private static void UpdateFinger(InputFeed.FingerState finger)
    {
        var (position, isDown, hasChanged) = (finger.Position, finger.IsDown, false);
        if (!finger.IsCancelled && finger.Changes.TryPeek(out var change))
        {
            // The end of a drag takes two frames: first the finger moves, then it is lifted. In slow frames, the movement would get lost otherwise.
            var hasMoved = finger.TouchId >= 0 && !change.IsDown && Vector2.Distance(change.Position, finger.LastPosition) > Finger.DragThreshold;
            (position, isDown, hasChanged) = (change.Position, change.IsDown || hasMoved, !hasMoved);
        }
        if (hasChanged)
        {
            finger.Changes.Dequeue();
        }
        if (finger.TouchId < 0)
        {
            var id = FindLowestFreeId();
            if (hasChanged && isDown && (MultiTouch || id == 0))
            {
                finger.TouchId = id;
                finger.LastPosition = position;
                _touches.Add(new Touch(id, position, default, TouchPhase.Began));
            }
            return;
        }
        var delta = position - finger.LastPosition;
        finger.LastPosition = position;
        var phase = GetPhase(finger, isDown, delta);
        _touches.Add(new Touch(finger.TouchId, position, delta, phase));
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
        {
            finger.TouchId = -1;
            finger.IsCancelled = false;
        }
    }

    private static TouchPhase GetPhase(InputFeed.FingerState finger, bool isDown, Vector2 delta)
    {
        if (finger.IsCancelled)
        {
            return TouchPhase.Cancelled;
        }
        if (!isDown)
        {
            return TouchPhase.Ended;
        }
        if (!MultiTouch && finger.TouchId > 0)
        {
            return TouchPhase.Cancelled;
        }
        return delta == default ? TouchPhase.Stationary : TouchPhase.Moved;
    }

    private static int FindLowestFreeId()
    {
        var taken = 0; // one bit for each id
        foreach (var finger in Feed.Fingers)
        {
            taken |= finger.TouchId < 0 ? 0 : 1 << finger.TouchId;
        }
        foreach (var touch in _touches)
        {
            taken |= 1 << touch.FingerId;
        }
        return BitOperations.TrailingZeroCount(~taken);
    }
}
