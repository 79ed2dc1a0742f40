using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Draws items in order. Applies the scopes around them: masks, opacities, and the grey of disabled controls.</summary>
internal sealed class ItemPainter
{
    /// <summary>The scopes that are applied to the canvas now, from the outermost to the innermost.</summary>
    private readonly List<DisplayScope> _open = [];

    /// <param name="mapping">The scale of the canvas, and its position on the screen.</param>
    /// <param name="part">Only items that touch these pixels are drawn; null draws all.</param>
    public void Draw(SKCanvas canvas, PixelMapping mapping, List<DisplayItem> items, SKRectI? part = null)
    {
        var remaining = CollectionsMarshal.AsSpan(items);
        for (; remaining.Length > 0; remaining = remaining[1..])
        {
            var item = remaining[0];
            // An item outside a scope ends the scope, even if the item itself isn't drawn.
            CloseOthers(item.Scope, canvas, mapping);
            if (part == null || item.LastDrawing.PixelArea.IntersectsWith(part.Value))
            {
                // part is null for cached pictures. LastDrawing.PixelArea isn't set there, so the scope covers the whole canvas.
                Open(item.Scope, canvas, mapping, part == null ? [] : remaining);
                item.Draw(canvas, mapping);
                canvas.ResetMatrix(); // an item of width 0 leaves a matrix with which the next scope would draw nothing
            }
        }
        CloseOthers(null, canvas, mapping);
    }

    /// <summary>Closes all open scopes except the given one and those around it. Null closes all.</summary>
    private void CloseOthers(DisplayScope? scope, SKCanvas canvas, PixelMapping mapping)
    {
        while (_open.Count > 0 && !IsWithin(scope, _open[^1]))
        {
            _open[^1].Close(canvas, mapping);
            _open.RemoveAt(_open.Count - 1);
        }
    }

    /// <summary>Opens a scope, after the scopes around it. Does nothing if it is already open.</summary>
    /// <param name="items">The items that are drawn next, to limit the scope to their pixels. If empty, the scope isn't limited.</param>
    private void Open(DisplayScope? scope, SKCanvas canvas, PixelMapping mapping, ReadOnlySpan<DisplayItem> items)
    {
        if (scope == null || (_open.Count > 0 && _open[^1] == scope))
        {
            return;
        }
        Open(scope.Parent, canvas, mapping, items);
        scope.Open(canvas, mapping, items.IsEmpty ? DisplayItem.Everywhere : GetPixelsOf(scope, items, mapping));
        _open.Add(scope);
    }

    /// <summary>Returns the pixels that the next items cover, up to the first item outside the scope.</summary>
    private static SKRect GetPixelsOf(DisplayScope scope, ReadOnlySpan<DisplayItem> items, PixelMapping mapping)
    {
        var pixels = SKRectI.Empty;
        foreach (var item in items)
        {
            if (!IsWithin(item.Scope, scope))
            {
                break;
            }
            pixels = pixels.IsEmpty ? item.LastDrawing.PixelArea : SKRectI.Union(pixels, item.LastDrawing.PixelArea);
        }
        return SKRect.Create(pixels.Left - mapping.Left, pixels.Top - mapping.Top, pixels.Width, pixels.Height);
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
