namespace Vantor.Engine;

/// <summary>The direction in which a particle without a mesh faces.</summary>
public enum ParticleFacing
{
    Camera,

    /// <summary>Towards the camera, with its height along its direction of movement.</summary>
    Way,

    /// <summary>Upwards, so that it lies flat on the ground.</summary>
    Ground,
}
