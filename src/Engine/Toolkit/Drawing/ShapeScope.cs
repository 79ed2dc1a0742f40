using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Cuts the children of an object with a <see cref="ShapeMask"/> to the shape of the object's graphic.</summary>
internal sealed class ShapeScope : DisplayScope
{
    /// <summary>Keeps only what lies below the drawn shape.</summary>
    private static readonly SKPaint _cut = new() { BlendMode = SKBlendMode.DstIn };
    /// <summary>Removes what lies below the drawn shape.</summary>
    private static readonly SKPaint _hole = new() { BlendMode = SKBlendMode.DstOut };

    /// <summary>The mask at the last update.</summary>
    private (DisplayItem? Shape, bool IsHole, int Version) _last;

    /// <summary>The masking graphic. If null, nothing is masked.</summary>
    public DisplayItem? Shape { get; set; }

    /// <summary>Whether the children are visible outside the shape instead of inside.</summary>
    public bool IsHole { get; set; }

    public override void Open(SKCanvas canvas, PixelMapping mapping, SKRect drawnArea) => canvas.SaveLayer(drawnArea, null);

    public override void Close(SKCanvas canvas, PixelMapping mapping)
    {
        if (Shape != null)
        {
            canvas.SaveLayer(IsHole ? _hole : _cut);
            Shape.Draw(canvas, mapping);
            canvas.Restore();
        }
        canvas.Restore();
    }

    public override bool AllowsTouch(Vector2 point) => Shape == null || Shape.IsOpaqueAt(point) != IsHole;

    protected override bool Update(out SKRect bounds)
    {
        bounds = DisplayItem.Everywhere;
        if (Shape != null)
        {
            Shape.Refresh();
            Shape.RecordPainting();
            bounds = IsHole ? bounds : Shape.Bounds;
        }
        var now = (Shape, IsHole, Shape == null ? 0 : Shape.Version);
        var hasChanged = now != _last;
        _last = now;
        return hasChanged;
    }
}
