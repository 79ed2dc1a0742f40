namespace Vantor.Engine;

/// <summary>One line of a laid-out text. Places are measured from the upper left corner of the text's box, y down.</summary>
internal struct TextLine
{
    public int First;

    /// <summary>After the last cluster that is seen.</summary>
    public int End;

    /// <summary>After the spaces and the line end that follow it.</summary>
    public int Next;

    public float X;
    public float Top;
    public float Baseline;
    public float Height;
    public float Width;

    /// <summary>The text goes on, but there was no room.</summary>
    public bool IsCut;
}
