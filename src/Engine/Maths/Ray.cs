namespace Vantor.Engine;

/// <summary>A half line. Its direction has a length of 1.</summary>
public readonly record struct Ray
{
    public Ray(Vector3 origin, Vector3 direction)
    {
        Origin = origin;
        Direction = Vector3.Normalize(direction);
    }

    public Vector3 Origin { get; }

    public Vector3 Direction { get; }

    public Vector3 At(float distance) => Origin + (Direction * distance);

    /// <summary>Gets the distance along the ray to a plane. Returns false if the ray doesn't meet the plane.</summary>
    public bool Meets(Plane plane, out float distance)
    {
        var alongNormal = Vector3.Dot(plane.Normal, Direction);
        distance = MathF.Abs(alongNormal) < 1e-6f ? 0 : -(Vector3.Dot(plane.Normal, Origin) + plane.D) / alongNormal;
        return distance > 0;
    }
}
