using SDL;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The surface on which Skia draws the interface, in the same OpenGL context as the world.</summary>
internal sealed class SkiaSurface : InterfaceSurface, IDisposable
{
    private const uint _rgba8 = Gl.Rgba8;

    /// <summary>Milliseconds after which cached pictures that weren't visible are deleted. They are created again when needed.</summary>
    private const int _cacheMilliseconds = 4_000;

    /// <summary>
    /// Maximum number of text styles (size, colour and slant) in the font cache. A style takes up to half a megabyte. A screen of the game has about
    /// thirty.
    /// </summary>
    private const int _maxTextStyles = 50;

    private readonly Gpu _gpu;
    private readonly GRContext _context = CreateContext();
    private SKSurface? _surface;
    private (uint Target, int Width, int Height, int Samples) _screen;

    /// <summary>Whether Skia has taken over the OpenGL context.</summary>
    private bool _hasContext;

    public SkiaSurface(Gpu gpu)
    {
        const int pictureCacheBytes = 12 << 20; // for decoded pictures that are being sent to the graphics card
        SKGraphics.SetResourceCacheTotalByteLimit(pictureCacheBytes);
        SKGraphics.SetFontCacheCountLimit(_maxTextStyles);
        _gpu = gpu;
    }

    /// <summary>The camera whose canvases are being drawn; null for canvases that belong to no camera.</summary>
    public Camera? Camera { get; set; }

    public override SKCanvas Canvas
    {
        get
        {
            if (!_hasContext)
            {
                _hasContext = true;
                _context.ResetContext();
            }
            return _surface!.Canvas;
        }
    }

    public override GRContext Context => _context;

    /// <summary>Whether Skia can draw on a target with this many samples per pixel. On Intel cards, it only draws with one.</summary>
    public bool CanDrawWith(int samples) => samples <= 1 || samples <= _context.GetMaxSurfaceSampleCount(SKColorType.Rgba8888);

    /// <summary>Sets the OpenGL framebuffer on which the interface is drawn; 0 is the window.</summary>
    public void SetTarget(uint target, int width, int height, int samples)
    {
        if (_surface != null && _screen == (target, width, height, samples))
        {
            return;
        }
        const int stencilBits = 8;
        _screen = (target, width, height, samples);
        _surface?.Dispose();
        using var screen = new GRBackendRenderTarget(width, height, samples, stencilBits, new GRGlFramebufferInfo(target, _rgba8));
        _surface = SKSurface.Create(_context, screen, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public override void DrawWorld(ReadOnlySpan<Renderer> renderers)
    {
        ReturnContext();
        if (Camera != null)
        {
            _gpu.DrawEmbedded(Camera, renderers);
        }
    }

    /// <summary>Called when all canvases of a camera are drawn. Deletes cached pictures that haven't been visible for a while.</summary>
    public void Finish()
    {
        if (_hasContext)
        {
            _context.PurgeUnusedResources(_cacheMilliseconds);
        }
        ReturnContext();
    }

    /// <summary>Deletes the pictures that Skia keeps for the next frames, such as letters and blurred shadows.</summary>
    public void DeletePictures() => _context.PurgeResources();

    /// <summary>Returns an image that reads the pixels of a texture on the graphics card.</summary>
    /// <param name="id">OpenGL's id of the texture.</param>
    public SKImage ToImage(uint id, int width, int height)
    {
        using var pixels = new GRBackendTexture(width, height, mipmapped: false, new GRGlTextureInfo(Gl.Texture2D, id, _rgba8));
        return SKImage.FromTexture(_context, pixels, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    public void Dispose()
    {
        _surface?.Dispose();
        _context.Dispose();
    }

    /// <summary>
    /// Gives Skia the functions of the window's OpenGL context, whichever window system there is. Skia also asks for functions of EGL, for which an X
    /// server's library returns addresses that crash the game.
    /// </summary>
    private static GRContext CreateContext()
    {
        using var functions = GRGlInterface.Create(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL3.SDL_GL_GetProcAddress(name));
        return GRContext.CreateGl(functions);
    }

    /// <summary>Sends everything drawn so far to the graphics card, and gives the context back to the world.</summary>
    private void ReturnContext()
    {
        if (_hasContext)
        {
            _hasContext = false;
            _context.Flush();
            _context.Submit(synchronous: false);
            _gpu.Restore();
        }
    }
}
