using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The graphics between two 3D things, kept as a picture of which only changed parts are drawn anew.</summary>
internal sealed class InterfaceSlice(SKSurface surface, SKRectI size) : IDisposable
{
    private readonly List<DisplayItem> _items = [];
    private readonly List<DisplayScope> _open = [];

    /// <summary>What must be drawn anew.</summary>
    public Region Damage { get; } = new();

    /// <summary>The 3D things that stand right behind this slice.</summary>
    public List<Renderer> Behind { get; } = [];

    /// <summary>All pixels that the items touch.</summary>
    public SKRectI Bounds { get; private set; }

    /// <summary>Begins a new pass over the items.</summary>
    public void Begin()
    {
        _items.Clear();
        Behind.Clear();
        Bounds = SKRectI.Empty;
    }

    public void Add(DisplayItem item)
    {
        _items.Add(item);
        Bounds = Bounds.IsEmpty ? item.Drawn.Pixels : SKRectI.Union(Bounds, item.Drawn.Pixels);
    }

    public void DrawChanges(float pixelsPerPoint)
    {
        foreach (var part in Damage.Parts)
        {
            part.Intersect(size);
            if (!part.IsEmpty)
            {
                DrawPart(part, pixelsPerPoint);
            }
        }
        Damage.Clear();
    }

    /// <summary>Lays the kept picture over what a canvas shows.</summary>
    public void Compose(SKCanvas canvas)
    {
        if (Bounds.IsEmpty)
        {
            return;
        }
        canvas.Save();
        canvas.ClipRect(Bounds);
        surface.Draw(canvas, 0, 0, null);
        canvas.Restore();
    }

    public void Dispose() => surface.Dispose();

    private void DrawPart(SKRectI part, float pixelsPerPoint)
    {
        var canvas = surface.Canvas;
        canvas.Save();
        canvas.ClipRect(part);
        canvas.Clear(SKColors.Transparent);
        foreach (var item in CollectionsMarshal.AsSpan(_items))
        {
            // An item that isn't drawn now closes scopes too: what fades together must not depend on the part that is drawn.
            CloseOthers(item.Scope, canvas, pixelsPerPoint);
            if (item.Drawn.Pixels.IntersectsWith(part))
            {
                Open(item.Scope, canvas, pixelsPerPoint);
                item.Draw(canvas, pixelsPerPoint);
            }
        }
        CloseOthers(null, canvas, pixelsPerPoint);
        canvas.Restore();
    }

    /// <summary>Closes the open scopes that an item isn't in.</summary>
    private void CloseOthers(DisplayScope? scope, SKCanvas canvas, float pixelsPerPoint)
    {
        while (_open.Count > 0 && !IsWithin(scope, _open[^1]))
        {
            _open[^1].Close(canvas, pixelsPerPoint);
            _open.RemoveAt(_open.Count - 1);
        }
    }

    private void Open(DisplayScope? scope, SKCanvas canvas, float pixelsPerPoint)
    {
        if (scope == null || (_open.Count > 0 && _open[^1] == scope))
        {
            return;
        }
        Open(scope.Parent, canvas, pixelsPerPoint);
        scope.Open(canvas, pixelsPerPoint);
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
