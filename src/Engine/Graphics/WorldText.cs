using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A text that stands in the world, with the tags, fonts and outlines of the interface's texts.</summary>
public sealed class WorldText : PictureRenderer
{
    /// <summary>Labels are seen from near and from far.</summary>
    private const float _pixelsPerPoint = 1.5f;

    public string? Text = "";

    /// <summary>In points, a hundred of which are a unit.</summary>
    public float FontSize = 40;

    public TextLook Look = TextLook.Plain;

    /// <summary>The point of the text that stands at the object's place.</summary>
    public Alignment Alignment = Alignment.MiddleCenter;

    public bool HasTags = true;

    /// <summary>How wide the text is, before the object's own scale; right at once after a change.</summary>
    public float PreferredWidth => Shape.Size.X;

    private Texture? _texture;
    private Material? _material;
    private (string? Text, float Size, TextLook Look, bool HasTags) _drawn;
    private Vector2 _size;

    private protected override (Vector2 Size, Vector2 Pivot) Shape
    {
        get
        {
            Draw();
            return (_size, new Vector2((int)Alignment % 3 / 2f, 1 - ((int)Alignment / 3 / 2f)));
        }
    }

    private protected override Material? UsualMaterial => string.IsNullOrEmpty(Text) ? null : _material;

    private protected override void Demolish()
    {
        base.Demolish();
        DestroyNow(_texture);
    }

    private void Draw()
    {
        if (_texture != null && _drawn == (Text, FontSize, Look, HasTags))
        {
            return;
        }
        _drawn = (Text, FontSize, Look, HasTags);
        if (_texture == null)
        {
            _texture = new Texture(0, 0);
            _material = new Material(Shader.Own("Transparent")) { MainTexture = _texture };
        }
        if (string.IsNullOrEmpty(Text))
        {
            _size = Vector2.Zero;
            return;
        }
        var layout = TextLayout.Make(Text, new TextFormat { Size = FontSize, Alignment = Alignment }, HasTags);
        using var bitmap = layout.ToBitmap(SKColors.White, Look, _pixelsPerPoint);
        _texture.Load(bitmap);
        _size = new Vector2(bitmap.Width, bitmap.Height) / _pixelsPerPoint * UnitsPerPoint;
    }
}
