namespace Vantor.Engine;

/// <summary>How a particle without a mesh stands in the world.</summary>
public enum ParticleFacing
{
    Camera,

    /// <summary>Towards the camera, its height along its way.</summary>
    Way,

    /// <summary>Flat, seen from above.</summary>
    Ground,
}
