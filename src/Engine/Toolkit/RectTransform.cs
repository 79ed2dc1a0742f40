namespace Vantor.Engine;

/// <summary>
/// Position and size of an interface element, relative to two anchors in its parent's rectangle. Anchored, local and world
/// position describe the same point: setting one changes the others.
/// </summary>
public sealed class RectTransform : Transform
{
    [Saved] private Vector2 _anchorMin = new(0.5f, 0.5f);
    [Saved] private Vector2 _anchorMax = new(0.5f, 0.5f);
    [Saved] private Vector2 _pivot = new(0.5f, 0.5f);
    [Saved] private Vector2 _anchoredPosition;
    [Saved] private Vector2 _sizeDelta = new(100, 100);

    /// <summary>How far the element is behind its parent: the z coordinate of <see cref="LocalPosition"/>.</summary>
    [Saved] private float _depth;

    private Vector2 _size;

    /// <summary>The <see cref="Transform.Version"/> for which <see cref="_size"/> was calculated.</summary>
    private int _sizeVersion = -1;

    /// <summary>Anchor of the lower left corner, as fractions of the parent's size.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    /// <summary>Anchor of the upper right corner, as fractions of the parent's size.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>Origin of the element, as fractions of its size.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>Offset of the pivot from the point that the anchors define.</summary>
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Set(ref _anchoredPosition, value); }

    /// <summary>How much larger the element is than the rectangle between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => _sizeDelta;
        set
        {
            if (_sizeDelta != value)
            {
                Set(ref _sizeDelta, value);
                MarkLayoutChanged();
            }
        }
    }

    public Vector2 Size
    {
        get
        {
            if (_sizeVersion != Version)
            {
                _size = (ParentRect.Size * (_anchorMax - _anchorMin)) + _sizeDelta;
                _ = ToWorld; // updates Version if the parent has changed
                _sizeVersion = Version;
            }
            return _size;
        }
    }

    /// <summary>The element's rectangle in its own space, where the pivot is 0, 0.</summary>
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

    public override Vector3 AnchoredLocalPosition
    {
        get => new(_anchoredPosition, _depth);
        set
        {
            (_anchoredPosition, _depth) = (new Vector2(value.X, value.Y), value.Z);
            MarkMoved();
        }
    }

    /// <summary>The layout that arranges the element's children, or null.</summary>
    internal LayoutGroup? Group { get; set; }

    /// <summary>The component that fits the element's size to its content, or null.</summary>
    internal SizeFitter? Fitter { get; set; }

    /// <summary>Sizes that the element asks of the layout, each with the number of the layout pass in which it was measured.</summary>
    internal (LayoutSizes Sizes, int Pass) AskedWidth, AskedHeight;

    private Rect ParentRect => Parent is RectTransform parent ? parent.Rect : default;

    /// <summary>Position of the pivot in the parent's space if the anchored position is zero.</summary>
    private Vector2 AnchorPoint
    {
        get
        {
            var parent = ParentRect;
            return parent.Min + (parent.Size * (_anchorMin + ((_anchorMax - _anchorMin) * _pivot)));
        }
    }

    /// <summary>Sets the size along one axis (0 horizontal, 1 vertical), whatever the anchors are.</summary>
    public void SetSize(int axis, float size)
    {
        var delta = _sizeDelta;
        delta[axis] = size - (ParentRect.Size[axis] * (_anchorMax[axis] - _anchorMin[axis]));
        SizeDelta = delta;
    }

    /// <summary>Fills the parent, except for the given margins.</summary>
    public void Stretch(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        (_anchorMin, _anchorMax) = (Vector2.Zero, Vector2.One);
        _sizeDelta = new Vector2(-left - right, -bottom - top);
        _anchoredPosition = new Vector2(left, bottom) + (_sizeDelta * _pivot);
        MarkMoved();
        MarkLayoutChanged();
    }

    /// <summary>Converts a screen point to a point in the element's own space.</summary>
    public Vector2 FromScreen(Vector2 screenPoint)
    {
        var canvas = Canvas.FindRoot(this);
        var world = canvas == null ? new Vector3(screenPoint, 0) : canvas.ScreenToWorld(screenPoint);
        var local = InverseTransformPoint(world);
        return new Vector2(local.X, local.Y);
    }

    /// <summary>Converts a point in the element's own space to a screen point.</summary>
    public Vector2 ToScreen(Vector2 local)
    {
        var canvas = Canvas.FindRoot(this);
        var world = TransformPoint(new Vector3(local, 0));
        return canvas == null ? new Vector2(world.X, world.Y) : canvas.WorldToScreen(world);
    }

    /// <summary>Writes the corners' world positions in the order bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (rect, toWorld) = (Rect, ToWorld);
        corners[0] = Vector3.Transform(new Vector3(rect.Min, 0), toWorld);
        corners[1] = Vector3.Transform(new Vector3(rect.X, rect.Max.Y, 0), toWorld);
        corners[2] = Vector3.Transform(new Vector3(rect.Max, 0), toWorld);
        corners[3] = Vector3.Transform(new Vector3(rect.Max.X, rect.Y, 0), toWorld);
    }

    /// <summary>Places the element along one axis of a layout group, measured from the group's upper left.</summary>
    internal void PlaceInGroup(int axis, float start, float size)
    {
        var (anchorMin, anchorMax, position, delta) = (_anchorMin, _anchorMax, _anchoredPosition, _sizeDelta);
        anchorMin[axis] = anchorMax[axis] = axis; // 0 for the left edge, 1 for the upper one
        position[axis] = axis == 0 ? start + (size * _pivot.X) : -start - (size * (1 - _pivot.Y));
        delta[axis] = size;
        if (anchorMin != _anchorMin || anchorMax != _anchorMax || position != _anchoredPosition || delta != _sizeDelta)
        {
            (_anchorMin, _anchorMax, _anchoredPosition, _sizeDelta) = (anchorMin, anchorMax, position, delta);
            MarkMoved();
        }
    }

    /// <summary>Marks the layouts around the element to be arranged again, after a change that affects them.</summary>
    internal void MarkLayoutChanged() => Layout.MarkChanged(this);

    private protected override void ChildrenChanged()
    {
        Display.MarkChanged();
        if ((object?)Group != null || (object?)Fitter != null)
        {
            Layout.MarkChanged(this);
        }
    }

    private protected override void ActiveChanged()
    {
        Display.MarkChanged();
        MarkLayoutChanged();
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
