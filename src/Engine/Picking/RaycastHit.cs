namespace Vantor.Engine;

/// <summary>Where a ray met a collider. All zero when it met none.</summary>
public readonly record struct RaycastHit(Vector3 Point, Vector3 Normal, float Distance, Collider Collider)
{
    public SceneObject? Owner => (object?)Collider == null ? null : Collider.Owner;

    public Transform? Transform => (object?)Collider == null ? null : Collider.Transform;
}
