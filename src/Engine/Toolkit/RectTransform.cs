namespace Vantor.Engine;

/// <summary>
/// The place of an interface element: a rectangle tied to its parent's by two anchors. Anchored position, local position
/// and world position are views of one state.
/// </summary>
public sealed class RectTransform : Transform
{
    [Saved] private Vector2 _anchorMin = new(0.5f, 0.5f);
    [Saved] private Vector2 _anchorMax = new(0.5f, 0.5f);
    [Saved] private Vector2 _pivot = new(0.5f, 0.5f);
    [Saved] private Vector2 _anchoredPosition;
    [Saved] private Vector2 _sizeDelta = new(100, 100);
    [Saved] private float _depth;

    /// <summary>Fractions of the parent's rectangle to which the lower left corner is tied.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The element's own origin, as fractions of its size.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>From the anchors' point to the pivot.</summary>
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }

    /// <summary>How much larger the element is than the rectangle between its anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    public Vector2 OffsetMin
    {
        get => _anchoredPosition - (_sizeDelta * _pivot);
        set => SetOffsets(value, OffsetMax);
    }

    public Vector2 OffsetMax
    {
        get => _anchoredPosition + (_sizeDelta * (Vector2.One - _pivot));
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size => (ParentRect.Size * (_anchorMax - _anchorMin)) + _sizeDelta;

    /// <summary>The element's rectangle in its own space, measured from the pivot.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(AnchorPoint + _anchoredPosition, _depth);
        set
        {
            _depth = value.Z;
            _anchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
            MarkMoved();
        }
    }

    private Rect ParentRect => Parent is RectTransform parent ? parent.Rect : default;

    /// <summary>Where an anchored position of zero puts the pivot, in the parent's space.</summary>
    private Vector2 AnchorPoint
    {
        get
        {
            var parent = ParentRect;
            return parent.Min + (parent.Size * (_anchorMin + ((_anchorMax - _anchorMin) * _pivot)));
        }
    }

    /// <summary>Sets the size along one axis (0 across, 1 up), whatever the anchors are.</summary>
    public void SetSize(int axis, float size)
    {
        var delta = _sizeDelta;
        delta[axis] = size - (ParentRect.Size[axis] * (_anchorMax[axis] - _anchorMin[axis]));
        SizeDelta = delta;
    }

    /// <summary>Fills the parent, but for margins.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        _anchorMin = Vector2.Zero;
        _anchorMax = Vector2.One;
        SetOffsets(new Vector2(left, bottom), new Vector2(-right, -top));
    }

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (rect, toWorld) = (Rect, ToWorld);
        corners[0] = Vector3.Transform(new Vector3(rect.Min, 0), toWorld);
        corners[1] = Vector3.Transform(new Vector3(rect.X, rect.Max.Y, 0), toWorld);
        corners[2] = Vector3.Transform(new Vector3(rect.Max, 0), toWorld);
        corners[3] = Vector3.Transform(new Vector3(rect.Max.X, rect.Y, 0), toWorld);
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        _sizeDelta = max - min;
        _anchoredPosition = min + (_sizeDelta * _pivot);
        MarkMoved();
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field != value)
        {
            field = value;
            MarkMoved();
        }
    }
}
