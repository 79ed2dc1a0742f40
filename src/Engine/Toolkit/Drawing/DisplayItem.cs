using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A graphic in the drawing order of the interface, with its position and its recorded painting. Positions are in screen points
/// from the upper left.
/// </summary>
internal class DisplayItem(Graphic graphic)
{
    /// <summary>A rectangle that is larger than every screen, for what isn't clipped.</summary>
    public static readonly SKRect Everywhere = new(-1e6f, -1e6f, 1e6f, 1e6f);

    private ScreenPlace _place;
    private SKPicture? _painting;
    private Vector2 _paintedSize;
    private bool _isDirty = true;
    private int _scopeVersion;
    private int _materialVersion;

    public Graphic Graphic { get; } = graphic;

    /// <summary>The root canvas that contains the graphic.</summary>
    public Canvas Canvas { get; private set; } = null!;

    /// <summary>
    /// The innermost mask, opacity or disabled control that changes the look of the graphic; null if there is none. For a
    /// graphic inside a <see cref="CachedPicture"/>, scopes around the whole picture don't count.
    /// </summary>
    public DisplayScope? Scope { get; private set; }

    /// <summary>Whether the graphic isn't drawn itself, but only gives a mask its shape.</summary>
    public bool IsShapeOnly { get; private set; }

    /// <summary>The <see cref="CachedPicture"/> that contains the graphic, or null.</summary>
    public CachedPictureItem? ContainingPicture { get; private set; }

    /// <summary>Increases whenever the item may look different on the screen.</summary>
    public int Version { get; protected set; }

    /// <summary>The visible part of the graphic on the screen; empty if nothing is visible.</summary>
    public SKRect Bounds { get; protected set; }

    /// <summary>The shader effect of the graphic's material, or null.</summary>
    private InterfaceEffect? Effect => Graphic.Material == null ? null : Graphic.Material.Shader.Effect;

    /// <summary>How the renderer last drew the item.</summary>
    public DrawnItem LastDrawing;

    /// <summary>Sets where the item stands in the interface. Called when <see cref="Display"/> rebuilds its list.</summary>
    public void SetContext(DisplayScope? scope, Canvas canvas, bool isShapeOnly, CachedPictureItem? containingPicture)
    {
        if (!ReferenceEquals(Scope, scope) || !ReferenceEquals(Canvas, canvas) || IsShapeOnly != isShapeOnly || ContainingPicture != containingPicture)
        {
            (Scope, Canvas, IsShapeOnly, ContainingPicture) = (scope, canvas, isShapeOnly, containingPicture);
            Version++;
        }
    }

    public void SetDirty()
    {
        _isDirty = true;
        Version++;
    }

    /// <summary>Updates the item's position and version. Its scopes must be up to date already.</summary>
    public virtual void Refresh()
    {
        if (_place.Update(Graphic.RectTransform, Canvas, ContainingPicture))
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

    /// <summary>Records the painting again if it is outdated, and updates <see cref="Bounds"/>.</summary>
    public virtual void RecordPainting()
    {
        if (_isDirty || _paintedSize != _place.Size)
        {
            _isDirty = false;
            _paintedSize = _place.Size;
            ReleasePainting();
            _painting = Graphic.Record(_place.Rect);
        }
        if (_painting == null)
        {
            Bounds = SKRect.Empty;
            return;
        }
        // An effect can also draw where nothing was painted, in the whole rectangle of the element.
        var painted = Effect == null ? _painting.CullRect : SKRect.Union(_painting.CullRect, _place.Rect);
        Bounds = Clip(_place.Bounds(painted));
    }

    /// <summary>Draws the recorded painting, with the graphic's material.</summary>
    public virtual void Draw(SKCanvas canvas, PixelMapping mapping)
    {
        if (_painting == null)
        {
            return;
        }
        canvas.SetMatrix(_place.ToPixels(mapping));
        var material = Graphic.Material;
        if (Effect is { } effect)
        {
            effect.Draw(canvas, _painting, material!, _place.Rect);
            return;
        }
        var paint = material == null ? null : MaterialPaints.Of(material);
        if (paint == null)
        {
            canvas.DrawPicture(_painting);
            return;
        }
        canvas.SaveLayer(_painting.CullRect, paint);
        canvas.DrawPicture(_painting);
        canvas.Restore();
    }

    /// <summary>Whether a touch at a point hits the graphic.</summary>
    public bool IsTouchedAt(Vector2 point)
    {
        if (!(Graphic.TakesTouchesByShape ? IsOpaqueAt(point) : _place.Contains(point)))
        {
            return false;
        }
        for (var item = this; item != null; item = item.ContainingPicture)
        {
            for (var scope = item.Scope; scope != null; scope = scope.Parent)
            {
                if (!scope.AllowsTouch(point))
                {
                    return false;
                }
            }
        }
        return true;
    }

    /// <summary>Whether the graphic, without its tint, is more than faintly visible at a point.</summary>
    public bool IsOpaqueAt(Vector2 point) =>
        _place.Contains(point) && _place.ToElement(point, out var elementPoint) &&
        Graphic.OpacityAt(new Vector2(elementPoint.X, _place.Size.Y - elementPoint.Y) / _place.Size) > 0.1f;

    /// <summary>Releases the recorded painting.</summary>
    public void ReleasePainting()
    {
        if (_painting != null)
        {
            Graphic.Release(_painting);
            _painting = null;
        }
    }

    /// <summary>Called when the renderer no longer shows the item.</summary>
    public virtual void OnRemoved() => LastDrawing = default;

    /// <summary>Returns the part of the bounds that the <see cref="Scope"/> leaves visible; empty if nothing is visible.</summary>
    protected SKRect Clip(SKRect bounds)
    {
        if (Scope == null)
        {
            return bounds;
        }
        return Scope.IsHidden || !bounds.IntersectsWith(Scope.Bounds) ? SKRect.Empty : SKRect.Intersect(bounds, Scope.Bounds);
    }
}
