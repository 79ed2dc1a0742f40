using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Characters with the same style, from the end of the previous span up to, but not including, End.</summary>
internal readonly record struct TextSpan(int End, SpanStyle Style);

/// <summary>The style that tags give a span. Values that no tag has set are those of the label.</summary>
internal readonly record struct SpanStyle
{
    public SKColor? Color { get; init; }

    public float? Size { get; init; }

    public bool Bold { get; init; }

    public bool Italic { get; init; }

    /// <summary>The number of the link, from 1; 0 for none.</summary>
    public int Link { get; init; }

    public InlinePicture? Picture { get; init; }
}

/// <summary>A picture within a text: its name, its height (null for the font size), and its width as a multiple of the height.</summary>
internal sealed record InlinePicture(string Name, float? Size, float Width);

/// <summary>A link in a text: its target, and its characters from Start up to but not including End, not counting tags.</summary>
public readonly record struct TextLink(string Target, int Start, int End);
