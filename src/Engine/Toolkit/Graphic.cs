using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Whatever the interface draws: images, texts and kinds of your own. Override <see cref="Paint"/>, and call
/// <see cref="SetDirty"/> when something that it reads has changed.
/// </summary>
public abstract class Graphic : Component
{
    private static readonly SKPictureRecorder _recorder = new();

    [Saved] private Color _color = Color.White;
    [Saved] private Material? _material;
    [Saved] private bool _takesTouches = true;

    protected Graphic() => Item = new DisplayItem(this);

    /// <summary>Multiplies all that is drawn, opacity included. An invisible graphic still takes touches.</summary>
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

    /// <summary>Changes how the whole graphic looks, as the shared grey material does. Null for none.</summary>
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

    /// <summary>A touch on the rectangle counts as one on this object and doesn't reach what lies behind.</summary>
    public bool TakesTouches { get => _takesTouches; set => _takesTouches = value; }

    /// <summary>Of its rectangle only the part counts where the graphic covers what lies behind.</summary>
    public bool TakesTouchesByShape { get; set; }

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>The size that shows the content whole, right at once after a change. A height may depend on the present width.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    internal DisplayItem Item { get; private protected init; }

    /// <summary>What it shows has changed without a word.</summary>
    internal virtual bool IsOutdated => false;

    /// <summary>Has this graphic painted anew before the next picture of the screen.</summary>
    public void SetDirty() => Item.SetDirty();

    /// <summary>As <see cref="SetDirty"/>, when <see cref="PreferredSize"/> may have changed too. Kinds that follow their own content override it.</summary>
    public virtual void SetContentDirty()
    {
        Item.SetDirty();
        if (IsActive)
        {
            RectTransform.TellLayout();
        }
    }

    /// <summary>How much the graphic covers of what lies behind, 0 to 1, at a point given as fractions from the lower left.</summary>
    public virtual float OpacityAt(Vector2 point) => 1;

    /// <summary>
    /// Draws the content. Its rectangle has the upper left corner at 0, 0 and y down; drawing past its edges is fine.
    /// The result is kept until <see cref="SetDirty"/> or a new size.
    /// </summary>
    protected abstract void Paint(SKCanvas canvas, SKRect rect);

    /// <summary>The painting, with its true bounds as cull rectangle; null when there is nothing to see.</summary>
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
            Log.Error(error, Place(nameof(Paint)));
        }
        var picture = _recorder.EndRecording();
        if (!picture.CullRect.IsEmpty)
        {
            return picture;
        }
        picture.Dispose();
        return null;
    }

    /// <summary>Ends the use of a painting from <see cref="Record"/>.</summary>
    internal virtual void Release(SKPicture painting) => painting.Dispose();

    private protected override void ActivityChanged() => Display.MarkChanged();

    private protected override void Demolish()
    {
        base.Demolish();
        Item.Forget();
    }
}
