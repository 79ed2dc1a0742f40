using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Something that changes how a whole subtree is drawn and touched: a mask, an opacity, greyness.</summary>
internal abstract class DisplayScope
{
    private int _parentVersion;

    /// <summary>The next scope outwards, or null.</summary>
    public DisplayScope? Parent { get; private set; }

    /// <summary>The canvas whose space the scope is drawn in.</summary>
    public Canvas Canvas { get; private set; } = null!;

    /// <summary>The kept picture that the scope is in, or null.</summary>
    protected KeptItem? Keeper { get; private set; }

    /// <summary>Changes whenever what lies inside looks different.</summary>
    public int Version { get; private set; }

    /// <summary>Nothing inside is seen outside this rectangle, in screen points from the upper left.</summary>
    public SKRect Bounds { get; private set; } = DisplayItem.Everywhere;

    /// <summary>Nothing inside is seen at all.</summary>
    public virtual bool IsHidden => false;

    public void Enter(DisplayScope? parent, Canvas canvas, KeptItem? keeper)
    {
        if (!ReferenceEquals(Parent, parent) || !ReferenceEquals(Canvas, canvas) || Keeper != keeper)
        {
            (Parent, Canvas, Keeper) = (parent, canvas, keeper);
            Version++;
        }
    }

    /// <summary>Brings the scope up to date; its parent has been.</summary>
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

    /// <summary>Opens the scope on a canvas: one or more saved states, to be restored by <see cref="Close"/>.</summary>
    /// <param name="reach">The pixels that will be drawn inside. A layer for them needn't be as large as the canvas.</param>
    public abstract void Open(SKCanvas canvas, PixelGrid grid, SKRect reach);

    public virtual void Close(SKCanvas canvas, PixelGrid grid) => canvas.Restore();

    /// <summary>A touch at this point of the page can mean something inside.</summary>
    public virtual bool TakesTouch(Vector2 point) => true;

    /// <summary>True when anything of this scope alone has changed.</summary>
    protected abstract bool Update(out SKRect bounds);
}
