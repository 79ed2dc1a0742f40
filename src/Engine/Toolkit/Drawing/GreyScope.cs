using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Draws a disabled control and its subtree in grey.</summary>
internal sealed class GreyScope : DisplayScope
{
    /// <param name="drawnArea">The pixels that will be drawn in grey.</param>
    public override void Open(SKCanvas canvas, PixelMapping mapping, SKRect drawnArea) => canvas.SaveLayer(drawnArea, MaterialPaints.Grey);

    protected override bool Update(out SKRect bounds)
    {
        bounds = DisplayItem.Everywhere; // nothing is clipped
        return false; // the grey never changes
    }
}
