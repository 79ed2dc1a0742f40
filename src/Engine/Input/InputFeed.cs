namespace Vantor.Engine;

/// <summary>
/// Collects the input of the platform or of a test. A finger or key keeps its state until the next change. A press and its
/// release between two frames still count as a whole press, and a touch begins and ends where they have happened.
/// </summary>
public sealed class InputFeed
{
    private const int _fingerCount = 10;

    /// <summary>Presses and releases of a finger that can wait for a frame. More clicks are ignored, because they would take effect long after the player has stopped.</summary>
    private const int _maxWaitingChanges = 4;

    internal readonly FingerState[] Fingers = [.. Enumerable.Range(0, _fingerCount).Select(_ => new FingerState())];
    internal readonly KeyState[] Keys = new KeyState[Enum.GetValues<Key>().Length];

    /// <summary>Whether a finger is on the screen, or its touch hasn't ended yet.</summary>
    internal bool IsTouched
    {
        get
        {
            foreach (var finger in Fingers)
            {
                if (finger.IsDown || finger.Changes.Count > 0 || finger.TouchId >= 0)
                {
                    return true;
                }
            }
            return false;
        }
    }

    internal Vector2 PointerPosition { get; private set; }

    internal float WheelSteps { get; private set; }

    /// <summary>Like <see cref="WheelSteps"/>, but without sideways swipes on a touchpad, because these don't zoom.</summary>
    internal float ZoomSteps { get; private set; }

    internal string TypedText { get; private set; } = "";

    /// <summary>The text that the player is putting together with an input method; empty if there is none.</summary>
    public string UnfinishedText
    {
        get;
        set
        {
            IsUsed |= value != field;
            field = value;
        }
    } = "";

    /// <summary>Whether the player has done anything in this frame.</summary>
    internal bool IsUsed { get; private set; }

    /// <summary>Sets the position of the mouse, in screen points. Finger 0, its left button, moves with it while it is down.</summary>
    public void SetPointer(Vector2 position)
    {
        IsUsed |= position != PointerPosition;
        PointerPosition = position;
        Fingers[0].Position = Fingers[0].IsDown ? position : Fingers[0].Position;
    }

    /// <summary>
    /// Sets the state of a finger; the left mouse button is finger 0. The platform chooses the number, which can differ from
    /// <see cref="Touch.FingerId"/>.
    /// </summary>
    public void Finger(int finger, Vector2 position, bool isDown)
    {
        var state = Fingers[finger];
        IsUsed |= isDown || state.IsDown;
        if (finger <= 1) // the mouse or the first finger on the screen
        {
            PointerPosition = position;
        }
        if (isDown != state.IsDown)
        {
            if (isDown && state.Changes.Count >= _maxWaitingChanges)
            {
                return;
            }
            state.Changes.Enqueue((position, isDown));
        }
        (state.Position, state.IsDown) = (position, isDown);
    }

    /// <summary>Ends all touches without a click or a drop, for example because the window has lost the focus.</summary>
    public void CancelTouches()
    {
        foreach (var finger in Fingers)
        {
            finger.IsCancelled = finger.TouchId >= 0;
            finger.IsDown = false;
            finger.Changes.Clear();
        }
    }

    /// <summary>Adds notches of the wheel, positive away from the player.</summary>
    /// <param name="steps">The number of notches. Two fingers on a touchpad send fractions.</param>
    /// <param name="isSideways">Whether the fingers on a touchpad swipe to the left or right, which scrolls but doesn't zoom.</param>
    public void AddWheelSteps(float steps, bool isSideways = false)
    {
        IsUsed |= steps != 0;
        WheelSteps += steps;
        ZoomSteps += isSideways ? 0 : steps;
    }

    public void Key(Key key, bool isDown)
    {
        ref var state = ref Keys[(int)key];
        IsUsed |= isDown || state.IsDown;
        state.WasPressed |= isDown && !state.IsDown;
        state.WasReleased |= !isDown && state.IsDown;
        state.IsDown = isDown;
    }

    /// <summary>Types a key once more because it is still held.</summary>
    public void Repeat(Key key) => Keys[(int)key].IsRepeated = true;

    public void Text(string typed)
    {
        IsUsed |= typed != "";
        TypedText += typed;
    }

    /// <summary>Clears everything that belongs to a single frame.</summary>
    internal void EndFrame()
    {
        WheelSteps = 0;
        ZoomSteps = 0;
        TypedText = "";
        IsUsed = false;
        for (var i = 0; i < Keys.Length; i++)
        {
            Keys[i] = new KeyState { IsDown = Keys[i].IsDown };
        }
    }

    internal sealed class FingerState
    {
        /// <summary>Presses and releases that <see cref="Input"/> hasn't handled yet. Each of them takes a frame.</summary>
        public readonly Queue<(Vector2 Position, bool IsDown)> Changes = [];

        public Vector2 Position;
        public bool IsDown;

        /// <summary>Whether the current touch must end as <see cref="TouchPhase.Cancelled"/>.</summary>
        public bool IsCancelled;

        /// <summary>The <see cref="Touch.FingerId"/> of the touch that belongs to this finger, or -1.</summary>
        public int TouchId = -1;

        /// <summary>The position in the last frame.</summary>
        public Vector2 LastPosition;
    }

    internal struct KeyState
    {
        public bool IsDown;
        public bool WasPressed;
        public bool WasReleased;
        public bool IsRepeated;
    }
}
