namespace Vantor.Engine;

/// <summary>
/// The point at which a ray hits a collider. If nothing was hit, this is the default value, and <see cref="Collider"/> is null.
/// </summary>
public readonly record struct RaycastHit(Vector3 Point, Vector3 Normal, float Distance, Collider Collider)
{
    public SceneObject? Owner => (object?)Collider == null ? null : Collider.Owner;

    public Transform? Transform => (object?)Collider == null ? null : Collider.Transform;
}
