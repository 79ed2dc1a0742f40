namespace Vantor.Engine;

/// <summary>Something to draw into on the graphics card: a texture's pixels, or a picture with several samples a pixel.</summary>
internal sealed unsafe class GpuTarget
{
    private readonly uint _depth;
    private readonly uint _color;

    /// <summary>Into a texture.</summary>
    public GpuTarget(int width, int height, uint texture, bool hasDepth) : this(width, height)
    {
        Texture = texture;
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, texture, 0);
        if (hasDepth)
        {
            _depth = AddBuffer(Gl.DepthStencilAttachment, Gl.Depth24Stencil8, 0);
        }
        Check();
    }

    /// <summary>With smooth edges, from which the finished picture has to be copied.</summary>
    public GpuTarget(int width, int height, int samples) : this(width, height)
    {
        Samples = samples;
        _color = AddBuffer(Gl.ColorAttachment0, Gl.Rgba8, samples);
        _depth = AddBuffer(Gl.DepthStencilAttachment, Gl.Depth24Stencil8, samples);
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

    ~GpuTarget() => Trash();

    public uint Id { get; }

    public int Width { get; }

    public int Height { get; }

    public int Samples { get; }

    /// <summary>0 when the pixels are no texture's.</summary>
    public uint Texture { get; }

    /// <summary>As <see cref="GpuTexture.Free"/>.</summary>
    public void Free()
    {
        GC.SuppressFinalize(this);
        Trash();
    }

    private void Trash()
    {
        GpuTrash.Add(GpuTrash.Kind.Framebuffer, Id);
        GpuTrash.Add(GpuTrash.Kind.Renderbuffer, _color);
        GpuTrash.Add(GpuTrash.Kind.Renderbuffer, _depth);
    }

    private uint AddBuffer(uint place, uint format, int samples)
    {
        uint buffer;
        Gl.GenRenderbuffers(1, &buffer);
        Gl.BindRenderbuffer(Gl.Renderbuffer, buffer);
        Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, samples, format, Width, Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, place, Gl.Renderbuffer, buffer);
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
