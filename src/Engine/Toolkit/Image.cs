using SkiaSharp;

namespace Vantor.Engine;

public enum ImageKind
{
    /// <summary>Over the whole rectangle; the sprite knows which borders keep their size.</summary>
    Simple,

    /// <summary>Repeated at its own size.</summary>
    Tiled,

    /// <summary>Shown in part, by <see cref="Image.FillAmount"/>.</summary>
    Filled,
}

public enum FillMethod
{
    /// <summary>From the left, or from the right with origin 1.</summary>
    Horizontal,

    /// <summary>From below, or from above with origin 1.</summary>
    Vertical,

    /// <summary>Around the centre, from below (0), the right (1), above (2) or the left (3).</summary>
    Radial,
}

/// <summary>Shows a sprite, or a plain rectangle in the tint when it has none.</summary>
public class Image : Graphic
{
    [Saved] private Sprite? _sprite;
    [Saved] private ImageKind _kind;
    [Saved] private FillMethod _fillMethod;
    [Saved] private int _fillOrigin;
    [Saved] private bool _fillClockwise = true;
    [Saved] private float _fillAmount = 1;
    [Saved] private bool _keepsAspect;
    [Saved] private float _touchAlpha;

    public Sprite? Sprite { get => _sprite; set => Set(ref _sprite, value); }

    public ImageKind Kind { get => _kind; set => Set(ref _kind, value); }

    public FillMethod FillMethod { get => _fillMethod; set => Set(ref _fillMethod, value); }

    public int FillOrigin { get => _fillOrigin; set => Set(ref _fillOrigin, value); }

    public bool FillClockwise { get => _fillClockwise; set => Set(ref _fillClockwise, value); }

    /// <summary>The shown part of a filled image, 0 to 1.</summary>
    public float FillAmount { get => _fillAmount; set => Set(ref _fillAmount, Math.Clamp(value, 0, 1)); }

    /// <summary>Shows a simple picture as large as fits without distortion.</summary>
    public bool KeepsAspect { get => _keepsAspect; set => Set(ref _keepsAspect, value); }

    /// <summary>Where the picture is more transparent than this, a touch goes through. 0 takes the whole rectangle.</summary>
    public float TouchAlpha { get => _touchAlpha; set => _touchAlpha = value; }

    public override Vector2 PreferredSize => _sprite == null ? Vector2.Zero : _sprite.Size;

    /// <summary>Gives the element the picture's own size.</summary>
    public void SetNativeSize()
    {
        if (_sprite != null)
        {
            RectTransform.SetSize(0, _sprite.Size.X);
            RectTransform.SetSize(1, _sprite.Size.Y);
        }
    }

    public override float OpacityAt(Vector2 point) => _sprite == null ? 1 : _sprite.OpacityAt(point);

    protected internal override bool IsHitAt(Vector2 point) => _touchAlpha <= 0 || OpacityAt(point) >= _touchAlpha;

    protected override void Paint(SKCanvas canvas, SKRect rect)
    {
        if (_kind == ImageKind.Filled)
        {
            ImageFill.Clip(canvas, rect, _fillMethod, _fillOrigin, _fillClockwise, _fillAmount);
        }
        if (_sprite == null)
        {
            using var paint = new SKPaint { Color = Color.ToSkia() };
            canvas.DrawRect(rect, paint);
            return;
        }
        using var tint = Color == Color.White ? null : SKColorFilter.CreateBlendMode(Color.ToSkia(), SKBlendMode.Modulate);
        if (_kind == ImageKind.Tiled && _sprite.Size is { X: > 0, Y: > 0 })
        {
            PaintTiles(canvas, rect, _sprite, tint);
            return;
        }
        _sprite.Draw(canvas, _keepsAspect ? Fit(_sprite.Size, rect) : rect, tint);
    }

    private static void PaintTiles(SKCanvas canvas, SKRect rect, Sprite sprite, SKColorFilter? tint)
    {
        canvas.ClipRect(rect);
        for (var bottom = rect.Bottom; bottom > rect.Top; bottom -= sprite.Size.Y)
        {
            for (var left = rect.Left; left < rect.Right; left += sprite.Size.X)
            {
                sprite.Draw(canvas, new SKRect(left, bottom - sprite.Size.Y, left + sprite.Size.X, bottom), tint);
            }
        }
    }

    private static SKRect Fit(Vector2 size, SKRect rect)
    {
        var scale = Math.Min(rect.Width / size.X, rect.Height / size.Y);
        var half = size * scale / 2;
        return new SKRect(rect.MidX - half.X, rect.MidY - half.Y, rect.MidX + half.X, rect.MidY + half.Y);
    }

    private void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            SetContentDirty();
        }
    }
}
