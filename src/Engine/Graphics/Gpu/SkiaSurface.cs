using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// The screen as Skia draws on it, in the same OpenGL context as the world. Skia gets the context when the interface first
/// asks for the canvas, and gives it back whenever the world is to draw.
/// </summary>
internal sealed class SkiaSurface : InterfaceSurface, IDisposable
{
    private const uint _rgba8 = Gl.Rgba8;

    /// <summary>In milliseconds. Pictures that nobody has seen for so long are made again when they are wanted.</summary>
    private const int _kept = 4_000;

    /// <summary>
    /// For each size, colour or slant in which a text was ever drawn, the font keeps up to half a megabyte: its many parts all
    /// prepare for it anew. A page has about thirty.
    /// </summary>
    private const int _textSizes = 50;

    private readonly Gpu _gpu;
    private readonly GRContext _context = GRContext.CreateGl();
    private SKSurface? _surface;
    private (uint Target, int Width, int Height, int Samples) _screen;
    private bool _isDrawing;

    public SkiaSurface(Gpu gpu)
    {
        const int unpacked = 12 << 20; // bytes of pictures that are on their way to the card
        SKGraphics.SetResourceCacheTotalByteLimit(unpacked);
        SKGraphics.SetFontCacheCountLimit(_textSizes);
        _gpu = gpu;
    }

    /// <summary>Whose canvases are being drawn.</summary>
    public Camera? Camera { get; set; }

    public override SKCanvas Canvas
    {
        get
        {
            if (!_isDrawing)
            {
                _isDrawing = true;
                _context.ResetContext();
            }
            return _surface!.Canvas;
        }
    }

    public override GRContext Context => _context;

    /// <summary>The interface goes here from now on.</summary>
    public void Aim(uint target, int width, int height, int samples)
    {
        if (_surface != null && _screen == (target, width, height, samples))
        {
            return;
        }
        _screen = (target, width, height, samples);
        _surface?.Dispose();
        using var screen = new GRBackendRenderTarget(width, height, samples, 8, new GRGlFramebufferInfo(target, _rgba8));
        _surface = SKSurface.Create(_context, screen, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public override void DrawWorld(ReadOnlySpan<Renderer> renderers)
    {
        GiveBack();
        if (Camera != null)
        {
            _gpu.DrawEmbedded(Camera, renderers);
        }
    }

    /// <summary>The interface is drawn: once for all its layers, what has long been out of sight goes.</summary>
    public void Finish()
    {
        if (_isDrawing)
        {
            _context.PurgeUnusedResources(_kept);
        }
        GiveBack();
    }

    public SKImage Borrow(uint texture, Texture source)
    {
        using var pixels = new GRBackendTexture(source.Width, source.Height, false, new GRGlTextureInfo(Gl.Texture2D, texture, _rgba8));
        return SKImage.FromTexture(_context, pixels, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    public void Dispose()
    {
        _surface?.Dispose();
        _context.Dispose();
    }

    /// <summary>Sends everything drawn so far, and leaves the context to the world.</summary>
    private void GiveBack()
    {
        if (_isDrawing)
        {
            _isDrawing = false;
            _context.Flush();
            _context.Submit(false);
            _gpu.Restore();
        }
    }
}
