using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// Many copies of one mesh that are drawn in one call, such as a forest. Their places are in world space. The copies can have different shader values if
/// the material's shader declares these as <c>perCopy</c>. Set the material first, since new copies start with its values.
/// </summary>
public sealed class MeshCopies : Renderer
{
    public Mesh? Mesh;

    private readonly List<Instance> _copies = [];

    /// <summary>The bounds of all copies; null after a change.</summary>
    private Bounds? _bounds;
    /// <summary>The mesh for which <see cref="_bounds"/> was calculated.</summary>
    private Mesh? _measuredMesh;

    /// <summary>Number of copies. New copies have no size until they are placed, so they are invisible.</summary>
    public int Count
    {
        get => _copies.Count;
        set
        {
            var old = _copies.Count;
            CollectionsMarshal.SetCount(_copies, value);
            if (value > old)
            {
                CollectionsMarshal.AsSpan(_copies)[old..].Fill(CreateDefaultCopy());
            }
            _bounds = null;
        }
    }

    /// <summary>Number of visible copies, which are those that have a size.</summary>
    public int ShownCount
    {
        get
        {
            var count = 0;
            foreach (ref readonly var copy in CollectionsMarshal.AsSpan(_copies))
            {
                count += copy.HasSize ? 1 : 0;
            }
            return count;
        }
    }

    public override Bounds Bounds
    {
        get
        {
            if (_bounds == null || _measuredMesh != Mesh)
            {
                (_bounds, _measuredMesh) = (Measure(), Mesh);
            }
            return _bounds.Value;
        }
    }

    /// <summary>Sets the place of a copy. A matrix of zeros hides it.</summary>
    public void SetPlace(int copy, in Matrix4x4 toWorld)
    {
        CollectionsMarshal.AsSpan(_copies)[copy].Place(toWorld);
        _bounds = null;
    }

    /// <summary>Sets a shader value of one copy. Returns false if the material's shader doesn't declare the value as <c>perCopy</c>.</summary>
    public bool SetValue(int copy, PropertyId name, Vector4 value)
    {
        ref var data = ref CollectionsMarshal.AsSpan(_copies)[copy];
        switch (SharedMaterial == null ? -1 : SharedMaterial.Shader.Source.IndexOfPerCopyValue(name))
        {
            case 0:
                data.ShaderValue0 = value;
                return true;
            case 1:
                data.ShaderValue1 = value;
                return true;
            default:
                return false;
        }
    }

    /// <summary>Sets a shader colour of one copy. Returns false if the material's shader doesn't declare the colour as <c>perCopy</c>.</summary>
    public bool SetColor(int copy, PropertyId name, Color value) => SetValue(copy, name, new Vector4(value.R, value.G, value.B, value.A));

    internal override void Collect(DrawList list, Camera camera)
    {
        if (Mesh != null && SharedMaterial != null)
        {
            list.Add(this, Mesh, SharedMaterial, CollectionsMarshal.AsSpan(_copies));
        }
    }

    private Instance CreateDefaultCopy()
    {
        var copy = SharedMaterial == null ? default : CreateInstance(SharedMaterial, SharedMaterial.Shader);
        copy.Place(default);
        return copy;
    }

    private Bounds Measure()
    {
        if (Mesh == null || _copies.Count == 0)
        {
            return Bounds.At(Transform.Position, Vector3.Zero);
        }
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var copy in CollectionsMarshal.AsSpan(_copies))
        {
            var (center, half) = (new Vector4(Mesh.Bounds.Center, 1), new Vector4(Mesh.Bounds.Size / 2, 0));
            var position = new Vector3(Vector4.Dot(copy.Row0, center), Vector4.Dot(copy.Row1, center), Vector4.Dot(copy.Row2, center));
            var reach = new Vector3(
                Vector4.Dot(Vector4.Abs(copy.Row0), half), Vector4.Dot(Vector4.Abs(copy.Row1), half), Vector4.Dot(Vector4.Abs(copy.Row2), half));
            if (reach != Vector3.Zero)
            {
                (min, max) = (Vector3.Min(min, position - reach), Vector3.Max(max, position + reach));
            }
        }
        return min.X > max.X ? Bounds.At(Transform.Position, Vector3.Zero) : new Bounds(min, max);
    }
}
