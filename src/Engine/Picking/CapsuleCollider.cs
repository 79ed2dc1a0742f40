namespace Vantor.Engine;

/// <summary>A cylinder with round ends along one of the object's axes.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector3 Center;
    public float Radius = 0.5f;

    /// <summary>From end to end, the round ends included.</summary>
    public float Height = 2;

    /// <summary>0 for x, 1 for y, 2 for z.</summary>
    public int Axis = 1;

    public override Bounds Bounds
    {
        get
        {
            var (from, to, radius) = Line;
            return new Bounds(Vector3.Min(from, to) - new Vector3(radius), Vector3.Max(from, to) + new Vector3(radius));
        }
    }

    /// <summary>The middles of the two round ends, and the radius, in the world.</summary>
    private (Vector3 From, Vector3 To, float Radius) Line
    {
        get
        {
            var scale = Vector3.Abs(Transform.WorldScale);
            var along = Vector3.Zero;
            along[Axis] = 1;
            var radius = Radius * MathF.Max(scale[(Axis + 1) % 3], scale[(Axis + 2) % 3]);
            var reach = MathF.Max((Height * scale[Axis] / 2) - radius, 0) * Transform.TransformDirection(along);
            var center = Transform.TransformPoint(Center);
            return (center - reach, center + reach, radius);
        }
    }

    internal override bool Meets(Ray ray, out float distance, out Vector3 normal)
    {
        var (from, to, radius) = Line;
        return Shapes.MeetsCapsule(ray, from, to, radius, out distance, out normal);
    }
}
