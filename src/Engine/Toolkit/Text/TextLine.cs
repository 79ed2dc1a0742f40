namespace Vantor.Engine;

/// <summary>A line of a laid-out text. Positions count from the upper left corner of the text's box, and y points down.</summary>
internal struct TextLine
{
    /// <summary>Index of the first cluster, a group of characters that are placed as one.</summary>
    public int First;

    /// <summary>Index after the last visible cluster.</summary>
    public int VisibleEnd;

    /// <summary>Index after the spaces and the line break at the end, where the next line starts.</summary>
    public int Next;

    public float X;
    public float Top;
    public float Baseline;
    public float Height;
    public float Width;

    /// <summary>What is drawn after the last cluster: dots if the line was shortened, or the hyphen of a divided word. Null for most lines.</summary>
    public ShapedText? Tail;
}
