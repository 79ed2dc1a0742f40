using SkiaSharp;

namespace Vantor.Engine;

/// <summary>How the interface renderer last drew a graphic.</summary>
internal struct DrawnItem
{
    /// <summary>The bitmap on which the graphic was drawn. Null for hidden graphics, and for those inside a <see cref="CachedPicture"/>.</summary>
    public InterfaceSlice? Slice;

    /// <summary>The part of the screen that the graphic covers, in pixels.</summary>
    public SKRectI PixelArea;
    /// <summary>The graphic's version when it was drawn. Each change of the graphic increases its version.</summary>
    public int Version;
    /// <summary>The graphic's position in the order of drawing.</summary>
    public int Index;
    /// <summary>Number of the last drawing pass in which the graphic was shown. Graphics with an older number were removed.</summary>
    public int Pass;
}
