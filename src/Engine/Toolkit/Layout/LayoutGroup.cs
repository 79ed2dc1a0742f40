namespace Vantor.Engine;

/// <summary>Space between the edges of an element and its content.</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public Padding(float all) : this(all, all, all, all)
    {
    }
}

/// <summary>
/// Base class of layouts, which arrange their active children. Changes take effect before the next frame is drawn, or at once
/// with <see cref="Layout.Rebuild"/>.
/// </summary>
public abstract class LayoutGroup : LayoutPart
{
    [Saved] private Padding _padding;
    [Saved] private Alignment _alignment;

    public Padding Padding { get => _padding; set => Set(ref _padding, value); }

    /// <summary>Where the children stand if there is space left.</summary>
    public Alignment Alignment { get => _alignment; set => Set(ref _alignment, value); }

    /// <summary>Returns the sizes that the children need together, with padding. Axis 0 is horizontal, 1 vertical.</summary>
    internal abstract LayoutSizes Measure(int axis);

    /// <summary>Places the children along one axis.</summary>
    internal abstract void Arrange(int axis);

    /// <summary>Returns the padding on the left for axis 0, or at the top for axis 1.</summary>
    protected float PaddingBefore(int axis) => axis == 0 ? _padding.Left : _padding.Top;

    /// <summary>Returns the padding of both sides together: left and right for axis 0, top and bottom for axis 1.</summary>
    protected float PaddingAround(int axis) => axis == 0 ? _padding.Left + _padding.Right : _padding.Top + _padding.Bottom;

    /// <summary>Returns the alignment along an axis: 0 for left or top, 0.5 for the middle, 1 for right or bottom.</summary>
    protected float AlignmentOn(int axis) => (axis == 0 ? (int)_alignment % 3 : (int)_alignment / 3) / 2f; // the enum has three rows of three values

    /// <summary>Lists the children that the layout arranges.</summary>
    protected void FindChildren(List<RectTransform> into)
    {
        into.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Child(i) is RectTransform child && child.Owner.ActiveSelf && !Layout.IsIgnored(child))
            {
                into.Add(child);
            }
        }
    }

    private protected override void ActiveChanged()
    {
        RectTransform.Group = IsActive ? this : null;
        base.ActiveChanged();
    }
}
