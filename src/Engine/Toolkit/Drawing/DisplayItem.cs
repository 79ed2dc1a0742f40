using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A graphic in the order in which the interface is drawn: its place, and its painting as last recorded.</summary>
internal class DisplayItem(Graphic graphic)
{
    public static readonly SKRect Everywhere = new(-1e6f, -1e6f, 1e6f, 1e6f);

    private PagePlace _place;
    private SKPicture? _picture;
    private Vector2 _paintedSize;
    private bool _isDirty = true;
    private int _scopeVersion;
    private int _materialVersion;

    public Graphic Graphic { get; } = graphic;

    public Canvas Canvas { get; private set; } = null!;

    public DisplayScope? Scope { get; private set; }

    /// <summary>Serves only as a mask's shape.</summary>
    public bool IsShapeOnly { get; private set; }

    /// <summary>The kept picture that shows the item, or null.</summary>
    public KeptItem? Keeper { get; private set; }

    /// <summary>Changes whenever the item may look different on the screen.</summary>
    public int Version { get; protected set; }

    /// <summary>What is seen of it on the page. Empty when nothing is.</summary>
    public SKRect Bounds { get; protected set; }

    /// <summary>What the graphic's material does to it as a whole, or null.</summary>
    private InterfaceEffect? Effect => Graphic.Material == null ? null : Graphic.Material.Shader.Effect;

    /// <summary>The renderer's own notes.</summary>
    public DrawnItem Drawn;

    public void Enter(DisplayScope? scope, Canvas canvas, bool isShapeOnly, KeptItem? keeper)
    {
        if (!ReferenceEquals(Scope, scope) || !ReferenceEquals(Canvas, canvas) || IsShapeOnly != isShapeOnly || Keeper != keeper)
        {
            (Scope, Canvas, IsShapeOnly, Keeper) = (scope, canvas, isShapeOnly, keeper);
            Version++;
        }
    }

    public void SetDirty()
    {
        _isDirty = true;
        Version++;
    }

    /// <summary>Brings the place up to date; the scopes have been.</summary>
    public virtual void Refresh()
    {
        if (_place.Update(Graphic.RectTransform, Canvas, Keeper))
        {
            Version++;
        }
        if (Graphic.IsOutdated)
        {
            SetDirty();
        }
        var material = Graphic.Material;
        if ((object?)material != null && (material.Version != _materialVersion || Effect is { IsAnimated: true }))
        {
            _materialVersion = material.Version;
            Version++;
        }
        if (Scope != null && _scopeVersion != Scope.Version)
        {
            _scopeVersion = Scope.Version;
            Version++;
        }
    }

    /// <summary>Records the painting anew if it must be, and finds what is seen of it.</summary>
    public virtual void Paint()
    {
        if (_isDirty || _paintedSize != _place.Size)
        {
            _isDirty = false;
            _paintedSize = _place.Size;
            Forget();
            _picture = Graphic.Record(_place.Rect);
        }
        Bounds = _picture == null ? SKRect.Empty : Clip(_place.Bounds(Effect == null ? _picture.CullRect : SKRect.Union(_picture.CullRect, _place.Rect)));
    }

    public virtual void Draw(SKCanvas canvas, PixelGrid grid)
    {
        if (_picture == null)
        {
            return;
        }
        canvas.SetMatrix(_place.ToPixels(grid));
        var material = Graphic.Material;
        if (Effect is { } effect)
        {
            effect.Draw(canvas, _picture, material!, _place.Rect);
            return;
        }
        var paint = material == null ? null : MaterialPaints.Of(material);
        if (paint == null)
        {
            canvas.DrawPicture(_picture);
            return;
        }
        canvas.SaveLayer(_picture.CullRect, paint);
        canvas.DrawPicture(_picture);
        canvas.Restore();
    }

    /// <summary>A touch at this point of the page is one on the graphic.</summary>
    public bool IsTouchedAt(Vector2 page)
    {
        if (!(Graphic.TakesTouchesByShape ? IsOpaqueAt(page) : _place.Contains(page)))
        {
            return false;
        }
        for (var item = this; item != null; item = item.Keeper)
        {
            for (var scope = item.Scope; scope != null; scope = scope.Parent)
            {
                if (!scope.TakesTouch(page))
                {
                    return false;
                }
            }
        }
        return true;
    }

    /// <summary>The graphic covers this point of the page, as a mask sees it.</summary>
    public bool IsOpaqueAt(Vector2 page) =>
        _place.Contains(page) && _place.ToElement(page, out var point) &&
        Graphic.OpacityAt(new Vector2(point.X, _place.Size.Y - point.Y) / _place.Size) > 0.1f;

    public void Forget()
    {
        if (_picture != null)
        {
            Graphic.Release(_picture);
            _picture = null;
        }
    }

    /// <summary>The renderer doesn't show it any more.</summary>
    public virtual void Leave() => Drawn = default;

    protected SKRect Clip(SKRect bounds) =>
        Scope == null ? bounds
        : Scope.IsHidden || !bounds.IntersectsWith(Scope.Bounds) ? SKRect.Empty
        : SKRect.Intersect(bounds, Scope.Bounds);
}
