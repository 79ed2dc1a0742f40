using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A sprite made of pixels: an image or a part of it. With borders, its corners keep their size when it is stretched.</summary>
public sealed class BitmapSprite : Sprite
{
    private static readonly SKSamplingOptions _smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKImage _image;
    private readonly SKRectI _part;
    private readonly SKRectI? _centre;

    public BitmapSprite(SKImage image) : this(image, new SKRectI(0, 0, image.Width, image.Height))
    {
    }

    /// <param name="image">The pixels; rows count from the top.</param>
    /// <param name="part">The part of the image that is this picture.</param>
    /// <param name="borders">Pixels at each side that don't stretch.</param>
    public BitmapSprite(SKImage image, SKRectI part, SKRectI borders = default)
    {
        _image = image;
        _part = part;
        if (borders != default)
        {
            _centre = new SKRectI(borders.Left, borders.Top, part.Width - borders.Right, part.Height - borders.Bottom);
        }
    }

    public override Vector2 Size => new(_part.Width, _part.Height);

    /// <summary>Returns the sprite for an image file's bytes, or null if they aren't an image.</summary>
    public static BitmapSprite? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        var image = SKImage.FromEncodedData(data);
        if (image == null)
        {
            return null;
        }
        if (Loop.Platform?.Gpu != null)
        {
            Task.Run(() => Unpack(image));
        }
        return new BitmapSprite(image);
    }

    public override void Draw(SKCanvas canvas, SKRect into, SKColorFilter? filter = null)
    {
        using var paint = new SKPaint { IsAntialias = true, ColorFilter = filter };
        if (_centre is { } centre)
        {
            using var part = _image.Subset(_part);
            canvas.DrawImageNinePatch(part, centre, into, SKFilterMode.Linear, paint);
            return;
        }
        canvas.DrawImage(_image, _part, into, _smooth, paint);
    }

    /// <summary>Decodes the pixels now, so that the frame that first draws the image doesn't have to wait. Skia caches the result.</summary>
    private static void Unpack(SKImage image)
    {
        var pixel = new SKImageInfo(1, 1, SKColorType.Rgba8888);
        using var buffer = SKData.Create(pixel.BytesSize);
        image.ReadPixels(pixel, buffer.Data, pixel.RowBytes, 0, 0, SKImageCachingHint.Allow);
    }
}
