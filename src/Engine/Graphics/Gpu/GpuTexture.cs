namespace Vantor.Engine;

/// <summary>A texture on the graphics card. Its colours are multiplied by their opacity, so that edges stay clean when the texture is scaled.</summary>
internal sealed unsafe class GpuTexture
{
    public GpuTexture(Gpu owner, Texture texture)
    {
        Owner = owner;
        uint id;
        Gl.GenTextures(1, &id);
        Id = id;
        Update(texture);
    }

    ~GpuTexture() => GpuTrash.Add(GpuTrash.Kind.Texture, Id);

    /// <summary>
    /// Deletes a texture that is no longer drawn. The garbage collector would wait too long, since it doesn't know how much memory the texture takes.
    /// </summary>
    public void Free()
    {
        GC.SuppressFinalize(this);
        GpuTrash.Add(GpuTrash.Kind.Texture, Id);
    }

    /// <summary>The <see cref="Gpu"/> that created this texture, and the only one that can draw it.</summary>
    public Gpu Owner { get; }

    public uint Id { get; }

    /// <summary>The <see cref="Texture.Version"/> whose pixels are on the graphics card.</summary>
    public int Version { get; private set; }

    public void Update(Texture texture)
    {
        Version = texture.Version;
        Gl.BindTexture(Gl.Texture2D, Id);
        var pixels = texture is RenderTexture ? [] : Premultiply(texture.Pixels); // cameras will draw the pixels of a render texture
        fixed (byte* start = pixels)
        {
            Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, texture.Width, texture.Height, 0, Gl.Rgba, Gl.UnsignedByte, start);
        }
        var filter = texture.Filter == TextureFilter.Point ? Gl.Nearest : Gl.Linear;
        var wrap = texture.Wrap == TextureWrap.Repeat ? Gl.Repeat : Gl.ClampToEdge;
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, filter);
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, filter);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapS, wrap);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapT, wrap);
    }

    /// <summary>Returns the pixels with their colours multiplied by their opacity.</summary>
    private static byte[] Premultiply(ReadOnlySpan<byte> pixels)
    {
        var result = pixels.ToArray();
        for (var i = 0; i < result.Length; i += 4)
        {
            var opacity = result[i + 3];
            if (opacity < 255)
            {
                result[i] = (byte)(result[i] * opacity / 255);
                result[i + 1] = (byte)(result[i + 1] * opacity / 255);
                result[i + 2] = (byte)(result[i + 2] * opacity / 255);
            }
        }
        return result;
    }
}
