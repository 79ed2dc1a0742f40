namespace Vantor.Engine;

/// <summary>Children as cells of one size, row after row.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Saved] private Vector2 _cellSize = new(100, 100);
    [Saved] private Vector2 _spacing;
    [Saved] private int _columns;

    public Vector2 CellSize { get => _cellSize; set => _cellSize = value; }

    public Vector2 Spacing { get => _spacing; set => _spacing = value; }

    /// <summary>0 for as many as fit.</summary>
    public int Columns { get => _columns; set => _columns = value; }
}
