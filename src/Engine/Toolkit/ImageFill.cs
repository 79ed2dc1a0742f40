using SkiaSharp;

namespace Vantor.Engine;

/// <summary>Clips the drawing of an image to the part that is filled.</summary>
internal static class ImageFill
{
    public static void Clip(SKCanvas canvas, SKRect rect, FillFrom from, float amount)
    {
        if (amount >= 1)
        {
            return;
        }
        if (from == FillFrom.Clock)
        {
            ClipWedge(canvas, rect, amount);
            return;
        }
        var (width, height) = (rect.Width * amount, rect.Height * amount);
        var part = from switch
        {
            FillFrom.Left => rect with { Right = rect.Left + width },
            FillFrom.Right => rect with { Left = rect.Right - width },
            FillFrom.Top => rect with { Bottom = rect.Top + height },
            _ => rect with { Top = rect.Bottom - height },
        };
        canvas.ClipRect(part, antialias: true);
    }

    /// <summary>Clips to a wedge that opens clockwise from the top, around the middle of the rectangle.</summary>
    private static void ClipWedge(SKCanvas canvas, SKRect rect, float amount)
    {
        const float topAngle = 270; // Skia counts degrees clockwise from the right
        var radius = MathF.Sqrt((rect.Width * rect.Width) + (rect.Height * rect.Height));
        var circle = new SKRect(rect.MidX - radius, rect.MidY - radius, rect.MidX + radius, rect.MidY + radius);
        using var builder = new SKPathBuilder();
        builder.MoveTo(rect.MidX, rect.MidY);
        builder.ArcTo(circle, topAngle, 360 * Math.Max(amount, 1e-5f), forceMoveTo: false);
        builder.Close();
        using var wedge = builder.Detach();
        canvas.ClipPath(wedge, antialias: true);
    }
}
