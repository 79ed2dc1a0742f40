using Material.Icons;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>An icon of the icon set in one colour, with an optional outline.</summary>
public sealed class IconSprite : Sprite
{
    /// <summary>The icon set is drawn on a grid of this many units.</summary>
    private const float _grid = 24;

    private readonly SKPath _path;
    private readonly SKColor _color;
    private readonly SKColor _outlineColor;

    /// <summary>The shape of the icon with its outline, or null without one. It is cached because finding it takes longer than drawing it.</summary>
    private readonly SKPath? _outlinedPath;

    public IconSprite(MaterialIconKind kind, SKColor color, SKColor outline)
    {
        Name = kind.ToString();
        _path = SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(kind));
        _color = color;
        _outlineColor = outline;
        if (outline.Alpha > 0)
        {
            // Round ends are needed too, because the paths of some icons aren't closed.
            using var pen = new SKPaint
            {
                Style = SKPaintStyle.StrokeAndFill,
                StrokeWidth = 2.6f, // on the icon's grid; half of it lies outside the icon
                StrokeJoin = SKStrokeJoin.Round,
                StrokeCap = SKStrokeCap.Round,
            };
            _outlinedPath = pen.GetFillPath(_path);
        }
    }

    public override Vector2 Size => new(48, 48);

    public override void Draw(SKCanvas canvas, SKRect into, SKColorFilter? filter = null)
    {
        var scale = MathF.Min(into.Width, into.Height) / _grid;
        canvas.Save();
        canvas.Translate(into.MidX - (_grid / 2 * scale), into.MidY - (_grid / 2 * scale));
        canvas.Scale(scale);
        using var paint = new SKPaint { IsAntialias = true, ColorFilter = filter };
        if (_outlinedPath != null)
        {
            paint.Color = _outlineColor;
            canvas.DrawPath(_outlinedPath, paint);
        }
        paint.Color = _color;
        canvas.DrawPath(_path, paint);
        canvas.Restore();
    }
}
