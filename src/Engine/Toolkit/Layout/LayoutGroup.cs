namespace Vantor.Engine;

/// <summary>Space between an edge and what lies inside.</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public Padding(float all) : this(all, all, all, all)
    {
    }
}

/// <summary>
/// Arranges its active children. Changes take effect before the next picture, or at once by <see cref="Layout.Rebuild"/>.
/// </summary>
public abstract class LayoutGroup : LayoutPart
{
    [Saved] private Padding _padding;
    [Saved] private Alignment _alignment;

    public Padding Padding { get => _padding; set => Set(ref _padding, value); }

    /// <summary>Where the children stand when they leave room.</summary>
    public Alignment Alignment { get => _alignment; set => Set(ref _alignment, value); }

    /// <summary>What the children ask for together, padding included. Axis 0 runs across, 1 down.</summary>
    internal abstract LayoutSizes Measure(int axis);

    /// <summary>Puts the children in their places along one axis.</summary>
    internal abstract void Arrange(int axis);

    protected float PaddingBefore(int axis) => axis == 0 ? _padding.Left : _padding.Top;

    protected float PaddingAround(int axis) => axis == 0 ? _padding.Left + _padding.Right : _padding.Top + _padding.Bottom;

    /// <summary>0 for left or top, 0.5 for the middle, 1 for right or bottom.</summary>
    protected float AlignmentOn(int axis) => (axis == 0 ? (int)_alignment % 3 : (int)_alignment / 3) / 2f;

    /// <summary>The children that take room.</summary>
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

    private protected override void ActivityChanged()
    {
        RectTransform.Group = IsActive ? this : null;
        base.ActivityChanged();
    }
}
