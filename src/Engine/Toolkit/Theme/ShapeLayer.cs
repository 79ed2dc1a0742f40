using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A layer of a shape, inside or around its rectangle: a rounded box, a polygon, rays from the middle, a glow or an icon.</summary>
internal sealed record ShapeLayer
{
    /// <summary>Distance of the layer's box from each edge of the shape, inwards.</summary>
    public required (ShapeLength Left, ShapeLength Top, ShapeLength Right, ShapeLength Bottom) Inset { get; init; }

    /// <summary>Radius of the upper corners, no more than half the box.</summary>
    public float UpperRadius { get; init; }

    /// <summary>Radius of the lower corners, no more than half the box.</summary>
    public float LowerRadius { get; init; }

    /// <summary>First colour of a gradient from top to bottom, or outwards along the rays; equal to <see cref="LowerColor"/> for none.</summary>
    public SKColor UpperColor { get; init; }

    /// <summary>Last colour of the gradient that begins with <see cref="UpperColor"/>.</summary>
    public SKColor LowerColor { get; init; }

    /// <summary>Width of a line along the edge; 0 for none. A box with a line isn't filled, a polygon always is.</summary>
    public float LineWidth { get; init; }

    /// <summary>The number of rays; 0 for none.</summary>
    public int Rays { get; init; }

    /// <summary>Whether the layer is a glow, which brightens what lies below and fades out towards the edge of the box.</summary>
    public bool IsGlow { get; init; }

    /// <summary>The corners of a polygon, relative to the box; null for other layers.</summary>
    public (ShapeLength X, ShapeLength Y)[]? Corners { get; init; }

    public IconSprite? Icon { get; init; }

    public void Draw(SKCanvas canvas, SKRect shapeBounds)
    {
        var box = BoxIn(shapeBounds);
        if (box.Width <= 0 || box.Height <= 0)
        {
            return;
        }
        if ((object?)Icon != null)
        {
            Icon.Draw(canvas, box);
            return;
        }
        if (IsGlow)
        {
            DrawGlow(canvas, box);
            return;
        }
        using var fade = UpperColor == LowerColor ? null : CreateGradient(box);
        using var paint = new SKPaint { IsAntialias = true, Color = fade == null ? UpperColor : SKColors.Black, Shader = fade };
        if (Rays > 0)
        {
            DrawRays(canvas, box, paint);
            return;
        }
        if (Corners != null)
        {
            DrawPolygon(canvas, box, paint, Corners);
            return;
        }
        if (LineWidth > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = LineWidth;
            box.Inflate(-LineWidth / 2, -LineWidth / 2);
        }
        var maxRadius = MathF.Min(box.Width, box.Height) / 2;
        var (upper, lower) = (MathF.Min(UpperRadius, maxRadius), MathF.Min(LowerRadius, maxRadius));
        if (upper == lower)
        {
            canvas.DrawRoundRect(box, upper, upper, paint);
            return;
        }
        using var shape = new SKRoundRect();
        shape.SetRectRadii(box, [new(upper, upper), new(upper, upper), new(lower, lower), new(lower, lower)]);
        canvas.DrawRoundRect(shape, paint);
    }

    private SKShader CreateGradient(SKRect box)
    {
        SKColor[] colors = [UpperColor, LowerColor];
        return Rays > 0
            ? SKShader.CreateRadialGradient(MiddleOfRays(box), MathF.Max(box.Width, box.Height) / 2, colors, SKShaderTileMode.Clamp)
            : SKShader.CreateLinearGradient(new SKPoint(0, box.Top), new SKPoint(0, box.Bottom), colors, SKShaderTileMode.Clamp);
    }

    /// <summary>Returns the area that the layer may cover, including the lines of polygons and the outlines of icons.</summary>
    public SKRect GetCoveredArea(SKRect shapeBounds)
    {
        const float outline = 0.1f; // fraction of an icon's side
        var box = BoxIn(shapeBounds);
        var margin = 1 + LineWidth + (Icon == null ? 0 : outline * box.Height);
        return SKRect.Inflate(box, margin, margin);
    }

    private SKRect BoxIn(SKRect shapeBounds) => new(
        shapeBounds.Left + Inset.Left.In(shapeBounds.Width), shapeBounds.Top + Inset.Top.In(shapeBounds.Height),
        shapeBounds.Right - Inset.Right.In(shapeBounds.Width), shapeBounds.Bottom - Inset.Bottom.In(shapeBounds.Height));

    /// <summary>Returns the centre of the rays: a little above the middle of the box. On hero screens, the hero's chest is there.</summary>
    private static SKPoint MiddleOfRays(SKRect box) => new(box.MidX, box.Top + (box.Height * 0.44f));

    private void DrawGlow(SKCanvas canvas, SKRect box)
    {
        const float lightHalfway = 0.38f; // fraction of the light that is left about halfway to the edge, as with real light
        var (middle, edge) = (UpperColor.WithAlpha((byte)(UpperColor.Alpha * lightHalfway)), UpperColor.WithAlpha(0));
        var oval = SKMatrix.CreateScale(1, box.Height / box.Width, box.MidX, box.MidY);
        using var light = SKShader.CreateRadialGradient(
            new SKPoint(box.MidX, box.MidY), box.Width / 2, [UpperColor, middle, edge], [0, 0.45f, 1], SKShaderTileMode.Clamp, oval);
        using var paint = new SKPaint { Shader = light, BlendMode = SKBlendMode.Screen };
        canvas.DrawOval(box, paint);
    }

    /// <summary>Draws a polygon. Its line is centred on the edge, so half of it lies outside.</summary>
    private void DrawPolygon(SKCanvas canvas, SKRect box, SKPaint paint, (ShapeLength X, ShapeLength Y)[] corners)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < corners.Length; i++)
        {
            var point = new SKPoint(box.Left + corners[i].X.In(box.Width), box.Top + corners[i].Y.In(box.Height));
            if (i == 0)
            {
                path.MoveTo(point);
                continue;
            }
            path.LineTo(point);
        }
        path.Close();
        if (LineWidth > 0)
        {
            (paint.Style, paint.StrokeWidth, paint.StrokeJoin) = (SKPaintStyle.StrokeAndFill, LineWidth, SKStrokeJoin.Round);
        }
        using var polygon = path.Detach();
        canvas.DrawPath(polygon, paint);
    }

    private void DrawRays(SKCanvas canvas, SKRect box, SKPaint paint)
    {
        var length = MathF.Max(box.Width, box.Height);
        var turn = 2 * MathF.PI / Rays;
        var (x, y) = (MiddleOfRays(box).X, MiddleOfRays(box).Y);
        const float halfWidth = 0.23f; // as a fraction of the angle from one ray to the next
        using var path = new SKPathBuilder();
        for (var i = 0; i < Rays; i++)
        {
            path.MoveTo(x, y);
            path.LineTo(x + (length * MathF.Sin((i - halfWidth) * turn)), y - (length * MathF.Cos((i - halfWidth) * turn)));
            path.LineTo(x + (length * MathF.Sin((i + halfWidth) * turn)), y - (length * MathF.Cos((i + halfWidth) * turn)));
            path.Close();
        }
        canvas.Save();
        canvas.ClipRect(box, antialias: true);
        using var rays = path.Detach();
        canvas.DrawPath(rays, paint);
        canvas.Restore();
    }
}
