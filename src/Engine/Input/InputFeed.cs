namespace Vantor.Engine;

/// <summary>
/// What a platform, or a test, tells of fingers and keys. A state holds until it is told otherwise; a press and a release
/// between two frames still make a whole press.
/// </summary>
public sealed class InputFeed
{
    private const int _fingers = 10;

    internal readonly FingerState[] Fingers = [.. Enumerable.Range(0, _fingers).Select(_ => new FingerState())];
    internal readonly KeyState[] Keys = new KeyState[Enum.GetValues<Key>().Length];

    internal bool IsTouched
    {
        get
        {
            foreach (var finger in Fingers)
            {
                if (finger.IsDown || finger.WasPressed || finger.TouchId >= 0)
                {
                    return true;
                }
            }
            return false;
        }
    }

    internal Vector2 PointerPosition { get; private set; }

    internal float WheelSteps { get; private set; }

    /// <summary>Those that part or join the artificial fingers.</summary>
    internal float PinchSteps { get; private set; }

    internal string TypedText { get; private set; } = "";

    /// <summary>The player has done anything at all in this frame.</summary>
    internal bool IsUsed { get; private set; }

    /// <summary>The mouse stands here, in screen points, pressed or not.</summary>
    public void Pointer(Vector2 position)
    {
        IsUsed |= position != PointerPosition;
        PointerPosition = position;
    }

    /// <summary>A finger, or the left mouse button as finger 0. The number is the platform's own; touches get theirs later.</summary>
    public void Finger(int finger, Vector2 position, bool isDown)
    {
        var state = Fingers[finger];
        IsUsed |= isDown || state.IsDown;
        state.Position = position;
        state.WasPressed |= isDown && !state.IsDown;
        state.IsDown = isDown;
        if (finger == 0)
        {
            PointerPosition = position;
        }
    }

    /// <summary>Notches of the wheel, positive away from the player.</summary>
    /// <param name="steps">Parts of them come from two fingers on a touchpad.</param>
    /// <param name="isAside">The fingers swipe to the left or right: that scrolls, but is no pinch.</param>
    public void Wheel(float steps, bool isAside = false)
    {
        IsUsed |= steps != 0;
        WheelSteps += steps;
        PinchSteps += isAside ? 0 : steps;
    }

    public void Key(Key key, bool isDown)
    {
        ref var state = ref Keys[(int)key];
        IsUsed |= isDown || state.IsDown;
        state.WasPressed |= isDown && !state.IsDown;
        state.WasReleased |= !isDown && state.IsDown;
        state.IsDown = isDown;
    }

    /// <summary>The key is still held and types once more.</summary>
    public void Repeat(Key key) => Keys[(int)key].IsRepeated = true;

    public void Text(string typed) => TypedText += typed;

    /// <summary>Forgets what belonged to one frame.</summary>
    internal void EndFrame()
    {
        WheelSteps = 0;
        PinchSteps = 0;
        TypedText = "";
        IsUsed = false;
        for (var i = 0; i < Keys.Length; i++)
        {
            Keys[i] = new KeyState { IsDown = Keys[i].IsDown };
        }
    }

    internal sealed class FingerState
    {
        public Vector2 Position;
        public bool IsDown;
        public bool WasPressed;

        /// <summary>The number of the touch that this finger makes, or -1.</summary>
        public int TouchId = -1;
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
