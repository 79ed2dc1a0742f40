namespace Vantor.Engine;

/// <content>The part of the class that chooses the target for drawing, and that copies and reads whole pictures.</content>
public sealed unsafe partial class Gpu
{
    /// <summary>A white pixel, which shaders read if a texture wasn't set.</summary>
    private static readonly Texture _white = CreateWhite();
    private static readonly Mesh _fullScreenTriangle = CreateFullScreenTriangle();

    private readonly Material _copyMaterial = new(Shader.GetBuiltIn("Copy"));

    /// <summary>The target that is used instead of the window, for smooth edges or fewer pixels; null if neither is set.</summary>
    private GpuTarget? _offscreenTarget;

    /// <summary>Whether the screen's picture is currently drawn into <see cref="_offscreenTarget"/>.</summary>
    private bool _isOffscreen;

    /// <summary>The window's size in pixels.</summary>
    private int _width;
    private int _height;

    /// <summary>The target for the screen's picture: the window itself, which has the id 0, or the separate target.</summary>
    private (uint Id, int Width, int Height, int Samples) ScreenTarget =>
        _isOffscreen ? (_offscreenTarget!.Id, _offscreenTarget.Width, _offscreenTarget.Height, _offscreenTarget.Samples) : (0, _width, _height, 0);

    /// <summary>Whether anything was drawn for the screen in this frame. If not, the window keeps its picture.</summary>
    internal bool HasPicture { get; private set; }

    /// <summary>
    /// Starts a frame for a window of this size in pixels. With a scale below 1, the world is drawn in fewer pixels and without additional samples.
    /// </summary>
    internal void BeginFrame(int width, int height, int samples, float worldScale = 1)
    {
        RenderTexture.FreeIdle();
        FreeIdleMultisampleTarget();
        HasPicture = false;
        samples = Math.Min(samples, _maxSamples);
        (_width, _height) = (width, height);
        Drawn = default; // counts from 0 in each frame
        _isOffscreen = samples > 1 || worldScale < 1;
        GraphicsQuality.IsFrameMultisampled = samples > 1 && worldScale >= 1;
        if (!_isOffscreen)
        {
            _offscreenTarget?.Free();
            _offscreenTarget = null;
            return;
        }
        if (worldScale < 1)
        {
            (width, height, samples) = (Math.Max((int)(width * worldScale), 1), Math.Max((int)(height * worldScale), 1), 0);
        }
        if (_offscreenTarget == null || (_offscreenTarget.Width, _offscreenTarget.Height, _offscreenTarget.Samples) != (width, height, samples))
        {
            _offscreenTarget?.Free();
            _offscreenTarget = new GpuTarget(width, height, samples);
        }
    }

    /// <summary>If the picture is drawn into a separate target, copies it into the window.</summary>
    internal void CopyToWindow()
    {
        if (_isOffscreen)
        {
            Copy(_offscreenTarget!.Id, new Rect(0, 0, _offscreenTarget.Width, _offscreenTarget.Height), 0, _width, _height);
        }
    }

    /// <summary>
    /// If the world was drawn in fewer pixels, or with more samples than Skia can use, copies it into the window. Everything after that is drawn directly
    /// into the window.
    /// </summary>
    private void UpscaleWorld()
    {
        if (_isOffscreen && (_offscreenTarget!.Samples == 0 || !_interface.CanDrawWith(_offscreenTarget.Samples)))
        {
            CopyToWindow();
            _isOffscreen = false;
        }
    }

    /// <summary>
    /// Draws a texture over a whole target, or over the screen if the target is null. The shader of an optional material reads
    /// the texture as _MainTex.
    /// </summary>
    internal void Draw(Texture source, RenderTexture? target, Material? material)
    {
        BindTarget(target);
        var used = material == null ? _copyMaterial : material;
        used.MainTexture = source;
        _pass++; // so that the shader doesn't keep the values of an earlier camera
        DrawFullScreen(used, view: default);
    }

    /// <summary>Reads a part of a target into main memory, scaled to the texture's size. The part is given in pixels from the lower left.</summary>
    /// <param name="source">Null for the screen.</param>
    internal void Read(RenderTexture? source, Rect part, Texture into)
    {
        CopyToWindow(); // a picture with several samples per pixel can't be scaled
        var small = new RenderTexture(into.Width, into.Height, hasDepth: false);
        var target = GetTarget(small);
        Copy(source == null ? 0 : GetTarget(source).Id, part, target.Id, into.Width, into.Height);
        Gl.BindFramebuffer(Gl.Framebuffer, target.Id);
        fixed (byte* pixels = into.Pixels)
        {
            Gl.ReadPixels(0, 0, into.Width, into.Height, Gl.Rgba, Gl.UnsignedByte, pixels);
        }
        into.DivideColorsByOpacity();
        EngineObject.DestroyNow(small);
    }

    /// <summary>Returns a texture's pixels for the interface, which draws in the same OpenGL context.</summary>
    internal SkiaSharp.SKImage GetImage(RenderTexture texture) => _interface.ToImage(GetTexture(texture).Id, texture.Width, texture.Height);

    /// <summary>Copies everything drawn on a target so far into a texture, scaled to the texture's size.</summary>
    /// <param name="source">Null for the screen.</param>
    internal void Grab(RenderTexture? source, RenderTexture into)
    {
        into.Drawings++; // tells the interface that the texture has changed
        var target = GetTarget(into);
        if (source != null)
        {
            Copy(GetTarget(source).Id, new Rect(0, 0, source.Width, source.Height), target.Id, into.Width, into.Height);
            return;
        }
        var screen = ScreenTarget;
        if (screen.Samples > 0)
        {
            CopyToWindow();
            screen = (0, _width, _height, 0);
        }
        Copy(screen.Id, new Rect(0, 0, screen.Width, screen.Height), target.Id, into.Width, into.Height);
    }

    /// <summary>Sets the texture that shaders read from a texture unit; null is a white one.</summary>
    internal void BindTexture(int unit, Texture? texture)
    {
        var shown = texture == null ? _white : texture;
        Gl.ActiveTexture(Gl.Texture0 + (uint)unit);
        Gl.BindTexture(Gl.Texture2D, GetTexture(shown).Id);
    }

    /// <summary>Copies a part of one target to the lower left of another, scaled to this width and height. The targets are given by their ids.</summary>
    private static void Copy(uint from, Rect part, uint to, int width, int height)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, from);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, to);
        var filter = part.Size == new Vector2(width, height) ? Gl.Nearest : Gl.Linear;
        Gl.BlitFramebuffer((int)part.X, (int)part.Y, (int)part.Max.X, (int)part.Max.Y, 0, 0, width, height, Gl.ColorBufferBit, (uint)filter);
    }

    /// <summary>Sets the target for the next draw calls; null is the screen.</summary>
    private void BindTarget(RenderTexture? target)
    {
        if (target == null)
        {
            HasPicture = true;
            var screen = ScreenTarget;
            Gl.BindFramebuffer(Gl.Framebuffer, screen.Id);
            Gl.Viewport(0, 0, screen.Width, screen.Height);
            return;
        }
        target.Drawings++; // tells the interface that the texture has changed
        Gl.BindFramebuffer(Gl.Framebuffer, GetTarget(target).Id);
        Gl.Viewport(0, 0, target.Width, target.Height);
    }

    /// <summary>Draws one large triangle that covers the whole target.</summary>
    private void DrawFullScreen(Material material, in GpuView view)
    {
        _state.Apply(material.Shader.Source, isMirrored: false);
        UseProgram(material.Shader, material, view).SetValues(this, null, material);
        GetMesh(_fullScreenTriangle, isFlat: false).Draw(first: 0, count: 1);
    }

    /// <summary>Returns the texture's copy on the graphics card, and creates or updates it if necessary.</summary>
    private GpuTexture GetTexture(Texture texture)
    {
        if (texture.OnGpu == null || texture.OnGpu.Owner != this)
        {
            texture.OnGpu = new GpuTexture(this, texture);
        }
        else if (texture.OnGpu.Version != texture.Version)
        {
            texture.OnGpu.Update(texture);
        }
        return texture.OnGpu;
    }

    /// <summary>Returns the target for drawing into a texture, and creates it if necessary.</summary>
    private GpuTarget GetTarget(RenderTexture texture)
    {
        var gpuTexture = GetTexture(texture);
        if (texture.Target == null || texture.Target.Texture != gpuTexture.Id
            || (texture.Target.Width, texture.Target.Height) != (texture.Width, texture.Height))
        {
            texture.Target?.Free();
            texture.Target = new GpuTarget(texture.Width, texture.Height, gpuTexture.Id, texture.HasDepth);
        }
        return texture.Target;
    }

    private static Texture CreateWhite()
    {
        var white = new Texture(1, 1);
        white.SetPixel(0, 0, Color.White);
        return white;
    }

    private static Mesh CreateFullScreenTriangle()
    {
        var triangle = new Mesh();
        triangle.Set([new(-1, -1, 0), new(-1, 3, 0), new(3, -1, 0)], [0, 1, 2], uvs: [new(0, 0), new(0, 2), new(2, 0)]);
        return triangle;
    }
}
