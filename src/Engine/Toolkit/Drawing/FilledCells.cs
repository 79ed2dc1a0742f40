using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Marks the parts of a screen that have content, in a grid of square cells, 64 in a row.</summary>
internal sealed class FilledCells(SKRectI screen)
{
    private const int _cellsPerRow = 64;

    /// <summary>Width and height of a cell in pixels.</summary>
    private readonly int _cellSize = Math.Max(1, (screen.Width + _cellsPerRow - 1) / _cellsPerRow);
    private readonly List<SKRectI> _parts = [];

    /// <summary>The rows of the grid from top to bottom, with a bit for each cell.</summary>
    private ulong[] _rows = [];

    /// <summary>The filled cells in pixels, merged into rectangles that don't overlap.</summary>
    public List<SKRectI> Parts
    {
        get
        {
            _parts.Clear();
            for (int top = 0, bottom; top < _rows.Length; top = bottom)
            {
                bottom = top + 1;
                while (bottom < _rows.Length && _rows[bottom] == _rows[top])
                {
                    bottom++;
                }
                for (var remaining = _rows[top]; remaining != 0;)
                {
                    var left = BitOperations.TrailingZeroCount(remaining);
                    var right = left + BitOperations.TrailingZeroCount(~(remaining >> left));
                    _parts.Add(new SKRectI(left * _cellSize, top * _cellSize, right * _cellSize, bottom * _cellSize));
                    remaining &= ~GetCellBits(left, right);
                }
            }
            return _parts;
        }
    }

    public void Clear() => Array.Clear(_rows);

    /// <summary>Fills all cells that overlap a rectangle of pixels.</summary>
    public void Add(SKRectI pixels)
    {
        if (_rows.Length == 0)
        {
            _rows = new ulong[(screen.Height + _cellSize - 1) / _cellSize];
        }
        var cells = GetCellBits(pixels.Left / _cellSize, ((pixels.Right - 1) / _cellSize) + 1);
        for (var row = pixels.Top / _cellSize; row * _cellSize < pixels.Bottom; row++)
        {
            _rows[row] |= cells;
        }
    }

    /// <summary>Returns a row in which the cells from <paramref name="left"/> up to but not including <paramref name="right"/> are filled.</summary>
    private static ulong GetCellBits(int left, int right) => (ulong.MaxValue >> (_cellsPerRow - (right - left))) << left;
}
