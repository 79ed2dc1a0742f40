using SkiaSharp;

namespace Vantor.Engine;

/// <summary>How the interface renderer last drew a graphic.</summary>
internal struct DrawnItem
{
    /// <summary>Null when it isn't on the picture.</summary>
    public InterfaceSlice? Slice;

    /// <summary>The pixels that it touched.</summary>
    public SKRectI Pixels;
    public int Version;
    public int Place;
    public int Pass;
}
