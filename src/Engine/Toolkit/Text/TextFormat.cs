namespace Vantor.Engine;

/// <summary>How a text is laid out: its size and the box that it has to stay in.</summary>
public readonly record struct TextFormat()
{
    /// <summary>Font size.</summary>
    public float Size { get; init; } = 20;

    /// <summary>Smallest font size to which the text shrinks before it is cut off; 0 if it never shrinks.</summary>
    public float MinSize { get; init; }

    /// <summary>Width of the text's box; infinite for no limit.</summary>
    public float Width { get; init; } = float.PositiveInfinity;

    /// <summary>Height of the text's box; infinite for no limit.</summary>
    public float Height { get; init; } = float.PositiveInfinity;

    public Alignment Alignment { get; init; } = Alignment.UpperLeft;

    /// <summary>Whether long lines are wrapped.</summary>
    public bool Wraps { get; init; } = true;

    /// <summary>
    /// Whether Chinese text is wrapped more evenly, after punctuation marks if possible. Off while the player types, so that the lines don't jump.
    /// </summary>
    public bool WrapsChineseEvenly { get; init; }

    /// <summary>Whether text that doesn't fit is cut off and ends in dots.</summary>
    public bool Cuts { get; init; }

    /// <summary>Distance between lines, as a multiple of the usual distance.</summary>
    public float LineSpacing { get; init; } = 1;
}
