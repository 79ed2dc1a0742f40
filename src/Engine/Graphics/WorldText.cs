using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A text in the world. It supports the same tags, fonts and outlines as the texts of the interface.</summary>
[ForContent]
public sealed class WorldText : PictureRenderer
{
    public string? Text = "";

    /// <summary>Size in points; 100 points are one unit in the world.</summary>
    public float FontSize = 40;

    public TextLook Look = TextLook.Plain;

    /// <summary>The point of the text that is at the object's position.</summary>
    public Alignment Alignment = Alignment.MiddleCenter;

    /// <summary>Whether tags in the text, such as for colours, are applied.</summary>
    public bool HasTags = true;

    private Texture? _texture;
    private Material? _material;

    /// <summary>What the texture shows now.</summary>
    private (string? Text, float Size, TextLook Look, bool HasTags, float PixelsPerPoint) _drawn;
    private Vector2 _size;

    private protected override (Vector2 Size, Vector2 Pivot) Shape
    {
        get
        {
            Draw();
            var (row, column) = Math.DivRem((int)Alignment, 3); // the values of Alignment run from the upper left to the lower right
            return (_size, new Vector2(column / 2f, 1 - (row / 2f)));
        }
    }

    /// <summary>Resolution of the texture, in pixels per point.</summary>
    private static float PixelsPerPoint => MathF.Max(1.5f, Density);

    private protected override Material? DefaultMaterial => string.IsNullOrEmpty(Text) ? null : _material;

    private protected override void OnDestroying()
    {
        base.OnDestroying();
        DestroyNow(_texture);
    }

    /// <summary>Draws the text into the texture if anything has changed.</summary>
    private void Draw()
    {
        if (_texture != null && _drawn == (Text, FontSize, Look, HasTags, PixelsPerPoint))
        {
            return;
        }
        _drawn = (Text, FontSize, Look, HasTags, PixelsPerPoint);
        if (_texture == null)
        {
            _texture = new Texture(0, 0);
            _material = new Material(Shader.GetBuiltIn("Transparent")) { MainTexture = _texture };
        }
        if (string.IsNullOrEmpty(Text))
        {
            _size = Vector2.Zero;
            return;
        }
        var layout = TextLayout.Make(Text, new TextFormat { Size = FontSize, Alignment = Alignment }, HasTags);
        using var bitmap = layout.ToBitmap(SKColors.White, Look, PixelsPerPoint);
        _texture.Load(bitmap);
        _size = new Vector2(bitmap.Width, bitmap.Height) / PixelsPerPoint * UnitsPerPoint;
    }
}
