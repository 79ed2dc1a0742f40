using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// The part of an <see cref="InterfacePicture"/> that is drawn after one 3D object and before the next. It is cached as a bitmap, of which only changed
/// parts are redrawn.
/// </summary>
internal sealed class InterfaceSlice(InterfacePicture owner, GRContext? context, SKRectI screen) : IDisposable
{
    /// <summary>The size of the bitmap grows in steps of this many pixels.</summary>
    private const int _step = 128;

    private readonly List<DisplayItem> _items = [];
    private readonly ItemPainter _painter = new();
    private SKSurface? _surface;

    /// <summary>The part of the screen that the bitmap covers.</summary>
    private SKRectI _area;

    public InterfacePicture Owner => owner;

    /// <summary>The parts of the screen that have content. <see cref="Compose"/> skips the others.</summary>
    private readonly FilledCells _filled = new(screen);

    /// <summary>The pixels that must be redrawn.</summary>
    public Region Damage { get; } = new();

    /// <summary>The 3D objects directly behind this slice.</summary>
    public List<Renderer> Behind { get; } = [];

    /// <summary>The smallest rectangle around all items, in pixels.</summary>
    public SKRectI Bounds { get; private set; }

    /// <summary>Removes all items, before the items of the next frame are added.</summary>
    public void Begin()
    {
        _items.Clear();
        Behind.Clear();
        Bounds = SKRectI.Empty;
        _filled.Clear();
    }

    public void Add(DisplayItem item)
    {
        _items.Add(item);
        _filled.Add(item.LastDrawing.PixelArea);
        Bounds = Bounds.IsEmpty ? item.LastDrawing.PixelArea : SKRectI.Union(Bounds, item.LastDrawing.PixelArea);
    }

    public void DrawChanges(float pixelsPerPoint)
    {
        if (!Bounds.IsEmpty && !_area.Contains(Bounds))
        {
            Grow();
        }
        if (_surface != null)
        {
            foreach (var damaged in Damage.Parts)
            {
                var part = SKRectI.Intersect(damaged, _area);
                if (!part.IsEmpty)
                {
                    var canvas = _surface.Canvas;
                    canvas.Save();
                    canvas.ClipRect(SKRect.Create(part.Left - _area.Left, part.Top - _area.Top, part.Width, part.Height));
                    canvas.Clear(SKColors.Transparent);
                    _painter.Draw(canvas, new PixelMapping(pixelsPerPoint, _area.Left, _area.Top), _items, part);
                    canvas.Restore();
                }
            }
        }
        Damage.Clear();
    }

    /// <summary>Draws the cached bitmap onto a canvas.</summary>
    public void Compose(SKCanvas canvas)
    {
        if (Bounds.IsEmpty || _surface == null)
        {
            return;
        }
        foreach (var part in _filled.Parts)
        {
            canvas.Save();
            canvas.ClipRect(part);
            _surface.Draw(canvas, _area.Left, _area.Top, null);
            canvas.Restore();
        }
    }

    /// <summary>Frees the memory. The slice can still be used again.</summary>
    public void Dispose()
    {
        _surface?.Dispose();
        (_surface, _area) = (null, default);
    }

    private void Grow()
    {
        var wanted = _surface == null ? Bounds : SKRectI.Union(_area, Bounds);
        var area = new SKRectI(
            wanted.Left / _step * _step, wanted.Top / _step * _step,
            Math.Min((wanted.Right + _step - 1) / _step * _step, screen.Right), Math.Min((wanted.Bottom + _step - 1) / _step * _step, screen.Bottom));
        Dispose();
        _area = area;
        var info = new SKImageInfo(area.Width, area.Height); // in main memory, Skia is fastest with the default colour order
        _surface = context == null ? SKSurface.Create(info) : SKSurface.Create(context, true, info.WithColorType(SKColorType.Rgba8888));
        _surface.Canvas.Clear(SKColors.Transparent);
        Damage.Add(area);
    }
}
