using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Characters from Start up to End that look alike.</summary>
internal readonly record struct TextSpan(int Start, int End, SpanLook Look);

/// <summary>What tags have said about a span; what they left open is the label's.</summary>
internal readonly record struct SpanLook
{
    public SKColor? Color { get; init; }

    public float? Size { get; init; }

    public bool Bold { get; init; }

    public bool Italic { get; init; }

    /// <summary>The number of the link, from 1; 0 for none.</summary>
    public int Link { get; init; }

    public InlinePicture? Picture { get; init; }
}

/// <summary>A picture among the characters: its name, its height (or the text's) and its width as a multiple of that.</summary>
internal sealed record InlinePicture(string Name, float? Size, float Width);

/// <summary>A part of a text that leads somewhere: characters from Start up to End, tags not counted.</summary>
public readonly record struct TextLink(string Target, int Start, int End);
