namespace Vantor.Engine;

public enum TextureFilter
{
    Point,
    Linear,
}

public enum TextureWrap
{
    Repeat,
    Clamp,
}

/// <summary>A picture of pixels. It lives in memory and reaches the graphics card when it is first drawn. Rows count from the bottom.</summary>
public class Texture : EngineObject
{
    private byte[] _pixels;

    public Texture(int width, int height)
    {
        (Width, Height) = (width, height);
        _pixels = new byte[width * height * 4];
    }

    public int Width { get; private protected set; }

    public int Height { get; private protected set; }

    public TextureFilter Filter { get; set; } = TextureFilter.Linear;

    public TextureWrap Wrap { get; set; } = TextureWrap.Clamp;

    /// <summary>Four bytes a pixel: red, green, blue, opacity. Call <see cref="Apply"/> after changes.</summary>
    public Span<byte> Pixels => _pixels;

    internal int Version { get; private set; }

    public Color GetPixel(int x, int y)
    {
        var at = ((y * Width) + x) * 4;
        return Color.FromBytes(_pixels[at], _pixels[at + 1], _pixels[at + 2], _pixels[at + 3]);
    }

    public void SetPixel(int x, int y, Color color)
    {
        var at = ((y * Width) + x) * 4;
        (_pixels[at], _pixels[at + 1]) = ((byte)MathF.Round(color.R * 255), (byte)MathF.Round(color.G * 255));
        (_pixels[at + 2], _pixels[at + 3]) = ((byte)MathF.Round(color.B * 255), (byte)MathF.Round(color.A * 255));
    }

    /// <summary>Makes changed pixels visible.</summary>
    public void Apply() => Version++;

    /// <summary>A new size; the pixels are empty afterwards.</summary>
    public void Resize(int width, int height)
    {
        (Width, Height) = (width, height);
        _pixels = new byte[width * height * 4];
        Apply();
    }
}
