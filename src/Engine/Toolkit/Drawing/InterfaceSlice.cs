using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// The graphics between two 3D things, kept as a picture of which only changed parts are drawn anew. The picture is little
/// larger than what it shows, so that many small effects between the buttons don't fill the memory with screens.
/// </summary>
internal sealed class InterfaceSlice(InterfacePicture owner, GRContext? context, SKRectI screen) : IDisposable
{
    /// <summary>The picture grows in steps of so many pixels.</summary>
    private const int _step = 128;

    private readonly List<DisplayItem> _items = [];
    private readonly ItemPainter _painter = new();
    private SKSurface? _surface;

    /// <summary>The part of the screen that the picture holds.</summary>
    private SKRectI _area;

    public InterfacePicture Owner => owner;

    /// <summary>Where there is something to see. Most of a screen's middle is empty, and costs nothing then.</summary>
    private readonly FilledCells _filled = new(screen);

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
        _filled.Clear();
    }

    public void Add(DisplayItem item)
    {
        _items.Add(item);
        _filled.Add(item.Drawn.Pixels);
        Bounds = Bounds.IsEmpty ? item.Drawn.Pixels : SKRectI.Union(Bounds, item.Drawn.Pixels);
    }

    public void DrawChanges(float pixelsPerPoint)
    {
        if (!Bounds.IsEmpty && !_area.Contains(Bounds))
        {
            Grow();
        }
        if (_surface != null)
        {
            foreach (var part in Damage.Parts)
            {
                part.Intersect(_area);
                if (!part.IsEmpty)
                {
                    var canvas = _surface.Canvas;
                    canvas.Save();
                    canvas.ClipRect(SKRect.Create(part.Left - _area.Left, part.Top - _area.Top, part.Width, part.Height));
                    canvas.Clear(SKColors.Transparent);
                    _painter.Draw(canvas, new PixelGrid(pixelsPerPoint, _area.Left, _area.Top), _items, part);
                    canvas.Restore();
                }
            }
        }
        Damage.Clear();
    }

    /// <summary>Lays the kept picture over what a canvas shows.</summary>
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

    /// <summary>Gives the memory back; the slice can be used again.</summary>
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
        var info = new SKImageInfo(area.Width, area.Height); // memory has a colour order that Skia draws fastest
        _surface = context == null ? SKSurface.Create(info) : SKSurface.Create(context, true, info.WithColorType(SKColorType.Rgba8888));
        _surface.Canvas.Clear(SKColors.Transparent);
        Damage.Add(area);
    }
}
