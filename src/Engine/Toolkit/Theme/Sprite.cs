using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A picture that images, texts and the world show: an icon's recipe, a bitmap, or a shape of the theme. It is drawn at
/// any size, and knows itself how its corners, borders and outline behave there.
/// </summary>
public abstract class Sprite : EngineObject
{
    private SKBitmap? _mask;

    /// <summary>The picture's own size in layout units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>The picture's origin in the world, as fractions of its size from the lower left.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>Draws into a rectangle of a canvas whose y goes down. The filter carries tint, opacity and greyness.</summary>
    public abstract void Draw(SKCanvas canvas, SKRect into, SKColorFilter? filter = null);

    /// <summary>The opacity, 0 to 1, at a point given as fractions from the lower left: for hit tests by shape.</summary>
    public virtual float OpacityAt(Vector2 point)
    {
        _mask ??= ToBitmap((int)MathF.Ceiling(Size.X), (int)MathF.Ceiling(Size.Y));
        var (x, y) = ((int)(point.X * _mask.Width), (int)((1 - point.Y) * _mask.Height));
        return x < 0 || y < 0 || x >= _mask.Width || y >= _mask.Height ? 0 : _mask.GetPixel(x, y).Alpha / 255f;
    }

    /// <summary>The picture in pixels, for textures of the world.</summary>
    public SKBitmap ToBitmap(int width, int height)
    {
        var bitmap = new SKBitmap(Math.Max(width, 1), Math.Max(height, 1), SKColorType.Rgba8888, SKAlphaType.Premul);
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        Draw(canvas, new SKRect(0, 0, bitmap.Width, bitmap.Height));
        return bitmap;
    }
}
