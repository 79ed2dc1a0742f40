using SkiaSharp;

namespace Vantor.Engine;

/// <summary>What a material means for an interface element, as a Skia paint through which the finished element goes.</summary>
internal static class MaterialPaints
{
    /// <summary>Luminance only, a little darker than it was, and cool: plain grey looks brown among navy.</summary>
    public static readonly SKPaint Grey = new()
    {
        ColorFilter = SKColorFilter.CreateColorMatrix(
        [
            0.18f, 0.60f, 0.06f, 0, 0,
            0.19f, 0.64f, 0.07f, 0, 0,
            0.21f, 0.71f, 0.08f, 0, 0,
            0, 0, 0, 1, 0,
        ]),
    };

    /// <summary>What lies behind a window, so blurred that it doesn't distract.</summary>
    public static readonly SKPaint Frosted = new() { ImageFilter = SKImageFilter.CreateBlur(9, 9, SKShaderTileMode.Clamp) };

    /// <summary>Null when the material changes nothing here.</summary>
    public static SKPaint? Of(Material material) =>
        material.Name.Contains("Gray", StringComparison.OrdinalIgnoreCase) ? Grey
        : material.Name.Contains("FrostedGlass", StringComparison.OrdinalIgnoreCase) ? Frosted
        : null;
}
