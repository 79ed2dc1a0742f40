namespace Vantor.Engine;

/// <summary>The direction in which a particle without a mesh faces.</summary>
public enum ParticleFacing
{
    Camera,

    /// <summary>Towards the camera, with the top of the picture in the direction in which the particle moves.</summary>
    Way,

    /// <summary>Upwards, so that it lies flat on the ground.</summary>
    Ground,
}
