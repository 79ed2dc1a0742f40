namespace Vantor.Engine;

/// <summary>
/// One particle, shown as a flat picture or as a mesh. Its values are in world space, or relative to the system's object, see
/// <see cref="ParticleSystem.IsInWorld"/>.
/// </summary>
public struct Particle
{
    public Vector3 Position;

    /// <summary>Units per second.</summary>
    public Vector3 Velocity;

    /// <summary>Size in units. Pictures use x and y; meshes also use z.</summary>
    public Vector3 Size;

    /// <summary>Rotation in degrees. Pictures only use z.</summary>
    public Vector3 Turn;

    /// <summary>Degrees per second that are added to each part of <see cref="Turn"/>.</summary>
    public float Spin;

    public Color Color;

    /// <summary>Seconds since the particle was created. It disappears when this reaches <see cref="Lifetime"/>.</summary>
    public float Age;

    /// <summary>Seconds for which the particle exists.</summary>
    public float Lifetime;
}
