using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A sprite made of pixels: a picture or a part of it.</summary>
public sealed class BitmapSprite : Sprite
{
    private static readonly SKSamplingOptions _smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKImage _image;
    private readonly SKRectI _part;

    public BitmapSprite(SKImage image) : this(image, new SKRectI(0, 0, image.Width, image.Height))
    {
    }

    /// <param name="image">The pixels; rows count from the top.</param>
    /// <param name="part">The part of the picture that the sprite shows.</param>
    public BitmapSprite(SKImage image, SKRectI part)
    {
        _image = image;
        _part = part;
    }

    public override Vector2 Size => new(_part.Width, _part.Height);

    /// <summary>Returns the sprite for a picture file's bytes, or null if they aren't a picture.</summary>
    public static BitmapSprite? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        var image = SKImage.FromEncodedData(data);
        if (image == null)
        {
            return null;
        }
        if (Loop.Platform?.Gpu != null) // null if nothing is drawn, for example in tests
        {
            Task.Run(() => Unpack(image));
        }
        return new BitmapSprite(image);
    }

    public override void Draw(SKCanvas canvas, SKRect into, SKColorFilter? filter = null)
    {
        using var paint = new SKPaint { IsAntialias = true, ColorFilter = filter };
        canvas.DrawImage(_image, _part, into, _smooth, paint);
    }

    /// <summary>Decodes the pixels now, so that the first drawing doesn't have to wait. Skia caches the result.</summary>
    private static void Unpack(SKImage image)
    {
        var pixel = new SKImageInfo(1, 1, SKColorType.Rgba8888);
        using var buffer = SKData.Create(pixel.BytesSize);
        image.ReadPixels(pixel, buffer.Data, pixel.RowBytes, 0, 0, SKImageCachingHint.Allow);
    }
}
