using SkiaSharp;

namespace Vantor.Engine;

/// <summary>What a text wears besides its colour: an outline, and a hard shadow below it.</summary>
public sealed record TextLook
{
    public static readonly TextLook Plain = new();

    /// <summary>Transparent for none.</summary>
    public SKColor Outline { get; init; }

    /// <summary>Of the text's size; half of it lies outside the letters.</summary>
    public float OutlineWidth { get; init; } = 0.16f;

    /// <summary>The outline lies this much lower than the letters, so that they seem lit from above.</summary>
    public float OutlineDrop { get; init; } = 1;

    /// <summary>Transparent for none.</summary>
    public SKColor Shadow { get; init; }

    public float ShadowDrop { get; init; } = 2;

    /// <summary>How far the look reaches past the letters.</summary>
    public float Margin(float size) => Outline.Alpha == 0 && Shadow.Alpha == 0 ? 1 : (OutlineWidth * size / 2) + Math.Max(OutlineDrop, ShadowDrop) + 1;
}
