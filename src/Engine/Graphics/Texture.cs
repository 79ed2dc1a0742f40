using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A picture made of pixels. It is kept in memory and copied to the graphics card when it is first drawn. The first row is at the
/// bottom.
/// </summary>
public class Texture : EngineObject
{
    private const int _jpegQuality = 75;

    private byte[] _pixels = [];
    private (SKImage? Image, int Version) _image;

    public Texture(int width, int height) => (Width, Height) = (width, height);

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>How the texture is interpolated. Call <see cref="Apply"/> after changes.</summary>
    public TextureFilter Filter { get; set; } = TextureFilter.Linear;

    /// <summary>What the texture shows beyond its edges. Call <see cref="Apply"/> after changes.</summary>
    public TextureWrap Wrap { get; set; } = TextureWrap.Clamp;

    /// <summary>Four bytes per pixel: red, green, blue, opacity. Call <see cref="Apply"/> after changes.</summary>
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

    /// <summary>Increases whenever <see cref="Apply"/> is called.</summary>
    internal int Version { get; private set; }

    /// <summary>Increases with <see cref="Version"/> and, for a <see cref="RenderTexture"/>, also whenever something was drawn into it.</summary>
    internal virtual int ContentVersion => Version;

    /// <summary>The texture's copy on the graphics card; null until it is first drawn.</summary>
    internal GpuTexture? OnGpu { get; set; }

    /// <summary>Returns the colour of a pixel, counted from the lower left.</summary>
    public Color GetPixel(int x, int y)
    {
        var pixel = Pixels.Slice(((y * Width) + x) * 4, 4);
        return Color.FromBytes(pixel[0], pixel[1], pixel[2], pixel[3]);
    }

    /// <summary>Sets the colour of a pixel, counted from the lower left. Call <see cref="Apply"/> afterwards.</summary>
    public void SetPixel(int x, int y, Color color) =>
        System.Runtime.InteropServices.MemoryMarshal.Write(Pixels[(((y * Width) + x) * 4)..], color.ToBytes());

    /// <summary>Makes changed pixels visible.</summary>
    public void Apply() => Version++;

    /// <summary>Changes the size. All pixels are empty afterwards.</summary>
    public void Resize(int width, int height)
    {
        (Width, Height, _pixels) = (width, height, []);
        Apply();
    }

    /// <summary>
    /// Copies a part of <see cref="RenderTexture.Active"/>, scaled to this texture's size. The part is given from the lower left:
    /// in points if the active target is the screen, or else in pixels. Call <see cref="Apply"/> afterwards.
    /// </summary>
    public void ReadPixels(Rect part)
    {
        var target = RenderTexture.Active;
        var scale = target == null ? Screen.PixelsPerPoint : 1;
        Loop.Platform.Gpu?.Read(target, new Rect(part.X * scale, part.Y * scale, part.Width * scale, part.Height * scale), this);
    }

    /// <summary>Loads a picture file and takes over its size. Returns false and changes nothing if the file can't be read.</summary>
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
        using var unmultiplied = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        bitmap.PeekPixels().ReadPixels(unmultiplied.PeekPixels());
        CopyRowsReversed(unmultiplied.GetPixelSpan(), Pixels);
    }

    public byte[] EncodeToJpeg() => Encode(SKEncodedImageFormat.Jpeg);

    public byte[] EncodeToPng() => Encode(SKEncodedImageFormat.Png);

    /// <summary>Creates a sprite for the interface from the current pixels, or from a part of them.</summary>
    public Sprite ToSprite(Rect? part = null, Vector2? pivot = null)
    {
        var from = part ?? new Rect(0, 0, Width, Height);
        using var bitmap = ToBitmap();
        var area = new SKRectI((int)from.X, Height - (int)from.Max.Y, (int)from.Max.X, Height - (int)from.Y);
        return new BitmapSprite(SKImage.FromBitmap(bitmap), area) { Pivot = pivot ?? new Vector2(0.5f) };
    }

    /// <summary>Returns a copy as a Skia bitmap, whose first row is at the top.</summary>
    public SKBitmap ToBitmap()
    {
        var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        CopyRowsReversed(Pixels, bitmap.GetPixelSpan());
        return bitmap;
    }

    /// <summary>
    /// Returns a Skia shader that paints with the texture, or null if there is no picture. The matrix converts pixel positions to
    /// the place where they are shown.
    /// </summary>
    internal virtual SKShader? ToShader(SKMatrix toTarget) => ToShader(ToImage(), toTarget);

    private protected SKShader ToShader(SKImage image, SKMatrix toTarget)
    {
        var edge = Wrap == TextureWrap.Repeat ? SKShaderTileMode.Repeat : SKShaderTileMode.Clamp;
        return image.ToShader(edge, edge, new SKSamplingOptions(Filter == TextureFilter.Point ? SKFilterMode.Nearest : SKFilterMode.Linear), toTarget);
    }

    private SKImage ToImage()
    {
        if (_image.Image == null || _image.Version != Version)
        {
            using var bitmap = ToBitmap();
            _image.Image?.Dispose(); // drawing commands that were already recorded keep their own reference
            _image = (SKImage.FromBitmap(bitmap), Version);
        }
        return _image.Image;
    }

    /// <summary>Undoes the graphics card's multiplication of the colours by their opacity.</summary>
    internal void DivideColorsByOpacity()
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

    private protected override void OnDestroying()
    {
        base.OnDestroying();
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

    /// <summary>Copies all rows in reverse order.</summary>
    private void CopyRowsReversed(ReadOnlySpan<byte> from, Span<byte> to)
    {
        var row = Width * 4;
        for (var y = 0; y < Height; y++)
        {
            from.Slice(y * row, row).CopyTo(to.Slice((Height - 1 - y) * row, row));
        }
    }
}
