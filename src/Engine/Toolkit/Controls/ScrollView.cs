namespace Vantor.Engine;

/// <summary>Shows a part of a larger content, which is scrolled by finger, wheel, scroll bars or code.</summary>
[ForContent]
public sealed class ScrollView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IWheel
{
    /// <summary>Distance in canvas units that the content moves for a notch of the wheel.</summary>
    private const float _unitsPerNotch = 90;

    /// <summary>Fraction of the speed that is left a second after the finger was lifted.</summary>
    private const float _speedLeftPerSecond = 0.1f;

    /// <summary>How quickly the content follows the wheel; higher is quicker.</summary>
    private const float _wheelRate = 18;

    /// <summary>How quickly the content springs back from beyond its end; higher is quicker.</summary>
    private const float _springRate = 12;

    /// <summary>Fraction of the speed that is left after each frame in which the content is beyond its end.</summary>
    private const float _speedLeftBeyondEnd = 0.7f;

    /// <summary>Speed of the content as a fraction of the finger's speed, when the content is just beyond its end.</summary>
    private const float _followBeyondEnd = 0.55f;

    /// <summary>How quickly the measured speed follows the finger, independent of the frame rate; higher is quicker.</summary>
    private const float _speedTrackingRate = 42;

    /// <summary>
    /// Speed in canvas units per second above which a touch only stops the content and doesn't click anything in it.
    /// </summary>
    private const float _fastSpeed = 200;

    /// <summary>The content that is scrolled. Its parent is the viewport.</summary>
    public RectTransform? Content;

    /// <summary>The area in which the content is visible; the scroll view's own element if null.</summary>
    public RectTransform? Viewport;
    public ScrollBar? HorizontalBar;
    public ScrollBar? VerticalBar;

    /// <summary>Whether the content can be dragged sideways. The wheel scrolls sideways only if <see cref="Vertical"/> is false.</summary>
    public bool Horizontal = true;

    /// <summary>Whether dragging and the wheel move the content up and down.</summary>
    public bool Vertical = true;

    [Saved] private ScrollBarVisibility _bars;

    /// <summary>The finger that drags the content, or null. Others that are dragged over the view meanwhile don't move the content.</summary>
    private PointerEvent? _finger;

    private Vector2 _fingerAtDragStart;
    private Vector2 _contentAtDragStart;
    private Vector2 _remainingWheelStep;
    private Vector2 _lastPosition;

    /// <summary>The values that the view has given its two bars. A bar with another value has been moved.</summary>
    private readonly float[] _barValues = new float[2];

    /// <summary>The state that <see cref="Moved"/> has reported. The default value makes the next frame report again.</summary>
    private (Vector2 Position, Vector2 Size, Vector2 VisibleSize) _lastReported;

    /// <summary>Raised with <see cref="NormalizedPosition"/> once per frame in which the content was moved or resized, also by code.</summary>
    public Listeners<Vector2> Moved { get; } = new();

    /// <summary>Scroll position: 0, 0 shows the lower left end of the content, and 1, 1 the upper right end.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(GetNormalized(0), GetNormalized(1));
        set
        {
            SetNormalized(0, value.X);
            SetNormalized(1, value.Y);
        }
    }

    /// <summary>Scroll speed in canvas units per second.</summary>
    public Vector2 Velocity { get; set; }

    public ScrollBarVisibility Bars
    {
        get => _bars;
        set => (_bars, _lastReported) = (value, default);
    }

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>Runs after most other components, so that their changes of the content are reported in the same frame.</summary>
    public override int Priority => 1000;

    internal RectTransform VisibleArea => Viewport == null ? RectTransform : Viewport;

    private bool IsDragged => _finger is { IsDragging: true };

    /// <summary>Whether the content moves slower than a speed, and is moved neither by a finger nor by the wheel.</summary>
    internal bool IsSlowerThan(float speed) => !IsDragged && _remainingWheelStep == default && Velocity.LengthSquared() < speed * speed;

    /// <summary>Stops all movement.</summary>
    public void Halt() => (Velocity, _remainingWheelStep) = (default, default);

    /// <summary>Moves the content at once. A drag in progress continues from the new position.</summary>
    internal void Shift(Vector2 step)
    {
        Content!.AnchoredPosition += step;
        (_contentAtDragStart, _lastPosition) = (_contentAtDragStart + step, _lastPosition + step);
    }

    /// <summary>Stops the content. If it was moving fast, the touch clicks nothing in it.</summary>
    void IPotentialDrag.OnInitializePotentialDrag(PointerEvent pointer)
    {
        if (Velocity.LengthSquared() > _fastSpeed * _fastSpeed)
        {
            Pointers.Send(pointer.Pressed, PointerEventKind.Up, pointer);
            pointer.Pressed = null;
        }
        Halt();
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        if (Content != null && !IsDragged)
        {
            _finger = pointer;
            _fingerAtDragStart = VisibleArea.FromScreen(pointer.Position - pointer.Delta);
            _contentAtDragStart = Content.AnchoredPosition;
        }
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (_finger != pointer || Content == null)
        {
            return;
        }
        var moved = VisibleArea.FromScreen(pointer.Position) - _fingerAtDragStart;
        var position = _contentAtDragStart + new Vector2(Horizontal ? moved.X : 0, Vertical ? moved.Y : 0);
        var overshoot = GetOvershoot(position - Content.AnchoredPosition);
        Content.AnchoredPosition = position - overshoot + new Vector2(Stretch(overshoot.X, VisibleArea.Size.X), Stretch(overshoot.Y, VisibleArea.Size.Y));
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer) => _finger = _finger == pointer ? null : _finger;

    void IWheel.OnWheel(PointerEvent pointer)
    {
        if (Vertical)
        {
            _remainingWheelStep.Y -= pointer.Wheel * _unitsPerNotch;
        }
        else if (Horizontal)
        {
            _remainingWheelStep.X += pointer.Wheel * _unitsPerNotch;
        }
    }

    protected override void Deactivated()
    {
        _finger = null;
        Halt();
    }

    protected override void LateFrame()
    {
        if (Content == null)
        {
            return;
        }
        FollowBar(HorizontalBar, 0);
        FollowBar(VerticalBar, 1);
        if (IsDragged)
        {
            if (Time.UnscaledDelta > 0)
            {
                var measured = (Content.AnchoredPosition - _lastPosition) / Time.UnscaledDelta;
                Velocity = Vector2.Lerp(Velocity, measured, 1 - MathF.Exp(-_speedTrackingRate * Time.UnscaledDelta));
            }
        }
        else
        {
            Glide(Content, Time.UnscaledDelta);
        }
        _lastPosition = Content.AnchoredPosition;
        ReportMove(Content);
    }

    /// <summary>Moves the content while no finger drags it: onwards after a flick, by the wheel, and back from beyond its end.</summary>
    private void Glide(RectTransform content, float delta)
    {
        if (Velocity == default && _remainingWheelStep == default && GetOvershoot(default) == default)
        {
            return;
        }
        Velocity *= MathF.Pow(_speedLeftPerSecond, delta);
        var isWheelNearlyDone = Vector2.Abs(_remainingWheelStep).X + Vector2.Abs(_remainingWheelStep).Y < 0.5f;
        var wheel = isWheelNearlyDone ? _remainingWheelStep : _remainingWheelStep * (1 - MathF.Exp(-_wheelRate * delta));
        _remainingWheelStep -= wheel;
        var step = (Velocity * delta) + wheel;
        // The wheel stops at the end of the content. A flick goes a little beyond it and springs back.
        var overshoot = GetOvershoot(step);
        var undoneFraction = wheel == default ? 1 - MathF.Exp(-_springRate * delta) : 1;
        for (var axis = 0; axis < 2; axis++)
        {
            if (overshoot[axis] != 0)
            {
                step[axis] -= MathF.Abs(overshoot[axis]) < 0.1f ? overshoot[axis] : overshoot[axis] * undoneFraction;
                Velocity = axis == 0 ? Velocity with { X = Velocity.X * _speedLeftBeyondEnd } : Velocity with { Y = Velocity.Y * _speedLeftBeyondEnd };
            }
        }
        if (Velocity.LengthSquared() < 1)
        {
            Velocity = default;
        }
        content.AnchoredPosition += step;
    }

    private void ReportMove(RectTransform content)
    {
        var now = (content.AnchoredPosition, content.Size, VisibleArea.Size);
        if (now == _lastReported)
        {
            return;
        }
        _lastReported = now;
        SetBar(HorizontalBar, 0);
        SetBar(VerticalBar, 1);
        Moved.Invoke(NormalizedPosition);
    }

    private void SetBar(ScrollBar? bar, int axis)
    {
        if (bar != null)
        {
            var (_, length) = GetExtent(axis);
            bar.Set(GetNormalized(axis), length <= 0 ? 1 : VisibleArea.Size[axis] / length);
            bar.Owner.SetActive(_bars == ScrollBarVisibility.Always || (_bars == ScrollBarVisibility.WhenNeeded && bar.Size < 0.999f));
            _barValues[axis] = bar.Value;
        }
    }

    /// <summary>Scrolls the content if the bar was moved by the player or by code.</summary>
    private void FollowBar(ScrollBar? bar, int axis)
    {
        if (bar != null && _lastReported != default && bar.Value != _barValues[axis])
        {
            SetNormalized(axis, _barValues[axis] = bar.Value);
        }
    }

    /// <summary>Returns where the content starts, relative to the visible area, and its length, which is at least that of the area.</summary>
    private (float Start, float Length) GetExtent(int axis)
    {
        if (Content == null)
        {
            return (0, VisibleArea.Size[axis]);
        }
        var (rect, area) = (Content.Rect, VisibleArea.Rect);
        var scale = axis == 0 ? Content.LocalScale.X : Content.LocalScale.Y;
        var position = axis == 0 ? Content.LocalPosition.X : Content.LocalPosition.Y;
        var (start, length) = (position + (rect.Min[axis] * scale) - area.Min[axis], rect.Size[axis] * scale);
        // Content that is smaller than the visible area counts as if it filled the area. With a pivot of 0.5, half of the free room is before the content.
        var room = area.Size[axis] - length;
        return room > 0 ? (start - (room * Content.Pivot[axis]), area.Size[axis]) : (start, length);
    }

    private float GetNormalized(int axis)
    {
        var (start, length) = GetExtent(axis);
        var hidden = length - VisibleArea.Size[axis];
        var upperLeft = axis == 0 ? 0 : 1; // the scroll position of content that fits into the view
        return hidden <= 0.01f ? upperLeft : Math.Clamp(-start / hidden, 0, 1);
    }

    private void SetNormalized(int axis, float value)
    {
        if (Content == null)
        {
            return;
        }
        var (start, length) = GetExtent(axis);
        var step = (-value * (length - VisibleArea.Size[axis])) - start;
        Halt();
        Content.AnchoredPosition += axis == 0 ? new Vector2(step, 0) : new Vector2(0, step);
    }

    /// <summary>Returns by how much a step would move the content beyond its end.</summary>
    private Vector2 GetOvershoot(Vector2 step) => new(GetOvershoot(0, step.X), GetOvershoot(1, step.Y));

    private float GetOvershoot(int axis, float step)
    {
        var (start, length) = GetExtent(axis);
        start += step;
        if (start > 0)
        {
            return start;
        }
        var end = start + length - VisibleArea.Size[axis];
        return end < -0.01f ? end : 0;
    }

    /// <summary>Returns how far the content moves when it is dragged beyond its end: the farther it is dragged, the less it follows.</summary>
    private static float Stretch(float overshoot, float length) =>
        length <= 0 ? 0 : (1 - (1 / ((MathF.Abs(overshoot) * _followBeyondEnd / length) + 1))) * length * MathF.Sign(overshoot);
}
