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
    public float TouchAlpha { get; set; }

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

    protected override void Paint(SKCanvas canvas, SKRect rect)
    {
        if (_sprite != null)
        {
            _sprite.Draw(canvas, rect);
        }
    }

    private void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            SetDirty();
        }
    }
}
