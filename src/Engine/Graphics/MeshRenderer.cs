namespace Vantor.Engine;

/// <summary>Shows a mesh at its object's place.</summary>
public sealed class MeshRenderer : Renderer
{
    [Saved] private Mesh? _mesh;

    public Mesh? Mesh
    {
        get => _mesh;
        set => _mesh = value;
    }

    public override Bounds Bounds => Mesh == null ? Bounds.At(Transform.Position, Vector3.Zero) : Mesh.Bounds.Transformed(Transform.ToWorld);
}
