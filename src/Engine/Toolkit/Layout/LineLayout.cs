namespace Vantor.Engine;

/// <summary>Children one after another: what <see cref="RowLayout"/> and <see cref="ColumnLayout"/> share.</summary>
public abstract class LineLayout : LayoutGroup
{
    [Saved] private float _spacing;
    [Saved] private bool _sizesWidth = true;
    [Saved] private bool _sizesHeight = true;
    [Saved] private bool _expandsWidth;
    [Saved] private bool _expandsHeight;

    public float Spacing { get => _spacing; set => _spacing = value; }

    /// <summary>The layout sets the children's widths, else they keep their own.</summary>
    public bool SizesWidth { get => _sizesWidth; set => _sizesWidth = value; }

    public bool SizesHeight { get => _sizesHeight; set => _sizesHeight = value; }

    /// <summary>Room left over is shared out among the children.</summary>
    public bool ExpandsWidth { get => _expandsWidth; set => _expandsWidth = value; }

    public bool ExpandsHeight { get => _expandsHeight; set => _expandsHeight = value; }
}
