using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Clips everything below an object with a <see cref="RectMask"/> to the object's rectangle, for drawing and for touches.</summary>
internal sealed class RectScope(RectMask mask) : DisplayScope
{
    /// <summary>The object's rectangle on the screen.</summary>
    private ScreenPlace _place;

    /// <param name="drawnArea">The pixels that will be drawn; not needed for clipping.</param>
    public override void Open(SKCanvas canvas, PixelMapping mapping, SKRect drawnArea)
    {
        canvas.Save();
        canvas.SetMatrix(_place.ToPixels(mapping));
        canvas.ClipRect(_place.Rect, antialias: !_place.IsUpright);
        canvas.ResetMatrix();
    }

    public override bool AllowsTouch(Vector2 point) => _place.Contains(point);

    protected override bool Update(out SKRect bounds)
    {
        // If the mask is in a cached picture (ContainingPicture), moving together with this picture doesn't count as a change.
        var hasChanged = _place.Update((RectTransform)mask.Transform, Canvas, ContainingPicture);
        bounds = _place.Bounds(_place.Rect);
        return hasChanged;
    }
}
