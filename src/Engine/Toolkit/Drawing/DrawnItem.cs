using SkiaSharp;

namespace Vantor.Engine;

/// <summary>How the interface renderer last drew a graphic.</summary>
internal struct DrawnItem
{
    /// <summary>The cached part of the interface's picture that contains the graphic; null if the graphic isn't drawn.</summary>
    public InterfaceSlice? Slice;

    /// <summary>The screen pixels that the graphic covers.</summary>
    public SKRectI Pixels;
    /// <summary>The item's version when it was drawn.</summary>
    public int Version;
    /// <summary>The item's index in the order in which the graphics were drawn.</summary>
    public int Index;
    /// <summary>Number of the frame's drawing pass, which tells items that are still shown from removed ones.</summary>
    public int Pass;
}
