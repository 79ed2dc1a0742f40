using SkiaSharp;

namespace Vantor.Engine;

/// <summary>One layer of a shape: a rounded box, rays from the middle or an icon, inside the shape's rectangle or around it.</summary>
internal sealed record ShapeLayer
{
    /// <summary>From the left, top, right and bottom edge inwards.</summary>
    public required (ShapeLength Left, ShapeLength Top, ShapeLength Right, ShapeLength Bottom) Inset { get; init; }

    /// <summary>Of the upper and the lower corners; no more than half the box.</summary>
    public float UpperRadius { get; init; }

    public float LowerRadius { get; init; }

    /// <summary>From top to bottom; both the same for a plain one.</summary>
    public SKColor UpperColor { get; init; }

    public SKColor LowerColor { get; init; }

    /// <summary>Width of a line along the edge; 0 fills the box.</summary>
    public float Line { get; init; }

    /// <summary>The number of rays; 0 for none.</summary>
    public int Rays { get; init; }

    public IconSprite? Icon { get; init; }

    public void Draw(SKCanvas canvas, SKRect into)
    {
        var box = new SKRect(
            into.Left + Inset.Left.In(into.Width), into.Top + Inset.Top.In(into.Height),
            into.Right - Inset.Right.In(into.Width), into.Bottom - Inset.Bottom.In(into.Height));
        if (box.Width <= 0 || box.Height <= 0)
        {
            return;
        }
        if ((object?)Icon != null)
        {
            Icon.Draw(canvas, box);
            return;
        }
        using var fade = UpperColor == LowerColor ? null
            : SKShader.CreateLinearGradient(new SKPoint(0, box.Top), new SKPoint(0, box.Bottom), [UpperColor, LowerColor], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Color = fade == null ? UpperColor : SKColors.Black, Shader = fade };
        if (Rays > 0)
        {
            DrawRays(canvas, box, paint);
            return;
        }
        if (Line > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = Line;
            box.Inflate(-Line / 2, -Line / 2);
        }
        var most = MathF.Min(box.Width, box.Height) / 2;
        var (upper, lower) = (MathF.Min(UpperRadius, most), MathF.Min(LowerRadius, most));
        if (upper == lower)
        {
            canvas.DrawRoundRect(box, upper, upper, paint);
            return;
        }
        using var shape = new SKRoundRect();
        shape.SetRectRadii(box, [new(upper, upper), new(upper, upper), new(lower, lower), new(lower, lower)]);
        canvas.DrawRoundRect(shape, paint);
    }

    private void DrawRays(SKCanvas canvas, SKRect box, SKPaint paint)
    {
        var length = MathF.Max(box.Width, box.Height);
        var turn = 2 * MathF.PI / Rays;
        var (x, y) = (box.MidX, box.Top + (box.Height * 0.44f)); // behind a figure's chest
        using var path = new SKPathBuilder();
        for (var i = 0; i < Rays; i++)
        {
            path.MoveTo(x, y);
            path.LineTo(x + (length * MathF.Sin((i - 0.23f) * turn)), y - (length * MathF.Cos((i - 0.23f) * turn)));
            path.LineTo(x + (length * MathF.Sin((i + 0.23f) * turn)), y - (length * MathF.Cos((i + 0.23f) * turn)));
            path.Close();
        }
        canvas.Save();
        canvas.ClipRect(box, antialias: true);
        using var rays = path.Detach();
        canvas.DrawPath(rays, paint);
        canvas.Restore();
    }
}
