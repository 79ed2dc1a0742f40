namespace Vantor.Engine;

/// <summary>Base class of flat pictures in the world. They stand upright, and their front is visible when looking along +z.</summary>
public abstract class PictureRenderer : Renderer
{
    /// <summary>Factor that converts the size of a sprite or text from units of the interface to units of the world.</summary>
    private protected const float UnitsPerPoint = 0.01f;

    /// <summary>
    /// Resolution that textures need to be sharp in the window, in pixels per point. It changes in steps, because the textures are drawn again after each
    /// change, also while the player resizes the window.
    /// </summary>
    private protected static float Density => MathF.Max(1, MathF.Ceiling(Screen.PixelsPerPoint * 2) / 2);

    /// <summary>Shader value with four numbers: factors for the texture's x and y, and the offsets that are added to them.</summary>
    private static readonly PropertyId _textureTransform = "_MainTex_ST";

    public Color Color = Color.White;
    public bool FlipX;
    public bool FlipY;

    public override Bounds Bounds
    {
        get
        {
            var (size, pivot) = Shape;
            return Bounds.At(new Vector3((new Vector2(0.5f) - pivot) * size, 0), new Vector3(size, 0)).Transformed(Transform.ToWorld);
        }
    }

    /// <summary>The picture's size in world units, and its pivot: the point that is at the object's position, as fractions of the size.</summary>
    private protected abstract (Vector2 Size, Vector2 Pivot) Shape { get; }

    /// <summary>The material that is used if no other was set; null to draw nothing.</summary>
    private protected abstract Material? DefaultMaterial { get; }

    internal override void Collect(DrawList list, Camera camera)
    {
        var material = SharedMaterial != null ? SharedMaterial : DefaultMaterial;
        if (material == null)
        {
            return;
        }
        var (size, pivot) = Shape;
        var toWorld = Transform.ToWorld;
        var copy = CreateInstance(material, material.Shader);
        copy.Place(
            toWorld.X.AsVector3() * size.X, toWorld.Y.AsVector3() * size.Y, toWorld.Z.AsVector3(),
            Vector3.Transform(new Vector3((new Vector2(0.5f) - pivot) * size, 0), toWorld));
        ApplyColorAndFlip(ref copy, material.Shader.Source);
        list.Add(this, Mesh.Quad, material, new ReadOnlySpan<Instance>(in copy));
    }

    /// <summary>Applies the picture's colour, and flips the picture. Does nothing if the shader doesn't read these values for each picture separately.</summary>
    private void ApplyColorAndFlip(ref Instance copy, ShaderSource shader)
    {
        var color = new Vector4(Color.R, Color.G, Color.B, Color.A);
        // ShaderValue0 and ShaderValue1 are the first two values that the shader reads for each picture separately.
        if (shader.IndexOfPerCopyValue("_Color") == 0)
        {
            copy.ShaderValue0 *= color;
        }
        if (shader.IndexOfPerCopyValue(_textureTransform) == 1 && (FlipX || FlipY))
        {
            var (x, y) = (FlipX ? 1f : 0, FlipY ? 1f : 0);
            copy.ShaderValue1 = new Vector4(1 - (2 * x), 1 - (2 * y), x, y);
        }
    }
}
