using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Base class of everything that the interface draws, such as images and texts. Derived classes override <see cref="Paint"/>, and
/// call <see cref="SetDirty"/> after each change of what they draw.
/// </summary>
public abstract class Graphic : Component
{
    private static readonly SKPictureRecorder _recorder = new();

    [Saved] private Color _color = Color.White;
    [Saved] private Material? _material;
    [Saved] private bool _takesTouches = true;

    protected Graphic() => Item = new DisplayItem(this);

    /// <summary>
    /// Tint of a picture, or colour of a text, except where colour tags in the text set another one. Its opacity applies to
    /// everything drawn. A fully transparent graphic still takes touches.
    /// </summary>
    public Color Color
    {
        get => _color;
        set
        {
            if (_color != value)
            {
                _color = value;
                SetDirty();
            }
        }
    }

    /// <summary>Material that changes the look of the whole graphic; null for none.</summary>
    public Material? Material
    {
        get => _material;
        set
        {
            if (!ReferenceEquals(_material, value))
            {
                _material = value;
                SetDirty();
            }
        }
    }

    /// <summary>Whether touches on the rectangle belong to this graphic, so that they don't reach what lies behind it.</summary>
    public bool TakesTouches { get => _takesTouches; set => _takesTouches = value; }

    /// <summary>Whether the graphic takes touches only where it is opaque, not on its whole rectangle.</summary>
    public bool TakesTouchesByShape { get; set; }

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>Size at which the whole content is visible, up to date right after a change. The height may depend on the current width.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>The graphic's position on the screen and its recorded painting, from which it is drawn.</summary>
    internal DisplayItem Item { get; private protected init; }

    /// <summary>Whether the content has changed without a call of <see cref="SetDirty"/>.</summary>
    internal virtual bool IsOutdated => false;

    /// <summary>Marks the graphic to be painted again for the next frame.</summary>
    public void SetDirty() => Item.SetDirty();

    /// <summary>Marks the graphic to be painted again, and the layout to be updated. Call this when <see cref="PreferredSize"/> may have changed.</summary>
    public virtual void SetContentDirty()
    {
        Item.SetDirty();
        if (IsActive)
        {
            RectTransform.MarkLayoutChanged();
        }
    }

    /// <summary>Returns the opacity, 0 to 1, at a point of the graphic. The point is given as fractions of its size from the lower left.</summary>
    public virtual float OpacityAt(Vector2 point) => 1;

    /// <summary>
    /// Draws the content into a rectangle whose upper left corner is 0, 0 and whose y axis points down. Drawing past its edges is
    /// allowed. The result is cached until <see cref="SetDirty"/> is called or the size changes.
    /// </summary>
    protected abstract void Paint(SKCanvas canvas, SKRect rect);

    /// <summary>Records what <see cref="Paint"/> draws. The recording's cull rectangle fits the drawing. Returns null if nothing is visible.</summary>
    internal virtual SKPicture? Record(SKRect rect)
    {
        if (_color.A <= 0)
        {
            return null;
        }
        var canvas = _recorder.BeginRecording(DisplayItem.Everywhere, useRTree: true);
        try
        {
            Paint(canvas, rect);
        }
        catch (Exception error)
        {
            Log.Error(error, DescribeForLog(nameof(Paint)));
        }
        var picture = _recorder.EndRecording();
        if (!picture.CullRect.IsEmpty)
        {
            return picture;
        }
        picture.Dispose();
        return null;
    }

    /// <summary>Releases a painting that <see cref="Record"/> has returned.</summary>
    internal virtual void Release(SKPicture painting) => painting.Dispose();

    private protected override void ActiveChanged() => Display.MarkChanged();

    private protected override void OnDestroying()
    {
        base.OnDestroying();
        Item.ReleasePainting();
    }
}
