namespace Vantor.Engine;

/// <summary>A ball. Under an uneven scale it takes the greatest of the three.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 Center;
    public float Radius = 0.5f;

    public override Bounds Bounds => Bounds.At(Transform.TransformPoint(Center), new Vector3(WorldRadius * 2));

    private float WorldRadius
    {
        get
        {
            var scale = Vector3.Abs(Transform.WorldScale);
            return Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        }
    }

    internal override bool Meets(Ray ray, out float distance, out Vector3 normal)
    {
        var center = Transform.TransformPoint(Center);
        var hit = Shapes.MeetsSphere(ray, center, WorldRadius, out distance);
        normal = hit ? Vector3.Normalize(ray.At(distance) - center) : default;
        return hit;
    }
}
