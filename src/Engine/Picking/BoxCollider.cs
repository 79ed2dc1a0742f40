namespace Vantor.Engine;

/// <summary>A collider with the shape of a box, along the object's own axes.</summary>
[ForContent]
public sealed class BoxCollider : Collider
{
    /// <summary>Middle of the box, in the object's own space.</summary>
    public Vector3 Center;

    /// <summary>Lengths of the sides, in the object's own space.</summary>
    public Vector3 Size = Vector3.One;

    public override Bounds Bounds => Bounds.At(Center, Size).Transformed(Transform.ToWorld);

    internal override bool IsHitBy(Ray ray, out float distance, out Vector3 normal) =>
        Shapes.MeetsBox(ray, Transform, Bounds.At(Center, Vector3.Abs(Size)), out distance, out normal);
}
