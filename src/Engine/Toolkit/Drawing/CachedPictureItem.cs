using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// The display item of a <see cref="CachedPicture"/>. Draws the subtree's items into a picture once, then only moves the picture. After a change, the
/// renderer calls <see cref="RecordPainting"/>, then <see cref="Draw"/>.
/// </summary>
internal sealed class CachedPictureItem(CachedPicture graphic) : DisplayItem(graphic)
{
    /// <summary>Margin around the content in points, because the picture's position is rounded to whole pixels.</summary>
    private const float _margin = 2;

    /// <summary>The size of the picture grows in steps of this many pixels, so that a changed text rarely needs a new picture.</summary>
    private const int _step = 32;

    private readonly List<DisplayItem> _items = [];

    /// <summary>The items that the picture shows, with the versions in which it shows them.</summary>
    private readonly List<(DisplayItem Item, int Version)> _shown = [];
    private readonly ItemPainter _painter = new();

    /// <summary>Where the element is on the screen. Only its upper left corner is used.</summary>
    private ScreenPlace _elementPlace;
    private SKSurface? _surface;

    /// <summary>The area that the picture covers, in pixels from the element's upper left corner.</summary>
    private SKRectI _area;

    /// <summary>The area of all items in points, counted from the element's upper left corner.</summary>
    private SKRect _contentBounds;

    /// <summary>Whether an item has changed since it was drawn into the picture.</summary>
    private bool _isOutdated;

    /// <summary>Position of the element's upper left corner, in points from the upper left of the screen.</summary>
    public Vector2 Origin
    {
        get
        {
            _elementPlace.Update(Graphic.RectTransform, Canvas);
            return _elementPlace.ToScreen.Translation;
        }
    }

    public void Clear() => _items.Clear();

    public void Add(DisplayItem item) => _items.Add(item);

    /// <summary>Updates the position, and checks whether an item in the picture has changed. The items must be refreshed first.</summary>
    public override void Refresh()
    {
        base.Refresh();
        var hasChanged = _shown.Count != _items.Count;
        _shown.RemoveRange(Math.Min(_shown.Count, _items.Count), Math.Max(_shown.Count - _items.Count, 0));
        for (var i = 0; i < _items.Count; i++)
        {
            var now = (_items[i], _items[i].Version);
            if (i == _shown.Count)
            {
                _shown.Add(now);
            }
            else if (_shown[i] != now)
            {
                (_shown[i], hasChanged) = (now, true);
            }
        }
        if (hasChanged)
        {
            _isOutdated = true;
            Version++;
        }
    }

    /// <summary>Lets the items record what they show, and finds the area that they cover.</summary>
    public override void RecordPainting()
    {
        var origin = Origin;
        if (_isOutdated)
        {
            _contentBounds = SKRect.Empty;
            foreach (var item in _items)
            {
                item.RecordPainting();
                if (!item.Bounds.IsEmpty)
                {
                    _contentBounds = _contentBounds.IsEmpty ? item.Bounds : SKRect.Union(_contentBounds, item.Bounds);
                }
            }
            if (!_contentBounds.IsEmpty)
            {
                _contentBounds.Offset(-origin.X, -origin.Y);
            }
        }
        var bounds = _contentBounds;
        bounds.Offset(origin.X, origin.Y);
        Bounds = _contentBounds.IsEmpty ? SKRect.Empty : Clip(SKRect.Inflate(bounds, _margin, _margin));
    }

    /// <summary>Draws the picture onto a canvas. If an item has changed, first draws all items into the picture again.</summary>
    public override void Draw(SKCanvas canvas, PixelMapping mapping)
    {
        var origin = Origin * mapping.PixelsPerPoint;
        if (_isOutdated || _surface == null)
        {
            _isOutdated = false;
            EnsurePictureSize(canvas, mapping.PixelsPerPoint);
            _surface!.Canvas.Clear(SKColors.Transparent);
            _painter.Draw(_surface.Canvas, new PixelMapping(mapping.PixelsPerPoint, origin.X + _area.Left, origin.Y + _area.Top), _items);
        }
        canvas.ResetMatrix();
        _surface.Draw(canvas, MathF.Round(origin.X) + _area.Left - mapping.Left, MathF.Round(origin.Y) + _area.Top - mapping.Top, null);
    }

    public override void OnRemoved()
    {
        base.OnRemoved();
        _surface?.Dispose();
        _surface = null;
    }

    /// <summary>Makes a new picture if there is none, or if it is too small for the items.</summary>
    private void EnsurePictureSize(SKCanvas canvas, float pixelsPerPoint)
    {
        var pixels = new SKRect(
            _contentBounds.Left * pixelsPerPoint, _contentBounds.Top * pixelsPerPoint,
            _contentBounds.Right * pixelsPerPoint, _contentBounds.Bottom * pixelsPerPoint);
        var needed = SKRectI.Ceiling(pixels, outwards: true);
        if (_surface != null && _area.Contains(needed))
        {
            return;
        }
        _surface?.Dispose();
        _area = SKRectI.Create(needed.Left, needed.Top, RoundUp(needed.Width), RoundUp(needed.Height));
        var info = new SKImageInfo(_area.Width, _area.Height);
        _surface = canvas.Context is { } context ? SKSurface.Create(context, budgeted: true, info.WithColorType(SKColorType.Rgba8888)) : SKSurface.Create(info);
    }

    /// <summary>Returns the next larger multiple of <see cref="_step"/>, which is never 0.</summary>
    private static int RoundUp(int length) => ((length / _step) + 1) * _step;
}
