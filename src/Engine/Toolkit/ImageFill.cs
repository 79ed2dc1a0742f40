using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Leaves the shown part of a filled image open to drawing.</summary>
internal static class ImageFill
{
    public static void Clip(SKCanvas canvas, SKRect rect, FillMethod method, int origin, bool isClockwise, float amount)
    {
        if (amount >= 1)
        {
            return;
        }
        switch (method)
        {
            case FillMethod.Horizontal:
                var left = origin == 0 ? rect.Left : rect.Right - (rect.Width * amount);
                canvas.ClipRect(new SKRect(left, rect.Top, left + (rect.Width * amount), rect.Bottom), antialias: true);
                return;
            case FillMethod.Vertical:
                var bottom = origin == 0 ? rect.Bottom : rect.Top + (rect.Height * amount);
                canvas.ClipRect(new SKRect(rect.Left, bottom - (rect.Height * amount), rect.Right, bottom), antialias: true);
                return;
        }
        // A wedge of a circle around the whole rectangle. Skia counts degrees clockwise from the right.
        var start = origin switch { 0 => 90, 1 => 0, 2 => 270, _ => 180 };
        var reach = MathF.Sqrt((rect.Width * rect.Width) + (rect.Height * rect.Height));
        var circle = new SKRect(rect.MidX - reach, rect.MidY - reach, rect.MidX + reach, rect.MidY + reach);
        using var builder = new SKPathBuilder();
        builder.MoveTo(rect.MidX, rect.MidY);
        builder.ArcTo(circle, start, (isClockwise ? 360 : -360) * Math.Max(amount, 1e-5f), forceMoveTo: false);
        builder.Close();
        using var wedge = builder.Detach();
        canvas.ClipPath(wedge, antialias: true);
    }
}
