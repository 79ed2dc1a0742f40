namespace Vantor.Engine;

/// <summary>Space between an edge and what lies inside.</summary>
public readonly record struct Padding(float Left, float Top, float Right, float Bottom)
{
    public Padding(float all) : this(all, all, all, all)
    {
    }
}

/// <summary>Arranges its active children. Changes take effect before the next picture, or at once by <see cref="Layout.Rebuild"/>.</summary>
public abstract class LayoutGroup : Component
{
    [Saved] private Padding _padding;
    [Saved] private Alignment _alignment;

    public Padding Padding { get => _padding; set => _padding = value; }

    /// <summary>Where the children stand when they leave room.</summary>
    public Alignment Alignment { get => _alignment; set => _alignment = value; }

    public RectTransform RectTransform => (RectTransform)Transform;
}
