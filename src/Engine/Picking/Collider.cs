namespace Vantor.Engine;

/// <summary>A shape that rays hit. It follows its object at once, turned and scaled.</summary>
public abstract class Collider : Component
{
    /// <summary>The box around the shape in the world.</summary>
    public abstract Bounds Bounds { get; }

    protected override void Activated() => Picking.Add(this);

    protected override void Deactivated() => Picking.Remove(this);

    /// <summary>The nearest hit from outside, for a ray in the world.</summary>
    internal abstract bool Meets(Ray ray, out float distance, out Vector3 normal);
}
