namespace Vantor.Engine;

/// <summary>Every triangle of a mesh, hit from its front.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh;

    public override Bounds Bounds =>
        Mesh == null ? Bounds.At(Transform.Position, Vector3.Zero) : Mesh.Bounds.Transformed(Transform.ToWorld);

    internal override bool Meets(Ray ray, out float distance, out Vector3 normal)
    {
        (distance, normal) = (0, default);
        return Mesh != null && Shapes.MeetsMesh(ray, Transform, Mesh, out distance, out normal);
    }
}
