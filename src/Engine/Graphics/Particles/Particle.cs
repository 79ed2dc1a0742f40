namespace Vantor.Engine;

/// <summary>One particle, in the space of its system.</summary>
public struct Particle
{
    public Vector3 Position;

    /// <summary>Units a second.</summary>
    public Vector3 Velocity;

    /// <summary>Pictures use x and y, meshes all three.</summary>
    public Vector3 Size;

    /// <summary>Degrees. Pictures turn by z alone.</summary>
    public Vector3 Turn;

    /// <summary>Degrees a second, added to each part of <see cref="Turn"/>.</summary>
    public float Spin;

    public Color Color;

    public float Age;
    public float Lifetime;
}
