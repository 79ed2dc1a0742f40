using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The display scope of a <see cref="RectMask"/>, which clips its subtree to a rectangle.</summary>
internal sealed class RectScope(RectMask mask) : DisplayScope
{
    private PagePlace _place;

    public override void Open(SKCanvas canvas, PixelGrid grid, SKRect reach)
    {
        canvas.Save();
        canvas.SetMatrix(_place.ToPixels(grid));
        canvas.ClipRect(_place.Rect, antialias: !_place.IsUpright);
        canvas.ResetMatrix();
    }

    public override bool TakesTouch(Vector2 point) => _place.Contains(point);

    protected override bool Update(out SKRect bounds)
    {
        var hasChanged = _place.Update((RectTransform)mask.Transform, Canvas, ContainingPicture);
        bounds = _place.Bounds(_place.Rect);
        return hasChanged;
    }
}
