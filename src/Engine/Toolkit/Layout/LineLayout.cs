namespace Vantor.Engine;

/// <summary>
/// Base class of <see cref="RowLayout"/> and <see cref="ColumnLayout"/>, which line up their children. A child keeps its own size,
/// unless the layout sizes all children, or the child has a <see cref="LayoutElement"/> or a <see cref="SizeFitter"/>.
/// </summary>
public abstract class LineLayout : LayoutGroup
{
    [Saved] private float _spacing;
    [Saved] private bool _sizesWidth;
    [Saved] private bool _sizesHeight;
    [Saved] private bool _expandsWidth;
    [Saved] private bool _expandsHeight;

    private readonly List<RectTransform> _children = [];

    public float Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// <summary>Whether all children get the width that their content asks for.</summary>
    public bool SizesWidth { get => _sizesWidth; set => Set(ref _sizesWidth, value); }

    /// <summary>Whether all children get the height that their content asks for.</summary>
    public bool SizesHeight { get => _sizesHeight; set => Set(ref _sizesHeight, value); }

    /// <summary>Whether the children share the remaining width or, in a column, each get the full width.</summary>
    public bool ExpandsWidth { get => _expandsWidth; set => Set(ref _expandsWidth, value); }

    /// <summary>Whether the children share the remaining height or, in a row, each get the full height.</summary>
    public bool ExpandsHeight { get => _expandsHeight; set => Set(ref _expandsHeight, value); }

    /// <summary>The axis along which the children are lined up: 0 horizontal, 1 vertical.</summary>
    private protected abstract int LineAxis { get; }

    internal override LayoutSizes Measure(int axis)
    {
        FindChildren(_children);
        return Measure(axis, PaddingAround(axis));
    }

    internal override void Arrange(int axis)
    {
        FindChildren(_children);
        if (axis == LineAxis)
        {
            ArrangeAlong(axis);
        }
        else
        {
            ArrangeAcross(axis);
        }
    }

    private LayoutSizes Measure(int axis, float padding)
    {
        var (min, preferred, flexible) = (0f, 0f, 0f);
        foreach (var child in _children)
        {
            var sizes = MeasureChild(child, axis, out _);
            if (axis == LineAxis)
            {
                (min, preferred, flexible) = (min + sizes.Min, preferred + sizes.Preferred, flexible + sizes.Flexible);
            }
            else
            {
                (min, preferred) = (Math.Max(min, sizes.Min), Math.Max(preferred, sizes.Preferred));
                flexible = Math.Max(flexible, sizes.Flexible);
            }
        }
        var gaps = axis == LineAxis ? _spacing * Math.Max(_children.Count - 1, 0) : 0;
        return new LayoutSizes(min + gaps + padding, preferred + gaps + padding, flexible);
    }

    private void ArrangeAlong(int axis)
    {
        var size = RectTransform.Size[axis];
        var total = Measure(axis, PaddingAround(axis));
        var surplus = Math.Max(size - total.Preferred, 0);
        var perFlexible = total.Flexible > 0 ? surplus / total.Flexible : 0;
        // Children without enough space shrink from their preferred size (1) towards their smallest size (0).
        var fullness = total.Preferred > total.Min ? Math.Clamp((size - total.Min) / (total.Preferred - total.Min), 0, 1) : 1;
        // The first of the children that stand at the end. All unused space goes before it.
        var firstAtEnd = total.Flexible > 0 ? null : _children.Find(child => child.Owner.TryGetComponent<LayoutElement>(out var element) && element.StandsAtEnd);
        var position = PaddingBefore(axis) + (total.Flexible > 0 || firstAtEnd != null ? 0 : surplus * AlignmentOn(axis));
        foreach (var child in _children)
        {
            position += ReferenceEquals(child, firstAtEnd) ? surplus : 0;
            var sizes = MeasureChild(child, axis, out var layoutSetsSize);
            var room = sizes.Min + ((sizes.Preferred - sizes.Min) * fullness) + (sizes.Flexible * perFlexible);
            PlaceChild(child, axis, position, room, layoutSetsSize);
            position += room + _spacing;
        }
    }

    private void ArrangeAcross(int axis)
    {
        var inner = RectTransform.Size[axis] - PaddingAround(axis);
        foreach (var child in _children)
        {
            var sizes = MeasureChild(child, axis, out var layoutSetsSize);
            var room = Math.Clamp(inner, sizes.Min, sizes.Flexible > 0 ? Math.Max(inner, sizes.Min) : sizes.Preferred);
            PlaceChild(child, axis, PaddingBefore(axis) + ((inner - room) * AlignmentOn(axis)), room, layoutSetsSize);
        }
    }

    private void PlaceChild(RectTransform child, int axis, float position, float room, bool layoutSetsSize)
    {
        var size = layoutSetsSize ? room : child.Size[axis];
        child.PlaceInGroup(axis, position + ((room - size) * AlignmentOn(axis)), size);
    }

    private LayoutSizes MeasureChild(RectTransform child, int axis, out bool layoutSetsSize)
    {
        layoutSetsSize = (axis == 0 ? _sizesWidth : _sizesHeight) || Layout.AsksForSize(child, axis);
        var currentSize = child.Size[axis];
        var sizes = layoutSetsSize ? Layout.Measure(child, axis) : new LayoutSizes(currentSize, currentSize);
        return (axis == 0 ? _expandsWidth : _expandsHeight) ? sizes with { Flexible = Math.Max(sizes.Flexible, 1) } : sizes;
    }
}
