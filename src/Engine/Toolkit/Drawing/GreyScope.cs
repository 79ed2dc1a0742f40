using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A disabled control: the same picture in grey.</summary>
internal sealed class GreyScope : DisplayScope
{
    public override void Open(SKCanvas canvas, PixelGrid grid, SKRect reach) => canvas.SaveLayer(reach, MaterialPaints.Grey);

    protected override bool Update(out SKRect bounds)
    {
        bounds = DisplayItem.Everywhere;
        return false;
    }
}
