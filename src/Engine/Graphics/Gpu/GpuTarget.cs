namespace Vantor.Engine;

/// <summary>A target for drawing on the graphics card: the pixels of a texture, or a separate picture.</summary>
internal sealed unsafe class GpuTarget
{
    // OpenGL's ids of the target's own buffers; 0 for none.
    private readonly uint _depthBuffer;
    private readonly uint _colorBuffer;

    /// <summary>Creates a target for drawing into a texture.</summary>
    public GpuTarget(int width, int height, uint texture, bool hasDepth) : this(width, height)
    {
        Texture = texture;
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, texture, 0);
        if (hasDepth)
        {
            _depthBuffer = AddBuffer(Gl.DepthStencilAttachment, Gl.Depth24Stencil8, samples: 0);
        }
        Check();
    }

    /// <summary>Creates a target without a texture. Its finished picture must be copied to another target.</summary>
    public GpuTarget(int width, int height, int samples) : this(width, height)
    {
        Samples = samples;
        _colorBuffer = AddBuffer(Gl.ColorAttachment0, Gl.Rgba8, samples);
        _depthBuffer = AddBuffer(Gl.DepthStencilAttachment, Gl.Depth24Stencil8, samples);
        Check();
    }

    private GpuTarget(int width, int height)
    {
        (Width, Height) = (width, height);
        uint id;
        Gl.GenFramebuffers(1, &id);
        Id = id;
        Gl.BindFramebuffer(Gl.Framebuffer, Id);
    }

    ~GpuTarget() => DeleteLater();

    public uint Id { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Samples per pixel; 0 if edges aren't smoothed.</summary>
    public int Samples { get; }

    /// <summary>The texture that contains the pixels; 0 if they don't belong to a texture.</summary>
    public uint Texture { get; }

    /// <summary>Deletes the target without waiting for the garbage collector.</summary>
    public void Free()
    {
        GC.SuppressFinalize(this);
        DeleteLater();
    }

    private void DeleteLater()
    {
        GpuTrash.Add(GpuTrash.Kind.Framebuffer, Id);
        GpuTrash.Add(GpuTrash.Kind.Renderbuffer, _colorBuffer);
        GpuTrash.Add(GpuTrash.Kind.Renderbuffer, _depthBuffer);
    }

    private uint AddBuffer(uint attachment, uint format, int samples)
    {
        uint buffer;
        Gl.GenRenderbuffers(1, &buffer);
        Gl.BindRenderbuffer(Gl.Renderbuffer, buffer);
        Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, samples, format, Width, Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, attachment, Gl.Renderbuffer, buffer);
        return buffer;
    }

    private void Check()
    {
        if (Gl.CheckFramebufferStatus(Gl.Framebuffer) != Gl.FramebufferComplete)
        {
            throw new InvalidOperationException($"The graphics card can't draw into a picture of {Width} x {Height}.");
        }
    }
}
