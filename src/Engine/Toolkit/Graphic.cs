using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Whatever the interface draws: images, texts and kinds of your own. Override <see cref="Paint"/>, and call
/// <see cref="SetDirty"/> when something that it reads has changed.
/// </summary>
public abstract class Graphic : Component
{
    [Saved] private Color _color = Color.White;
    [Saved] private bool _takesTouches = true;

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

    /// <summary>A touch on the rectangle counts as one on this object and doesn't reach what lies behind.</summary>
    public bool TakesTouches { get => _takesTouches; set => _takesTouches = value; }

    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>The size that shows the content whole, right at once after a change. A height may depend on the present width.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>Has this graphic painted anew before the next picture of the screen.</summary>
    public void SetDirty()
    {
    }

    /// <summary>
    /// Draws the content. Its rectangle has the upper left corner at 0, 0 and y down; drawing past its edges is fine.
    /// The result is kept until <see cref="SetDirty"/> or a new size.
    /// </summary>
    protected abstract void Paint(SKCanvas canvas, SKRect rect);
}
