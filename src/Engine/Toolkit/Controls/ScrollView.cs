namespace Vantor.Engine;

/// <summary>A window onto a content larger than itself, moved by finger, wheel, scroll bars or code.</summary>
public sealed class ScrollView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IWheel
{
    /// <summary>Canvas units to a notch of the wheel.</summary>
    private const float _notch = 90;

    /// <summary>What is left of the speed after a second without a finger.</summary>
    private const float _slowing = 0.1f;

    /// <summary>How soon the finger's latest movement outweighs earlier ones, the same at every frame rate.</summary>
    private const float _freshness = 42;

    /// <summary>Canvas units a second at which the player can't aim at anything.</summary>
    private const float _throw = 200;

    /// <summary>The content; its parent is the window.</summary>
    public RectTransform? Content;

    /// <summary>The window; the element itself when none is set.</summary>
    public RectTransform? Viewport;
    public ScrollBar? HorizontalBar;
    public ScrollBar? VerticalBar;
    public bool Horizontal = true;
    public bool Vertical = true;

    [Saved] private ScrollBarVisibility _bars;
    private bool _isDragged;
    private Vector2 _dragPoint;
    private Vector2 _dragContent;
    private Vector2 _wheelWay;
    private Vector2 _lastPosition;
    private readonly float[] _barValues = new float[2];
    private (Vector2 Position, Vector2 Size, Vector2 Window) _told;

    /// <summary>Told once a frame after every movement, also one by code, with <see cref="NormalizedPosition"/>.</summary>
    public Listeners<Vector2> Moved { get; } = new();

    /// <summary>0, 0 shows the lower left end of the content, 1, 1 the upper right one.</summary>
    public Vector2 NormalizedPosition
    {
        get => new(GetNormalized(0), GetNormalized(1));
        set
        {
            SetNormalized(0, value.X);
            SetNormalized(1, value.Y);
        }
    }

    /// <summary>In canvas units a second.</summary>
    public Vector2 Velocity { get; set; }

    public ScrollBarVisibility Bars
    {
        get => _bars;
        set => (_bars, _told) = (value, default);
    }

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>After other late hooks, so that content moved by them is told of in the same frame.</summary>
    public override int Priority => 1000;

    internal RectTransform Window => Viewport == null ? RectTransform : Viewport;

    /// <summary>Nobody moves the content, and it has nearly come to rest.</summary>
    internal bool IsSlowerThan(float speed) => !_isDragged && _wheelWay == default && Velocity.LengthSquared() < speed * speed;

    /// <summary>Ends all movement.</summary>
    public void Halt() => (Velocity, _wheelWay) = (default, default);

    /// <summary>Moves the content at once. A finger that drags it goes on from there.</summary>
    internal void Shift(Vector2 step)
    {
        Content!.AnchoredPosition += step;
        (_dragContent, _lastPosition) = (_dragContent + step, _lastPosition + step);
    }

    /// <summary>A finger that stops a thrown content presses nothing of it.</summary>
    void IPotentialDrag.OnInitializePotentialDrag(PointerEvent pointer)
    {
        if (Velocity.LengthSquared() > _throw * _throw)
        {
            Pointers.Run(pointer.Pressed, PointerRole.Up, pointer);
            pointer.Pressed = null;
        }
        Halt();
    }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        if (Content != null)
        {
            (_isDragged, _dragPoint, _dragContent) = (true, Window.FromScreen(pointer.Position - pointer.Delta), Content.AnchoredPosition);
        }
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (!_isDragged || Content == null)
        {
            return;
        }
        var moved = Window.FromScreen(pointer.Position) - _dragPoint;
        var position = _dragContent + new Vector2(Horizontal ? moved.X : 0, Vertical ? moved.Y : 0);
        var past = FindPast(position - Content.AnchoredPosition);
        Content.AnchoredPosition = position - past + new Vector2(Stretch(past.X, Window.Size.X), Stretch(past.Y, Window.Size.Y));
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer) => _isDragged = false;

    void IWheel.OnWheel(PointerEvent pointer)
    {
        if (Vertical)
        {
            _wheelWay.Y -= pointer.Wheel * _notch;
        }
        else if (Horizontal)
        {
            _wheelWay.X += pointer.Wheel * _notch;
        }
    }

    protected override void Deactivated()
    {
        _isDragged = false;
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
        if (_isDragged)
        {
            if (Time.UnscaledDelta > 0)
            {
                Velocity = Vector2.Lerp(Velocity, (Content.AnchoredPosition - _lastPosition) / Time.UnscaledDelta, 1 - MathF.Exp(-_freshness * Time.UnscaledDelta));
            }
        }
        else
        {
            Glide(Content, Time.UnscaledDelta);
        }
        _lastPosition = Content.AnchoredPosition;
        Tell(Content);
    }

    /// <summary>The content moves by itself: on from a finger's throw, after the wheel, back from beyond its end.</summary>
    private void Glide(RectTransform content, float delta)
    {
        if (Velocity == default && _wheelWay == default && FindPast(default) == default)
        {
            return;
        }
        Velocity *= MathF.Pow(_slowing, delta);
        var wheel = Vector2.Abs(_wheelWay).X + Vector2.Abs(_wheelWay).Y < 0.5f ? _wheelWay : _wheelWay * (1 - MathF.Exp(-18 * delta));
        _wheelWay -= wheel;
        var step = (Velocity * delta) + wheel;
        // The wheel stops at the end; a throw runs past it a little and springs back.
        var past = FindPast(step);
        var back = wheel == default ? 1 - MathF.Exp(-12 * delta) : 1;
        for (var axis = 0; axis < 2; axis++)
        {
            if (past[axis] != 0)
            {
                step[axis] -= MathF.Abs(past[axis]) < 0.1f ? past[axis] : past[axis] * back;
                Velocity = axis == 0 ? Velocity with { X = Velocity.X * 0.7f } : Velocity with { Y = Velocity.Y * 0.7f };
            }
        }
        if (Velocity.LengthSquared() < 1)
        {
            Velocity = default;
        }
        content.AnchoredPosition += step;
    }

    private void Tell(RectTransform content)
    {
        var now = (content.AnchoredPosition, content.Size, Window.Size);
        if (now == _told)
        {
            return;
        }
        _told = now;
        SetBar(HorizontalBar, 0);
        SetBar(VerticalBar, 1);
        Moved.Invoke(NormalizedPosition);
    }

    private void SetBar(ScrollBar? bar, int axis)
    {
        if (bar != null)
        {
            var (_, length) = Extent(axis);
            bar.Set(GetNormalized(axis), length <= 0 ? 1 : Window.Size[axis] / length);
            bar.Owner.SetActive(_bars == ScrollBarVisibility.Always || (_bars == ScrollBarVisibility.WhenNeeded && bar.Size < 0.999f));
            _barValues[axis] = bar.Value;
        }
    }

    /// <summary>The player, or code, has moved the bar.</summary>
    private void FollowBar(ScrollBar? bar, int axis)
    {
        if (bar != null && _told != default && bar.Value != _barValues[axis])
        {
            SetNormalized(axis, _barValues[axis] = bar.Value);
        }
    }

    /// <summary>Where the content begins, measured from the window's beginning, and how long it is; at least the window's length.</summary>
    private (float Start, float Length) Extent(int axis)
    {
        if (Content == null)
        {
            return (0, Window.Size[axis]);
        }
        var (rect, window) = (Content.Rect, Window.Rect);
        var scale = axis == 0 ? Content.LocalScale.X : Content.LocalScale.Y;
        var place = axis == 0 ? Content.LocalPosition.X : Content.LocalPosition.Y;
        var (start, length) = (place + (rect.Min[axis] * scale) - window.Min[axis], rect.Size[axis] * scale);
        var room = window.Size[axis] - length;
        return room > 0 ? (start - (room * Content.Pivot[axis]), window.Size[axis]) : (start, length);
    }

    private float GetNormalized(int axis)
    {
        var (start, length) = Extent(axis);
        var hidden = length - Window.Size[axis];
        return hidden <= 0.01f ? axis : Math.Clamp(-start / hidden, 0, 1);
    }

    private void SetNormalized(int axis, float value)
    {
        if (Content == null)
        {
            return;
        }
        var (start, length) = Extent(axis);
        var step = (-value * (length - Window.Size[axis])) - start;
        Halt();
        Content.AnchoredPosition += axis == 0 ? new Vector2(step, 0) : new Vector2(0, step);
    }

    /// <summary>How far the content would stand past its end after a step.</summary>
    private Vector2 FindPast(Vector2 step) => new(FindPast(0, step.X), FindPast(1, step.Y));

    private float FindPast(int axis, float step)
    {
        var (start, length) = Extent(axis);
        start += step;
        if (start > 0)
        {
            return start;
        }
        var end = start + length - Window.Size[axis];
        return end < -0.01f ? end : 0;
    }

    /// <summary>The farther the content is drawn past its end, the less it gives.</summary>
    private static float Stretch(float past, float length) =>
        length <= 0 ? 0 : (1 - (1 / ((MathF.Abs(past) * 0.55f / length) + 1))) * length * MathF.Sign(past);
}
