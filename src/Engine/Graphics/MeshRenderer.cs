namespace Vantor.Engine;

/// <summary>Shows a mesh at its object's place.</summary>
public sealed class MeshRenderer : Renderer
{
    [Saved] private Mesh? _mesh;
    private Bounds _bounds;

    /// <summary>The mesh for which the bounds were calculated, and the versions of the mesh and the transform at that time.</summary>
    private (int TransformVersion, int MeshVersion, Mesh? Mesh) _boundsVersion;

    public Mesh? Mesh
    {
        get => _mesh;
        set => _mesh = value;
    }

    public override Bounds Bounds
    {
        get
        {
            var version = (Transform.Version, _mesh == null ? 0 : _mesh.Version, _mesh);
            if (version != _boundsVersion)
            {
                _boundsVersion = version;
                _bounds = _mesh == null ? Bounds.At(Transform.Position, Vector3.Zero) : _mesh.Bounds.Transformed(Transform.ToWorld);
            }
            return _bounds;
        }
    }

    internal override void Collect(DrawList list, Camera camera)
    {
        if (_mesh == null || _mesh.Triangles.Length == 0)
        {
            return;
        }
        foreach (var material in SharedMaterials)
        {
            if (material != null)
            {
                list.Add(this, _mesh, material);
            }
        }
    }
}
