using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The outline of a text, and the hard shadow below it.</summary>
public sealed record TextLook
{
    public static readonly TextLook Plain = new();

    /// <summary>Colour of the outline; transparent for none.</summary>
    public SKColor Outline { get; init; }

    /// <summary>Width of the outline, as a fraction of the font size. Half of it lies outside the letters.</summary>
    public float OutlineWidth { get; init; } = 0.16f;

    /// <summary>Distance in points by which the outline is moved down, so that the letters seem lit from above.</summary>
    public float OutlineDrop { get; init; } = 1;

    /// <summary>Colour of the shadow; transparent for none.</summary>
    public SKColor Shadow { get; init; }

    /// <summary>Distance in points by which the shadow is moved down.</summary>
    public const float ShadowDrop = 2;

    /// <summary>Returns the width of a margin around the letters that has room for outline and shadow; at least 1.</summary>
    public float Margin(float size) => Outline.Alpha == 0 && Shadow.Alpha == 0 ? 1 : (OutlineWidth * size / 2) + Math.Max(OutlineDrop, ShadowDrop) + 1;
}
