namespace Vantor.Game.RenderInstantiate;

/// <summary>The two ways to draw many copies (instances) of a model.</summary>
public enum EInstantiateType
{
    /// <summary>Each copy is a particle. All copies that are drawn together have the same shader values.</summary>
    ParticleSystem = 0,

    /// <summary>The graphics card draws all copies in one call. Shader values can differ from copy to copy.</summary>
    GPUInstancing = 1,
}
