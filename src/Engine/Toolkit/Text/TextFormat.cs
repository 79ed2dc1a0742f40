namespace Vantor.Engine;

/// <summary>How a text is laid out: its size and the box that it has to stay in.</summary>
public readonly record struct TextFormat()
{
    public float Size { get; init; } = 20;

    /// <summary>The text shrinks down to this size before it is cut. 0 keeps the size.</summary>
    public float MinSize { get; init; }

    public float Width { get; init; } = float.PositiveInfinity;

    public float Height { get; init; } = float.PositiveInfinity;

    public Alignment Alignment { get; init; } = Alignment.UpperLeft;

    /// <summary>Lines that are too long go on below; else they stay one line.</summary>
    public bool Wraps { get; init; } = true;

    /// <summary>
    /// One or two Chinese characters don't stay alone on the last line, and of two lines the first ends with a punctuation mark if it can. Off
    /// while a text is typed, whose lines are to stay.
    /// </summary>
    public bool FillsLastLine { get; init; }

    /// <summary>What finds no room ends in an ellipsis; else it runs over the edge.</summary>
    public bool Cuts { get; init; }

    /// <summary>The distance of lines, as a multiple of the usual one.</summary>
    public float LineSpacing { get; init; } = 1;
}
