using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Shows a texture, or a plain rectangle if it has none. What a camera draws into the texture appears at once.</summary>
[ForContent]
public class RawImage : Graphic
{
    [Saved] private Texture? _texture;

    /// <summary>The texture's <c>ContentVersion</c> when it was last painted.</summary>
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

    public override Vector2 PreferredSize => _texture == null ? Vector2.Zero : new Vector2(_texture.Width, _texture.Height);

    internal override bool IsOutdated => (object?)_texture != null && _texture.ContentVersion != _paintedVersion;

    protected override void Paint(SKCanvas canvas, SKRect rect)
    {
        using var paint = new SKPaint { Color = Color.ToSkia() };
        if (_texture == null)
        {
            canvas.DrawRect(rect, paint);
            return;
        }
        _paintedVersion = _texture.ContentVersion;
        using var shader = _texture.ToShader(SKMatrix.CreateScale(rect.Width / _texture.Width, rect.Height / _texture.Height));
        if (shader == null)
        {
            return;
        }
        using var tint = SKColorFilter.CreateBlendMode(Color.ToSkia(), SKBlendMode.Modulate);
        (paint.Color, paint.Shader, paint.ColorFilter) = (SKColors.White, shader, tint);
        canvas.DrawRect(rect, paint);
    }
}
