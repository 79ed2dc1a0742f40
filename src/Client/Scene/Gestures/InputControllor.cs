namespace Vantor.Game;

/// <summary>
/// Recognises taps, long presses, drags, and pinches, with fingers or the mouse. Positions are in screen points. The distance between
/// two fingers is a fraction of the screen.
/// </summary>
public sealed partial class InputControllor : Component
{
    /// <summary>A touch that was seen down in up to this many frames counts as a tap and never as a long press, however slow the frames are.</summary>
    internal const int ShortTouchFrames = 3;

    /// <summary>Longest touch in seconds that counts as a tap.</summary>
    private const float clickThreshold = 0.2f;

    /// <summary>Two taps are a double tap if they begin less than this number of seconds apart.</summary>
    private const float doubleClickThreshold = 0.3f;

    /// <summary>Seconds after which a touch counts as a long press, unless <see cref="longPressThreshold"/> is set.</summary>
    private const float longPressThreshold_default = 0.5f;

    /// <summary>Seconds after which a moving finger can begin a drag.</summary>
    private const float dragThreshold = 0.01f;

    /// <summary>Distance that a finger has to move to begin a drag, as a fraction of the screen's size.</summary>
    private const float dragDistanceThreshold = 0.05f;

    /// <summary>Seconds in which the dragged map catches up with the finger.</summary>
    private const float _catchUpSeconds = 0.1f;

    private float _longPressThreshold;

    private bool _isPinching;
    private bool _isDragging;
    private bool _isLongPressed;

    /// <summary>Whether a finger was down in the last frame that wasn't skipped. Frames are skipped while the finger is on a control.</summary>
    private bool _wasFingerDownLast;

    private Vector3 _lastFingerDownPos;

    /// <summary>When a finger was last seen on the screen, in seconds of real time.</summary>
    private double _lastSeenDownTime;

    /// <summary>In how many frames the current or last touch was seen down.</summary>
    private int _framesSeenDown;

    private InputAction _lastFrameAction;

    /// <summary>When the finger last went down, in seconds of real time. Negative infinity after a drag.</summary>
    private double _lastClickTime = double.NegativeInfinity;

    /// <summary>Where the finger went down. During a drag: where the finger was when the drag was recognised.</summary>
    private Vector3 _dragStartPos;

    /// <summary>How far the finger had moved when the drag was recognised.</summary>
    private Vector3 _dragOffset;

    /// <summary>Seconds since the drag began.</summary>
    private float _dragTime;

    private float _pinchStartDistance;

    private enum InputAction
    {
        None,
        Pinch,
        Drag,
    }

    /// <summary>
    /// Raised at the end of each tap, and when the second touch of a double tap begins. The arguments are the position, and whether the
    /// second touch has just begun.
    /// </summary>
    public event Action<Vector3, bool>? onClick;

    /// <summary>Raised with the position of a finger that has been down for <see cref="longPressThreshold"/>.</summary>
    public event Action<Vector3>? onLongPress;

    /// <summary>Raised with the position of the finger when it is lifted after a long press.</summary>
    public event Action<Vector3>? onLongPressUp;

    /// <summary>Raised when a drag begins; the argument is the finger's position.</summary>
    public event Action<Vector3>? onDragStart;

    /// <summary>
    /// Raised every frame during a drag. The arguments are where the drag was recognised, where the finger is now, and an offset to add to the finger's
    /// position. The offset makes up for the finger's movement before the drag was recognised.
    /// </summary>
    public event Action<Vector3, Vector3, Vector3>? onDragUpdate;

    /// <summary>Raised when a drag ends; the argument is the finger's last position.</summary>
    public event Action<Vector3>? onDragEnd;

    /// <summary>Raised with the middle between the two fingers and their distance.</summary>
    public event Action<Vector3, float>? onPinchStart;

    /// <summary>Raised with the middle between the two fingers, their distance now, and their distance at the start.</summary>
    public event Action<Vector3, float, float>? onPinchUpdate;

    public event Action? onPinchStop;

    /// <summary>Never called at present, because the mouse wheel counts as a pinch with two fingers.</summary>
    public Action<Vector3, float>? onScrollMouse { get; set; }

    /// <summary>Never called at present, like <see cref="onScrollMouse"/>.</summary>
    public Action? onScrollMouseStop { get; set; }

    /// <summary>Whether drags are reported. If not, they are ignored, but still don't count as taps.</summary>
    public bool canDrag { get; set; } = true;

    /// <summary>Whether gestures are also recognised while the finger is on a control.</summary>
    public bool isValidOnUI { get; set; }

    /// <summary>Seconds after which a touch counts as a long press.</summary>
    public float longPressThreshold
    {
        get => _longPressThreshold > 0 ? _longPressThreshold : longPressThreshold_default;
        set => _longPressThreshold = value;
    }

    public bool isFingerDown => Fingers.touchCount() > 0;

    public bool IsPointerOnUI => Input.Touches.Length > 0 && Pointers.IsOverInterface(Input.Touches[0].FingerId);

    /// <summary>Whether the finger went down on a control and has moved off it.</summary>
    private bool HasLeftControl => isFingerDown && !_wasFingerDownLast && !Fingers.mouseDown();

    private double SecondsSinceTouchBegan => Time.RealNow - _lastClickTime;

    private static UserInput Fingers => UserInput.GetInstance();

    protected override void Frame()
    {
        if (_wasFingerDownLast && Fingers.mouseDown() && Fingers.touchCount() == 1)
        {
            EndLastTouch();
        }
        if (!isValidOnUI && (IsPointerOnUI || HasLeftControl))
        {
            return;
        }
        UpdatePinch();
        UpdateDrag();
        UpdateTaps();
        _wasFingerDownLast = isFingerDown;
        if (_wasFingerDownLast)
        {
            _lastFingerDownPos = Fingers.mousePostion(0);
            _lastSeenDownTime = Time.RealNow;
            _framesSeenDown++;
        }
        _lastFrameAction = (_isPinching, _isDragging) switch { (true, _) => InputAction.Pinch, (_, true) => InputAction.Drag, _ => InputAction.None };
    }

    /// <summary>
    /// Ends the gesture of a finger that was lifted in the last frame. Needed if the next touch begins at once, which happens in slow frames.
    /// </summary>
    private void EndLastTouch()
    {
        if (_isDragging)
        {
            DragStop(_lastFingerDownPos);
        }
        if (_isPinching)
        {
            PinchStop();
        }
        _isDragging = _isPinching = _wasFingerDownLast = false;
        _lastFrameAction = InputAction.None;
    }

    private void UpdatePinch()
    {
        var fingers = Fingers.touchCount();
        if (!_isPinching && fingers == 2)
        {
            _isPinching = true;
            PinchStart();
        }
        else if (_isPinching && fingers <= 1)
        {
            _isPinching = false;
            PinchStop();
        }
        else if (_isPinching && fingers == 2)
        {
            PinchUpdate();
        }
    }

    private void UpdateDrag()
    {
        if (_isPinching)
        {
            return;
        }
        var point = Fingers.mousePostion(0);
        var isAfterPinch = _lastFrameAction == InputAction.Pinch;
        // After a pinch, the remaining finger begins a new drag when it moves. If the pinch has interrupted a drag, the new one begins at once.
        var beginsAfterPinch = isAfterPinch && isFingerDown && (_isDragging || Fingers.mouseMove(0));
        var begins = !isAfterPinch && !_isDragging && Fingers.mouseMove(0) && HasDragBegun(point);
        if (begins || beginsAfterPinch)
        {
            _dragOffset = isAfterPinch ? default : point - _dragStartPos;
            _isDragging = true;
            _dragStartPos = point;
            DragStart(point);
        }
        if (!_isDragging)
        {
            return;
        }
        _isDragging = isFingerDown;
        if (_isDragging)
        {
            DragUpdate(_dragStartPos, point);
        }
        else
        {
            DragStop(_lastFingerDownPos);
        }
    }

    private bool HasDragBegun(Vector3 point)
    {
        var distance = PartOfScreen(point - _dragStartPos);
        return _wasFingerDownLast && distance.Length() >= dragDistanceThreshold && SecondsSinceTouchBegan >= dragThreshold;
    }

    private void UpdateTaps()
    {
        if (_isDragging || _isPinching || _lastFrameAction != InputAction.None)
        {
            return;
        }
        var point = Fingers.mousePostion(0);
        if (!_wasFingerDownLast && Fingers.mouseDown())
        {
            if (SecondsSinceTouchBegan < doubleClickThreshold) // since the previous touch began
            {
                DoubleClick(_lastFingerDownPos);
            }
            _lastClickTime = Time.RealNow;
            _dragStartPos = point;
            _isLongPressed = false;
            _framesSeenDown = 0;
        }
        if (!Fingers.mouseUp())
        {
            var isLong = SecondsSinceTouchBegan >= longPressThreshold && _framesSeenDown >= ShortTouchFrames; // the current frame isn't counted yet
            if (isFingerDown && !_isLongPressed && isLong)
            {
                _isLongPressed = true;
                LongPress(point);
            }
            return;
        }
        // A slow frame notices late that the finger was lifted, so only the time in which it was seen down counts.
        var secondsSeenDown = _lastSeenDownTime - _lastClickTime;
        var isShort = secondsSeenDown < clickThreshold || _framesSeenDown <= ShortTouchFrames;
        if (_wasFingerDownLast && isShort)
        {
            InputClick(_lastFingerDownPos);
        }
        if (_isLongPressed)
        {
            _isLongPressed = false;
            LongPressUp(point);
        }
    }

    private void InputClick(Vector3 point) => onClick?.Invoke(point, false);

    private void DoubleClick(Vector3 point) => onClick?.Invoke(point, true);

    private void LongPress(Vector3 point) => onLongPress?.Invoke(point);

    private void LongPressUp(Vector3 point) => onLongPressUp?.Invoke(point);

    private void DragStart(Vector3 point)
    {
        if (canDrag)
        {
            _dragTime = 0;
            onDragStart?.Invoke(point);
        }
    }

    private void DragUpdate(Vector3 start, Vector3 point)
    {
        if (canDrag)
        {
            _dragTime += Time.Delta;
            onDragUpdate?.Invoke(start, point, _dragOffset * MathF.Min(_dragTime / _catchUpSeconds, 1));
        }
    }

    private void DragStop(Vector3 point)
    {
        _lastClickTime = double.NegativeInfinity; // a drag and the next touch are no double tap
        if (canDrag)
        {
            onDragEnd?.Invoke(point);
        }
    }

    private void PinchStart()
    {
        _pinchStartDistance = GetPinchDistance();
        onPinchStart?.Invoke(PinchMiddle(), _pinchStartDistance);
    }

    private void PinchUpdate() => onPinchUpdate?.Invoke(PinchMiddle(), GetPinchDistance(), _pinchStartDistance);

    private void PinchStop() => onPinchStop?.Invoke();

    private static float GetPinchDistance() => PartOfScreen(Fingers.mousePostion(0) - Fingers.mousePostion(1)).Length();

    private static Vector3 PinchMiddle() => (Fingers.mousePostion(0) + Fingers.mousePostion(1)) / 2;

    private static Vector2 PartOfScreen(Vector3 vector) => new Vector2(vector.X, vector.Y) / Screen.Size;
}
