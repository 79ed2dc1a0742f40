using SkiaSharp;

namespace Vantor.Engine;

/// <summary>How the interface renderer last drew a graphic.</summary>
internal struct DrawnItem
{
    /// <summary>The slice that contains the graphic; null if it isn't drawn.</summary>
    public InterfaceSlice? Slice;

    /// <summary>The screen pixels that the graphic covers.</summary>
    public SKRectI Pixels;
    public int Version;
    public int Place;
    public int Pass;
}
