namespace Vantor.BattleEngine;

/// <summary>A rectangle of cells on the ground.</summary>
internal readonly record struct CellArea(int X, int Y, int Width, int Height)
{
    /// <summary>The first column after the rectangle.</summary>
    public int EndX => X + Width;

    /// <summary>The first row after the rectangle.</summary>
    public int EndY => Y + Height;

    /// <summary>X of the middle, in thousandths of a world unit.</summary>
    public int MiddleX => ((2 * X) + Width) * Measure.Cell / 2;

    /// <summary>Y of the middle, in thousandths of a world unit.</summary>
    public int MiddleY => ((2 * Y) + Height) * Measure.Cell / 2;

    /// <summary>Returns the rectangle, moved by a number of cells.</summary>
    public CellArea Moved(int x, int y) => this with { X = X + x, Y = Y + y };

    /// <summary>Returns the rectangle without an edge of this width, or unchanged if nothing would be left.</summary>
    public CellArea Shrunk(int edge) => edge <= 0 || Width <= 2 * edge || Height <= 2 * edge ? this : new(X + edge, Y + edge, Width - (2 * edge), Height - (2 * edge));

    /// <summary>Returns the rectangle after quarter turns to the left around a point, which is given in half cells.</summary>
    public CellArea Turned(int quarters, int aroundX, int aroundY)
    {
        var turned = this;
        for (var i = quarters & 3; i > 0; i--)
        {
            var (x, y) = ((2 * turned.X) + turned.Width - aroundX, (2 * turned.Y) + turned.Height - aroundY);
            turned = new((aroundX - y - turned.Height) >> 1, (aroundY + x - turned.Width) >> 1, turned.Height, turned.Width);
        }
        return turned;
    }
}
