using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Draws the object of a <see cref="CanvasGroup"/> and everything below it with the group's opacity, as one picture.</summary>
internal sealed class OpacityScope(CanvasGroup group) : DisplayScope
{
    private readonly SKPaint _paint = new();
    private float _alpha = -1; // differs from any real value, so that the first update sets it

    public override bool IsHidden => _alpha <= 0;

    public override void Open(SKCanvas canvas, PixelMapping mapping, SKRect drawnArea)
    {
        if (_alpha < 1)
        {
            canvas.SaveLayer(drawnArea, _paint);
            return;
        }
        canvas.Save();
    }

    public override bool AllowsTouch(Vector2 point) => group.TakesTouches;

    protected override bool Update(out SKRect bounds)
    {
        bounds = DisplayItem.Everywhere;
        if (_alpha == group.Alpha)
        {
            return false;
        }
        _alpha = group.Alpha;
        _paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(_alpha * 255));
        return true;
    }
}
