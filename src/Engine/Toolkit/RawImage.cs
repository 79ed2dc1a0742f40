using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Shows any texture, or a part of it.</summary>
public class RawImage : Graphic
{
    [Saved] private Texture? _texture;
    [Saved] private Rect _part = new(0, 0, 1, 1);

    public Texture? Texture
    {
        get => _texture;
        set
        {
            _texture = value;
            SetContentDirty();
        }
    }

    /// <summary>The part of the texture that is shown, as fractions from its lower left.</summary>
    public Rect Part
    {
        get => _part;
        set
        {
            _part = value;
            SetDirty();
        }
    }

    public override Vector2 PreferredSize => _texture == null ? Vector2.Zero : new Vector2(_texture.Width, _texture.Height);

    protected override void Paint(SKCanvas canvas, SKRect rect)
    {
    }
}
