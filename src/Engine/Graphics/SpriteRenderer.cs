using System.Runtime.CompilerServices;

namespace Vantor.Engine;

/// <summary>Shows a sprite in the world. Without a sprite, it is a plain rectangle for a material with a shader such as FillGauge.</summary>
[ForContent]
public sealed class SpriteRenderer : PictureRenderer
{
    /// <summary>Lowest resolution of the textures that are made from sprites, in pixels per point.</summary>
    private const float _minPixelsPerPoint = 2;

    /// <summary>Maximum length of a texture's longer side in pixels. It is multiplied by <see cref="PictureRenderer.Density"/>.</summary>
    private const float _maxPixels = 512;

    private static readonly ConditionalWeakTable<Sprite, Material> _spriteMaterials = [];

    /// <summary>The <see cref="PictureRenderer.Density"/> for which the materials of sprites were made.</summary>
    private static float _density;

    /// <summary>The material of renderers without a sprite.</summary>
    private static Material? _plain;

    public Sprite? Sprite;

    /// <summary>Size in world units; null for the sprite's own size.</summary>
    public Vector2? Size;

    private protected override (Vector2 Size, Vector2 Pivot) Shape => Sprite == null
        ? (Size ?? Vector2.One, new Vector2(0.5f))
        : (Size ?? Sprite.Size * UnitsPerPoint, Sprite.Pivot);

    private protected override Material DefaultMaterial
    {
        get
        {
            if (Sprite != null)
            {
                if (_density != Density)
                {
                    _density = Density;
                    _spriteMaterials.Clear();
                }
                return _spriteMaterials.GetValue(Sprite, CreateMaterial);
            }
            if (_plain == null)
            {
                _plain = new Material(Shader.GetBuiltIn("Transparent"));
            }
            return _plain;
        }
    }

    private static Material CreateMaterial(Sprite sprite)
    {
        var scale = MathF.Min(MathF.Max(_minPixelsPerPoint, _density), _density * _maxPixels / MathF.Max(sprite.Size.X, sprite.Size.Y));
        using var bitmap = sprite.ToBitmap((int)MathF.Ceiling(sprite.Size.X * scale), (int)MathF.Ceiling(sprite.Size.Y * scale));
        var texture = new Texture(0, 0);
        texture.Load(bitmap);
        return new Material(Shader.GetBuiltIn("Transparent")) { Name = sprite.Name, MainTexture = texture };
    }
}
