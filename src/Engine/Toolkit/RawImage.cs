using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Shows a texture or a part of it, or a plain rectangle if it has none. What a camera draws into the texture appears at once.</summary>
[ForContent]
public class RawImage : Graphic
{
    [Saved] private Texture? _texture;
    [Saved] private Rect _part = new(0, 0, 1, 1);

    private int _paintedVersion;

    public Texture? Texture
    {
        get => _texture;
        set
        {
            if (_texture != value)
            {
                _texture = value;
                SetContentDirty();
            }
        }
    }

    /// <summary>
    /// The visible part of the texture, as fractions of its size from the lower left. Outside of 0 to 1, the texture's wrap mode
    /// decides what is shown. A negative size mirrors the texture.
    /// </summary>
    public Rect Part
    {
        get => _part;
        set
        {
            if (_part != value)
            {
                _part = value;
                SetDirty();
            }
        }
    }

    public override Vector2 PreferredSize => _texture == null ? Vector2.Zero : new Vector2(_texture.Width, _texture.Height);

    internal override bool IsOutdated => (object?)_texture != null && _texture.Changes != _paintedVersion;

    protected override void Paint(SKCanvas canvas, SKRect rect)
    {
        using var paint = new SKPaint { Color = Color.ToSkia() };
        if (_texture == null)
        {
            canvas.DrawRect(rect, paint);
            return;
        }
        _paintedVersion = _texture.Changes;
        if (_part.Width == 0 || _part.Height == 0)
        {
            return;
        }
        var (width, height) = (rect.Width / _part.Width, rect.Height / _part.Height); // size of the whole texture
        using var shader = _texture.ToShader(new SKMatrix(
            width / _texture.Width, 0, -_part.X * width,
            0, height / _texture.Height, -(1 - _part.Y - _part.Height) * height,
            0, 0, 1));
        if (shader == null)
        {
            return;
        }
        using var tint = SKColorFilter.CreateBlendMode(Color.ToSkia(), SKBlendMode.Modulate);
        (paint.Color, paint.Shader, paint.ColorFilter) = (SKColors.White, shader, tint);
        canvas.DrawRect(rect, paint);
    }
}
