using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A shape of the theme, made of layers from back to front. Corners and borders keep their size when the shape is stretched.</summary>
public sealed class ShapeSprite : Sprite
{
    private readonly ShapeLayer[] _layers;

    internal ShapeSprite(string name, Vector2? size, ShapeLayer[] layers)
    {
        Name = name;
        HasOwnSize = size != null;
        Size = size ?? new Vector2(100);
        _layers = layers;
    }

    public override Vector2 Size { get; }

    /// <summary>Whether the shape has a fixed size. Otherwise it is a background that is as large as its element.</summary>
    public bool HasOwnSize { get; }

    public override void Draw(SKCanvas canvas, SKRect into, SKColorFilter? filter = null)
    {
        if (filter == null)
        {
            DrawLayers(canvas, into);
            return;
        }
        // The layers cover each other. They are faded as one picture, so that lower layers don't shine through.
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(GetCoveredArea(into), paint);
        DrawLayers(canvas, into);
        canvas.Restore();
    }

    /// <summary>Returns the rectangle, extended by what the layers draw outside of it.</summary>
    private SKRect GetCoveredArea(SKRect into)
    {
        var reach = into;
        foreach (var layer in _layers)
        {
            reach.Union(layer.GetCoveredArea(into));
        }
        return reach;
    }

    private void DrawLayers(SKCanvas canvas, SKRect into)
    {
        foreach (var layer in _layers)
        {
            layer.Draw(canvas, into);
        }
    }
}
