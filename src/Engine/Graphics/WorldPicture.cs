using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Shows an element of the interface with its children as one picture in the world. The component belongs on the topmost element, which needs no canvas. A
/// point of the interface becomes one unit in the world, not 0.01 units as with <see cref="SpriteRenderer"/> and <see cref="WorldText"/>. The picture is
/// drawn again only if the contents or size of an element change, not if an element only moves.
/// </summary>
public sealed class WorldPicture : PictureRenderer
{
    private static readonly SKPictureRecorder _recorder = new();

    private Texture? _texture;
    private Material? _material;
    private Vector2 _size;
    private Vector2 _pivot;
    private int _lastCheckedFrame = -1;

    /// <summary>Hash of the contents and sizes of all elements. It doesn't change if an element only moves.</summary>
    private int _drawnHash;

    /// <summary>
    /// The area of the elements when they were last drawn, relative to the object. The picture itself is larger, since letters need some room around them.
    /// </summary>
    public Rect Area { get; private set; }

    private protected override (Vector2 Size, Vector2 Pivot) Shape
    {
        get
        {
            RedrawIfChanged();
            return (_size, _pivot);
        }
    }

    private protected override Material? DefaultMaterial => _size == Vector2.Zero ? null : _material;

    private protected override void OnDestroying()
    {
        base.OnDestroying();
        DestroyNow(_texture);
    }

    /// <summary>Resolution of the texture, in pixels per point.</summary>
    private static float PixelsPerPoint => MathF.Max(1.5f, Density);

    /// <summary>Draws the picture again if it has changed. Checks this only once per frame.</summary>
    private void RedrawIfChanged()
    {
        if (_lastCheckedFrame == Time.FrameCount)
        {
            return;
        }
        _lastCheckedFrame = Time.FrameCount;
        var contents = new HashCode();
        contents.Add(PixelsPerPoint);
        AddToHash(Transform, ref contents);
        if (contents.ToHashCode() is var hash && hash != _drawnHash)
        {
            _drawnHash = hash;
            Redraw();
        }
    }

    /// <summary>Adds the look of an element and its children to a hash.</summary>
    private static void AddToHash(Transform transform, ref HashCode contents)
    {
        if (!transform.Owner.ActiveSelf)
        {
            return;
        }
        foreach (var component in transform.Owner.ComponentSpan)
        {
            if (component is Graphic { Enabled: true } graphic)
            {
                contents.Add(graphic.Item);
                contents.Add(graphic.Item.Version);
                contents.Add(graphic.RectTransform.Size);
            }
        }
        for (var i = 0; i < transform.ChildCount; i++)
        {
            AddToHash(transform.Child(i), ref contents);
        }
    }

    private void Redraw()
    {
        var canvas = _recorder.BeginRecording(DisplayItem.Everywhere, useRTree: true); // with useRTree, CullRect is the area that was really drawn
        Area = default;
        Draw(canvas, Transform);
        using var picture = _recorder.EndRecording();
        var pixelArea = SKRectI.Ceiling(Scale(picture.CullRect), outwards: true);
        if (pixelArea.IsEmpty)
        {
            _size = Vector2.Zero;
            return;
        }
        if (_texture == null)
        {
            _texture = new Texture(0, 0);
            _material = new Material(Shader.GetBuiltIn("Label")) { MainTexture = _texture };
        }
        using var bitmap = new SKBitmap(pixelArea.Width, pixelArea.Height);
        using (var pixels = new SKCanvas(bitmap))
        {
            pixels.Translate(-pixelArea.Left, -pixelArea.Top);
            pixels.Scale(PixelsPerPoint);
            pixels.DrawPicture(picture);
        }
        _texture.Load(bitmap);
        _size = new Vector2(pixelArea.Width, pixelArea.Height) / PixelsPerPoint;
        _pivot = new Vector2(-(float)pixelArea.Left / pixelArea.Width, (float)pixelArea.Bottom / pixelArea.Height);
    }

    private void Draw(SKCanvas canvas, Transform transform)
    {
        if (!transform.Owner.ActiveSelf)
        {
            return;
        }
        foreach (var component in transform.Owner.ComponentSpan)
        {
            if (component is Graphic { Enabled: true } graphic)
            {
                Draw(canvas, graphic);
            }
        }
        for (var i = 0; i < transform.ChildCount; i++)
        {
            Draw(canvas, transform.Child(i));
        }
    }

    /// <summary>Draws a graphic. In its own space, y runs down from the upper left corner.</summary>
    private void Draw(SKCanvas canvas, Graphic graphic)
    {
        var rect = graphic.RectTransform.Rect;
        if (graphic.Record(new SKRect(0, 0, rect.Width, rect.Height)) is not { } recorded)
        {
            return;
        }
        var toPicture = graphic.Transform.ToWorld * Transform.ToLocal;
        var corner = Vector3.Transform(new Vector3(rect.X, rect.Max.Y, 0), toPicture);
        canvas.SetMatrix(new SKMatrix(toPicture.M11, -toPicture.M21, corner.X, -toPicture.M12, toPicture.M22, -corner.Y, 0, 0, 1));
        canvas.DrawPicture(recorded);
        graphic.Release(recorded);
        ExtendArea(
            Vector3.Transform(new Vector3(rect.Min, 0), toPicture).AsVector2(),
            Vector3.Transform(new Vector3(rect.Max, 0), toPicture).AsVector2());
    }

    /// <summary>Extends <see cref="Area"/> by a rectangle, which is given by two of its corners.</summary>
    private void ExtendArea(Vector2 low, Vector2 high)
    {
        if (Area != default)
        {
            low = Vector2.Min(low, Area.Min);
            high = Vector2.Max(high, Area.Max);
        }
        Area = new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    private static SKRect Scale(SKRect rect) =>
        new(rect.Left * PixelsPerPoint, rect.Top * PixelsPerPoint, rect.Right * PixelsPerPoint, rect.Bottom * PixelsPerPoint);
}
