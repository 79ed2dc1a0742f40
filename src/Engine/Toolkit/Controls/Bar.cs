namespace Vantor.Engine;

/// <summary>The direction in which a bar's value rises.</summary>
public enum BarDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

/// <summary>Base class of <see cref="Slider"/> and <see cref="ScrollBar"/>: a control whose value is set along a track.</summary>
public abstract class Bar : Control, IPointerDown, IDrag
{
    [Saved] private RectTransform? _handle;
    [Saved] private BarDirection _direction;

    /// <summary>Optional handle at the current value. Its parent is the track.</summary>
    public RectTransform? Handle
    {
        get => _handle;
        set
        {
            _handle = value;
            UpdateLook();
        }
    }

    public BarDirection Direction
    {
        get => _direction;
        set
        {
            _direction = value;
            UpdateLook();
        }
    }

    private protected int Axis => _direction is BarDirection.LeftToRight or BarDirection.RightToLeft ? 0 : 1;

    void IPointerDown.OnPointerDown(PointerEvent pointer) => HandlePointer(pointer, isPress: true);

    void IDrag.OnDrag(PointerEvent pointer) => HandlePointer(pointer, isPress: false);

    protected override void Activated() => UpdateLook();

    /// <summary>Called when a finger presses or drags along the track. The position is 0 at the track's start, 1 at its end, and can lie outside of this range.</summary>
    private protected abstract void OnTrackTouched(float position, bool isPress);

    /// <summary>Updates the look after the value has changed.</summary>
    private protected abstract void UpdateLook();

    /// <summary>Anchors an element to a section of the track, given as fractions of its length.</summary>
    private protected void Place(RectTransform? element, float from, float to)
    {
        if (element == null)
        {
            return;
        }
        if (_direction is BarDirection.RightToLeft or BarDirection.TopToBottom)
        {
            (from, to) = (1 - to, 1 - from);
        }
        var (min, max) = (element.AnchorMin, element.AnchorMax);
        (min[Axis], max[Axis]) = (from, to);
        (element.AnchorMin, element.AnchorMax) = (min, max);
    }

    private void HandlePointer(PointerEvent pointer, bool isPress)
    {
        if (!IsInteractable)
        {
            return;
        }
        var track = _handle == null || _handle.Parent is not RectTransform parent ? RectTransform : parent;
        var (point, rect) = (track.FromScreen(pointer.Position), track.Rect);
        var position = rect.Size[Axis] <= 0 ? 0 : (point - rect.Min)[Axis] / rect.Size[Axis];
        OnTrackTouched(_direction is BarDirection.RightToLeft or BarDirection.TopToBottom ? 1 - position : position, isPress);
    }
}
