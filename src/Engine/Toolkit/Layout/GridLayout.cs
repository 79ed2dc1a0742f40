namespace Vantor.Engine;

/// <summary>Arranges its children in cells of equal size, row after row.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Saved] private Vector2 _cellSize = new(100, 100);
    [Saved] private Vector2 _spacing;
    [Saved] private int _columns;

    private readonly List<RectTransform> _children = [];

    public Vector2 CellSize { get => _cellSize; set => Set(ref _cellSize, value); }

    public Vector2 Spacing { get => _spacing; set => Set(ref _spacing, value); }

    /// <summary>Number of columns; 0 for as many as fit.</summary>
    public int Columns { get => _columns; set => Set(ref _columns, value); }

    /// <param name="axis">0 for the width, 1 for the height.</param>
    internal override LayoutSizes Measure(int axis)
    {
        FindChildren(_children);
        var count = _children.Count;
        if (axis == 1)
        {
            var height = GetLength(1, DivideRoundingUp(count, FittingColumns()));
            return new LayoutSizes(height, height);
        }
        // Without a fixed number of columns, the grid prefers to be about square, but one column is enough.
        return _columns > 0
            ? new LayoutSizes(GetLength(0, _columns), GetLength(0, _columns))
            : new LayoutSizes(GetLength(0, Math.Min(count, 1)), GetLength(0, (int)MathF.Ceiling(MathF.Sqrt(count))));
    }

    /// <param name="axis">0 for the columns, 1 for the rows.</param>
    internal override void Arrange(int axis)
    {
        FindChildren(_children);
        var columns = FittingColumns();
        var lines = axis == 0 ? Math.Min(columns, _children.Count) : DivideRoundingUp(_children.Count, columns);
        var start = PaddingBefore(axis) + ((RectTransform.Size[axis] - GetLength(axis, lines)) * AlignmentOn(axis));
        for (var i = 0; i < _children.Count; i++)
        {
            var line = axis == 0 ? i % columns : i / columns;
            _children[i].PlaceInGroup(axis, start + (line * (_cellSize[axis] + _spacing[axis])), _cellSize[axis]);
        }
    }

    private int FittingColumns()
    {
        if (_columns > 0)
        {
            return _columns;
        }
        var room = RectTransform.Size.X - PaddingAround(0) + _spacing.X + 0.001f;
        return Math.Max(1, (int)(room / Math.Max(_cellSize.X + _spacing.X, 1)));
    }

    /// <summary>Returns the length of a number of cells along an axis, with spacing and padding.</summary>
    private float GetLength(int axis, int cells) =>
        PaddingAround(axis) + (cells * _cellSize[axis]) + (Math.Max(cells - 1, 0) * _spacing[axis]);

    private static int DivideRoundingUp(int count, int by) => (count + by - 1) / by;
}
