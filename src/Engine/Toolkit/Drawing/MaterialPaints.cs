using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The Skia paints for grey and for blurred interface elements.</summary>
internal static class MaterialPaints
{
    /// <summary>Turns colours into a slightly darker, bluish grey. Plain grey would look brown next to the navy of the interface.</summary>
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

    /// <summary>Blurs the element itself, such as a picture of the screen behind a dialog.</summary>
    public static readonly SKPaint Frosted = new() { ImageFilter = SKImageFilter.CreateBlur(9, 9, SKShaderTileMode.Clamp) };

    /// <summary>Returns the paint for a material, found by its name; null if the material makes elements neither grey nor blurred.</summary>
    public static SKPaint? Of(Material material)
    {
        if (material.Name.Contains("Gray", StringComparison.OrdinalIgnoreCase))
        {
            return Grey;
        }
        return material.Name.Contains("FrostedGlass", StringComparison.OrdinalIgnoreCase) ? Frosted : null;
    }
}
