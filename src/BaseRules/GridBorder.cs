namespace Vantor.Game.Map;

/// <summary>Calculates the bounding box of the buildings that are added to it.</summary>
public struct GridBorder
{
    private bool _hasAny;
    private int _x;
    private int _y;
    private int _endX;
    private int _endY;

    public void Add(int x, int y, int size)
    {
        (_x, _y) = _hasAny ? (Math.Min(_x, x), Math.Min(_y, y)) : (x, y);
        (_endX, _endY) = _hasAny ? (Math.Max(_endX, x + size), Math.Max(_endY, y + size)) : (x + size, y + size);
        _hasAny = true;
    }

    /// <summary>Returns the lowest x and y, then the exclusive ends of x and y. All are -1 if nothing was added.</summary>
    public readonly int[] ToArray() => _hasAny ? [_x, _y, _endX, _endY] : [-1, -1, -1, -1];
}
