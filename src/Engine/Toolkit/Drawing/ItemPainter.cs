using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Draws items one over the other, in the scopes that they share.</summary>
internal sealed class ItemPainter
{
    private readonly List<DisplayScope> _open = [];

    /// <param name="part">Only items that touch these pixels are drawn; null draws all.</param>
    public void Draw(SKCanvas canvas, PixelGrid grid, List<DisplayItem> items, SKRectI? part = null)
    {
        foreach (var item in CollectionsMarshal.AsSpan(items))
        {
            // An item that isn't drawn now closes scopes too: what fades together must not depend on the part that is drawn.
            CloseOthers(item.Scope, canvas, grid);
            if (part == null || item.Drawn.Pixels.IntersectsWith(part.Value))
            {
                Open(item.Scope, canvas, grid);
                item.Draw(canvas, grid);
                canvas.ResetMatrix(); // under that of an item without width, the next scope's layer would show nothing
            }
        }
        CloseOthers(null, canvas, grid);
    }

    /// <summary>Closes the open scopes that an item isn't in.</summary>
    private void CloseOthers(DisplayScope? scope, SKCanvas canvas, PixelGrid grid)
    {
        while (_open.Count > 0 && !IsWithin(scope, _open[^1]))
        {
            _open[^1].Close(canvas, grid);
            _open.RemoveAt(_open.Count - 1);
        }
    }

    private void Open(DisplayScope? scope, SKCanvas canvas, PixelGrid grid)
    {
        if (scope == null || (_open.Count > 0 && _open[^1] == scope))
        {
            return;
        }
        Open(scope.Parent, canvas, grid);
        scope.Open(canvas, grid);
        _open.Add(scope);
    }

    private static bool IsWithin(DisplayScope? scope, DisplayScope outer)
    {
        while (scope != null && scope != outer)
        {
            scope = scope.Parent;
        }
        return scope != null;
    }
}
