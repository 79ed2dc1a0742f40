using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A shape of the theme: layers from back to front that keep their corners and borders at any size.</summary>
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

    /// <summary>Else the shape is a surface, as large as what it lies under.</summary>
    public bool HasOwnSize { get; }

    public override void Draw(SKCanvas canvas, SKRect into, SKColorFilter? filter = null)
    {
        if (filter == null)
        {
            DrawLayers(canvas, into);
            return;
        }
        // The layers cover each other: as one picture, what lies below doesn't shine through when it fades.
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(ReachOf(into), paint);
        DrawLayers(canvas, into);
        canvas.Restore();
    }

    /// <summary>All that the layers cover, so that the picture isn't as large as the canvas.</summary>
    private SKRect ReachOf(SKRect into)
    {
        var reach = into;
        foreach (var layer in _layers)
        {
            reach.Union(layer.ReachOf(into));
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
