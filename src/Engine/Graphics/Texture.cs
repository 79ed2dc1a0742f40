using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A picture of pixels. It lives in memory and reaches the graphics card when it is first drawn. Rows count from the bottom.</summary>
public class Texture : EngineObject
{
    private const int _jpegQuality = 75;

    private byte[] _pixels = [];
    private (SKImage? Image, int Version) _image;

    public Texture(int width, int height) => (Width, Height) = (width, height);

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>This and <see cref="Wrap"/> count from the next <see cref="Apply"/> on.</summary>
    public TextureFilter Filter { get; set; } = TextureFilter.Linear;

    public TextureWrap Wrap { get; set; } = TextureWrap.Clamp;

    /// <summary>Four bytes a pixel: red, green, blue, opacity. Call <see cref="Apply"/> after changes.</summary>
    public Span<byte> Pixels
    {
        get
        {
            if (_pixels.Length == 0)
            {
                _pixels = new byte[Width * Height * 4];
            }
            return _pixels;
        }
    }

    internal int Version { get; private set; }

    /// <summary>Grows whenever the picture may have become another one.</summary>
    internal virtual int Changes => Version;

    internal GpuTexture? OnGpu { get; set; }

    public Color GetPixel(int x, int y)
    {
        var pixel = Pixels.Slice(((y * Width) + x) * 4, 4);
        return Color.FromBytes(pixel[0], pixel[1], pixel[2], pixel[3]);
    }

    public void SetPixel(int x, int y, Color color) =>
        System.Runtime.InteropServices.MemoryMarshal.Write(Pixels[(((y * Width) + x) * 4)..], color.ToBytes());

    /// <summary>Makes changed pixels visible.</summary>
    public void Apply() => Version++;

    /// <summary>A new size; the pixels are empty afterwards.</summary>
    public void Resize(int width, int height)
    {
        (Width, Height, _pixels) = (width, height, []);
        Apply();
    }

    /// <summary>Takes over a part of the active target, in its own points from the lower left, scaled to this texture's size.</summary>
    public void ReadPixels(Rect part)
    {
        var target = RenderTexture.Active;
        var scale = target == null ? Screen.PixelsPerPoint : 1;
        Loop.Platform.Gpu?.Read(target, new Rect(part.X * scale, part.Y * scale, part.Width * scale, part.Height * scale), this);
    }

    /// <summary>Takes over a picture file, with its size. False, and no change, when it can't be read.</summary>
    public bool Load(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var bitmap = SKBitmap.Decode(data);
        if (bitmap == null)
        {
            return false;
        }
        Load(bitmap);
        return true;
    }

    public void Load(SKBitmap bitmap)
    {
        Resize(bitmap.Width, bitmap.Height);
        using var straight = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        bitmap.PeekPixels().ReadPixels(straight.PeekPixels());
        Turn(straight.GetPixelSpan(), Pixels);
    }

    public byte[] EncodeToJpeg() => Encode(SKEncodedImageFormat.Jpeg);

    public byte[] EncodeToPng() => Encode(SKEncodedImageFormat.Png);

    /// <summary>A picture for images of the interface, of all pixels or a part of them, as they are now.</summary>
    public Sprite ToSprite(Rect? part = null, Vector2? pivot = null)
    {
        var from = part ?? new Rect(0, 0, Width, Height);
        using var bitmap = ToBitmap();
        var place = new SKRectI((int)from.X, Height - (int)from.Max.Y, (int)from.Max.X, Height - (int)from.Y);
        return new BitmapSprite(SKImage.FromBitmap(bitmap), place) { Pivot = pivot ?? new Vector2(0.5f) };
    }

    /// <summary>A copy for Skia, whose rows count from the top.</summary>
    public SKBitmap ToBitmap()
    {
        var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Turn(Pixels, bitmap.GetPixelSpan());
        return bitmap;
    }

    /// <summary>The picture as Skia paints with it, the matrix leading from its pixels to where it is seen; null when there is none to be had.</summary>
    internal virtual SKShader? ToShader(SKMatrix place) => ToShader(ToImage(), place);

    private protected SKShader ToShader(SKImage image, SKMatrix place)
    {
        var edge = Wrap == TextureWrap.Repeat ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp;
        return image.ToShader(edge, edge, new SKSamplingOptions(Filter == TextureFilter.Point ? SKFilterMode.Nearest : SKFilterMode.Linear), place);
    }

    private SKImage ToImage()
    {
        if (_image.Image == null || _image.Version != Version)
        {
            using var bitmap = ToBitmap();
            _image.Image?.Dispose(); // paintings that show it hold it themselves
            _image = (SKImage.FromBitmap(bitmap), Version);
        }
        return _image.Image;
    }

    /// <summary>The graphics card keeps colours multiplied by their opacity; here they aren't.</summary>
    internal void Unmultiply()
    {
        var pixels = Pixels;
        for (var i = 0; i < pixels.Length; i += 4)
        {
            int opacity = pixels[i + 3];
            if (opacity is > 0 and < 255)
            {
                pixels[i] = (byte)Math.Min(pixels[i] * 255 / opacity, 255);
                pixels[i + 1] = (byte)Math.Min(pixels[i + 1] * 255 / opacity, 255);
                pixels[i + 2] = (byte)Math.Min(pixels[i + 2] * 255 / opacity, 255);
            }
        }
    }

    private protected override void Demolish()
    {
        base.Demolish();
        OnGpu?.Free();
        _image.Image?.Dispose();
        (OnGpu, _image, _pixels) = (null, default, []);
    }

    private byte[] Encode(SKEncodedImageFormat format)
    {
        using var bitmap = ToBitmap();
        using var data = bitmap.Encode(format, _jpegQuality);
        return data.ToArray();
    }

    /// <summary>Copies rows in the opposite order.</summary>
    private void Turn(ReadOnlySpan<byte> from, Span<byte> to)
    {
        var row = Width * 4;
        for (var y = 0; y < Height; y++)
        {
            from.Slice(y * row, row).CopyTo(to.Slice((Height - 1 - y) * row, row));
        }
    }
}
