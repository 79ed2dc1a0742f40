using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The side from which a partly visible image is filled.</summary>
public enum FillFrom
{
    Left,
    Right,
    Top,
    Bottom,

    /// <summary>Clockwise around the centre, starting at the top.</summary>
    Clock,
}

/// <summary>Shows a sprite, or a plain rectangle in its colour if it has no sprite.</summary>
public class Image : Graphic
{
    [Saved] private Sprite? _sprite;
    [Saved] private FillFrom _fillFrom;
    [Saved] private float _fillAmount = 1;

    public Sprite? Sprite { get => _sprite; set => Set(ref _sprite, value); }

    public FillFrom FillFrom { get => _fillFrom; set => Set(ref _fillFrom, value); }

    /// <summary>Visible fraction of the image, 0 to 1.</summary>
    public float FillAmount { get => _fillAmount; set => Set(ref _fillAmount, Math.Clamp(value, 0, 1)); }

    public override Vector2 PreferredSize => _sprite == null ? Vector2.Zero : _sprite.Size;

    public override float OpacityAt(Vector2 point) => _sprite == null ? 1 : _sprite.OpacityAt(point);

    protected override void Paint(SKCanvas canvas, SKRect rect)
    {
        ImageFill.Clip(canvas, rect, _fillFrom, _fillAmount);
        if (_sprite == null)
        {
            using var paint = new SKPaint { Color = Color.ToSkia() };
            canvas.DrawRect(rect, paint);
            return;
        }
        using var tint = Color == Color.White ? null : SKColorFilter.CreateBlendMode(Color.ToSkia(), SKBlendMode.Modulate);
        _sprite.Draw(canvas, rect, tint);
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
