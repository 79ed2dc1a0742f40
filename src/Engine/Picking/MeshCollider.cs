namespace Vantor.Engine;

/// <summary>A collider with the shape of a mesh. Its triangles can only be hit from the front.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh;

    public override Bounds Bounds =>
        Mesh == null ? Bounds.At(Transform.Position, Vector3.Zero) : Mesh.Bounds.Transformed(Transform.ToWorld);

    internal override bool IsHitBy(Ray ray, out float distance, out Vector3 normal)
    {
        (distance, normal) = (0, default);
        return Mesh != null && Shapes.MeetsMesh(ray, Transform, Mesh, out distance, out normal);
    }
}
