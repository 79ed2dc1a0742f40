using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A texture that cameras draw into. Its pixels stay on the graphics card until they are read into another texture.</summary>
public sealed class RenderTexture : Texture
{
    /// <summary>Seconds for which an unused texture is kept. Effects need their textures again in the next frame.</summary>
    private const double _idleSeconds = 5;

    /// <summary>The unused textures, with the time at which they were given back; the earliest first.</summary>
    private static readonly List<(RenderTexture Texture, double Time)> _idle = [];
    private static Material? _blur;

    public RenderTexture(int width, int height, bool hasDepth = true) : base(width, height) => HasDepth = hasDepth;

    /// <summary>
    /// The target that <see cref="Texture.ReadPixels"/> and <see cref="Grab"/> copy; null for the screen. If you change it, restore
    /// the old value afterwards.
    /// </summary>
    public static RenderTexture? Active { get; set; }

    /// <summary>Whether the texture also stores depths, so that near objects cover far ones in any drawing order.</summary>
    public bool HasDepth { get; }

    /// <summary>The graphics card's target for drawing into this texture; null until the first drawing.</summary>
    internal GpuTarget? Target { get; set; }

    /// <summary>How often something was drawn into the texture.</summary>
    internal int Drawings { get; set; }

    internal override int ContentVersion => Version + Drawings;

    /// <summary>Returns a Skia shader that reads the pixels directly on the graphics card.</summary>
    internal override SKShader? ToShader(SKMatrix toTarget)
    {
        // Disposed at once: objects of the graphics card must not be left to the garbage collector, which runs on another thread.
        using var image = Loop.Platform.Gpu?.GetImage(this);
        return image == null ? null : ToShader(image, toTarget);
    }

    /// <summary>Returns an unused texture, or a new one. Afterwards, call <see cref="GiveBack"/> or destroy the texture.</summary>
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

    /// <summary>Borrows a texture of the size of the window, divided by <paramref name="divisor"/>.</summary>
    public static RenderTexture BorrowForWindow(int divisor = 1, bool hasDepth = true)
    {
        var size = Loop.Platform.WindowSize / divisor;
        return Borrow((int)size.X, (int)size.Y, hasDepth);
    }

    /// <summary>
    /// Draws a texture over a whole target, or over the screen if the target is null. The shader of an optional material reads
    /// the texture as _MainTex.
    /// </summary>
    public static void Copy(Texture source, RenderTexture? target, Material? material = null) =>
        Loop.Platform.Gpu?.Draw(source, target, material);

    /// <summary>Copies what <see cref="Active"/> shows so far into this texture, scaled to its size.</summary>
    public void Grab() => Loop.Platform.Gpu?.Grab(Active, this);

    /// <summary>Blurs the texture. An amount of 1 blurs it a little.</summary>
    public void Blur(float amount)
    {
        var temporary = Borrow(Width, Height, hasDepth: false);
        _blur = _blur == null ? new Material(Shader.GetBuiltIn("Blur")) : _blur;
        _blur.SetFloat("_BlurAmount", amount);
        _blur.SetVector("_Direction", new Vector4(1, 0, 0, 0));
        Copy(this, temporary, _blur);
        _blur.SetVector("_Direction", new Vector4(0, 1, 0, 0));
        Copy(temporary, this, _blur);
        GiveBack(temporary);
    }

    /// <summary>Gives back a borrowed texture, so that it can be borrowed again.</summary>
    public static void GiveBack(RenderTexture texture) => _idle.Add((texture, Time.RealNow));

    /// <summary>Destroys textures that haven't been borrowed for a while. On a large screen, each takes many megabytes.</summary>
    internal static void FreeIdle()
    {
        while (_idle.Count > 0 && Time.RealNow - _idle[0].Time > _idleSeconds)
        {
            DestroyNow(_idle[0].Texture);
            _idle.RemoveAt(0);
        }
    }

    internal static void Reset() => _idle.Clear();

    private protected override void OnDestroying()
    {
        base.OnDestroying();
        Target?.Free();
        Target = null;
    }
}
