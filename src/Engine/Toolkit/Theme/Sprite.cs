using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A picture that can be drawn at any size, in the interface or in the 3D world.</summary>
public abstract class Sprite : EngineObject
{
    private SKBitmap? _mask;

    /// <summary>The picture's own size, in units of the interface.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Origin of the picture in the 3D world, as fractions of its size from the lower left.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>Draws the picture into a rectangle of a canvas on which y points down. The filter applies tint, opacity and grey.</summary>
    public abstract void Draw(SKCanvas canvas, SKRect into, SKColorFilter? filter = null);

    /// <summary>Returns the opacity, 0 to 1, at a point given as fractions from the lower left.</summary>
    public virtual float OpacityAt(Vector2 point)
    {
        _mask ??= ToBitmap((int)MathF.Ceiling(Size.X), (int)MathF.Ceiling(Size.Y));
        var (x, y) = ((int)(point.X * _mask.Width), (int)((1 - point.Y) * _mask.Height));
        return x < 0 || y < 0 || x >= _mask.Width || y >= _mask.Height ? 0 : _mask.GetPixel(x, y).Alpha / 255f;
    }

    /// <summary>Returns the picture, drawn at a size in pixels.</summary>
    public SKBitmap ToBitmap(int width, int height)
    {
        var bitmap = new SKBitmap(Math.Max(width, 1), Math.Max(height, 1), SKColorType.Rgba8888, SKAlphaType.Premul);
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        Draw(canvas, new SKRect(0, 0, bitmap.Width, bitmap.Height));
        return bitmap;
    }
}
