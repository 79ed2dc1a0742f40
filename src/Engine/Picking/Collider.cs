namespace Vantor.Engine;

/// <summary>Base class of the shapes that rays can hit. A shape always has the position, rotation and scale of its object.</summary>
public abstract class Collider : Component
{
    /// <summary>The box around the shape in the world.</summary>
    public abstract Bounds Bounds { get; }

    protected override void Activated() => Picking.Add(this);

    protected override void Deactivated() => Picking.Remove(this);

    /// <summary>Finds the nearest point at which a ray in world space hits the shape from outside. Returns false if there is none.</summary>
    internal abstract bool IsHitBy(Ray ray, out float distance, out Vector3 normal);
}
