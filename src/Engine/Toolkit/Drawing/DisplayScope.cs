using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A change to how a whole subtree is drawn, such as a mask or an opacity. Can also keep touches away from the subtree.</summary>
internal abstract class DisplayScope
{
    private int _parentVersion;

    /// <summary>The enclosing scope, or null.</summary>
    public DisplayScope? Parent { get; private set; }

    /// <summary>The root canvas that contains the scope.</summary>
    public Canvas Canvas { get; private set; } = null!;

    /// <summary>The cached picture that contains the scope, or null.</summary>
    protected CachedPictureItem? ContainingPicture { get; private set; }

    /// <summary>Increases whenever this scope or an enclosing scope has changed.</summary>
    public int Version { get; private set; }

    /// <summary>The rectangle to which the subtree is clipped, in screen points from the upper left.</summary>
    public SKRect Bounds { get; private set; } = DisplayItem.Everywhere;

    /// <summary>Whether this scope itself makes the whole subtree invisible.</summary>
    public virtual bool IsHidden => false;

    /// <summary>Sets where the scope stands in the interface. Called when <see cref="Display"/> rebuilds its list.</summary>
    public void SetContext(DisplayScope? parent, Canvas canvas, CachedPictureItem? containingPicture)
    {
        if (!ReferenceEquals(Parent, parent) || !ReferenceEquals(Canvas, canvas) || ContainingPicture != containingPicture)
        {
            (Parent, Canvas, ContainingPicture) = (parent, canvas, containingPicture);
            Version++;
        }
    }

    /// <summary>Updates the scope. Its parent must be up to date already.</summary>
    public void Refresh()
    {
        var hasChanged = Update(out var bounds);
        if (Parent != null)
        {
            bounds.Intersect(Parent.Bounds);
            if (_parentVersion != Parent.Version)
            {
                _parentVersion = Parent.Version;
                hasChanged = true;
            }
        }
        Bounds = bounds;
        if (hasChanged)
        {
            Version++;
        }
    }

    /// <summary>Applies the scope to everything that is drawn until <see cref="Close"/>, which restores the state of the Skia canvas.</summary>
    /// <param name="drawnArea">The pixels that will be drawn in the scope. A temporary layer only needs to cover these.</param>
    public abstract void Open(SKCanvas canvas, PixelMapping mapping, SKRect drawnArea);

    public virtual void Close(SKCanvas canvas, PixelMapping mapping) => canvas.Restore();

    /// <summary>Whether a touch can reach the subtree. The point is in screen points from the upper left.</summary>
    public virtual bool AllowsTouch(Vector2 point) => true;

    /// <summary>Reads the scope's own state and finds its bounds. Returns true if the state has changed.</summary>
    protected abstract bool Update(out SKRect bounds);
}
