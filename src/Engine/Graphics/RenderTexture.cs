using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A texture that cameras draw into. Its pixels stay on the graphics card until they are read into another one.</summary>
public sealed class RenderTexture : Texture
{
    /// <summary>In seconds. Effects ask for theirs in every frame; what a page has used isn't wanted again so soon.</summary>
    private const double _kept = 5;

    /// <summary>Those given back, the earliest first, and when that was.</summary>
    private static readonly List<(RenderTexture Texture, double Time)> _idle = [];
    private static Material? _blur;

    public RenderTexture(int width, int height, bool hasDepth = true) : base(width, height) => HasDepth = hasDepth;

    /// <summary>What <see cref="Texture.ReadPixels"/> reads; null is the screen. Whoever sets it puts the former one back.</summary>
    public static RenderTexture? Active { get; set; }

    public bool HasDepth { get; }

    internal GpuTarget? Target { get; set; }

    /// <summary>How often something was drawn into it.</summary>
    internal int Drawings { get; set; }

    internal override int Changes => Version + Drawings;

    /// <summary>Paints with the pixels on the graphics card themselves.</summary>
    internal override SKShader? ToShader(SKMatrix place)
    {
        // Given back at once: what belongs to the graphics card must not wait for the garbage collector and its thread.
        using var image = Loop.Platform.Gpu?.Lend(this);
        return image == null ? null : ToShader(image, place);
    }

    /// <summary>One for a short use, made or taken from those given back.</summary>
    public static RenderTexture Borrow(int width, int height, bool hasDepth = true)
    {
        for (var i = _idle.Count - 1; i >= 0; i--)
        {
            var texture = _idle[i].Texture;
            if (texture.Width == width && texture.Height == height && texture.HasDepth == hasDepth)
            {
                _idle.RemoveAt(i);
                return texture;
            }
        }
        return new RenderTexture(width, height, hasDepth);
    }

    /// <summary>As <see cref="Borrow"/>, as large as the window or so many times smaller.</summary>
    public static RenderTexture OfWindow(int smaller = 1, bool hasDepth = true)
    {
        var size = Loop.Platform.WindowSize / smaller;
        return Borrow((int)size.X, (int)size.Y, hasDepth);
    }

    /// <summary>Draws a picture over a whole target, or the screen, through a material that finds it as _MainTex. Without one it is just copied.</summary>
    public static void Copy(Texture source, RenderTexture? target, Material? material = null) =>
        Loop.Platform.Gpu?.Draw(source, target, material);

    /// <summary>Takes over all that <see cref="Active"/> shows so far, scaled to this texture's size.</summary>
    public void Grab() => Loop.Platform.Gpu?.Grab(Active, this);

    /// <summary>Softens the picture; 1 is a little.</summary>
    public void Blur(float amount)
    {
        var across = Borrow(Width, Height, hasDepth: false);
        _blur = _blur == null ? new Material(Shader.Own("Blur")) : _blur;
        _blur.SetFloat("_BlurAmount", amount);
        _blur.SetVector("_Direction", new Vector4(1, 0, 0, 0));
        Copy(this, across, _blur);
        _blur.SetVector("_Direction", new Vector4(0, 1, 0, 0));
        Copy(across, this, _blur);
        GiveBack(across);
    }

    /// <summary>Whoever borrowed it is done.</summary>
    public static void GiveBack(RenderTexture texture) => _idle.Add((texture, Time.RealNow));

    /// <summary>What nobody has asked for lately gives its memory back: on a large screen that is many megabytes each.</summary>
    internal static void FreeIdle()
    {
        while (_idle.Count > 0 && Time.RealNow - _idle[0].Time > _kept)
        {
            DestroyNow(_idle[0].Texture);
            _idle.RemoveAt(0);
        }
    }

    internal static void Reset() => _idle.Clear();

    private protected override void Demolish()
    {
        base.Demolish();
        Target?.Free();
        Target = null;
    }
}
