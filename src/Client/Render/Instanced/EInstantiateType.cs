namespace Vantor.Game.RenderInstantiate;

/// <summary>The two ways to draw many copies of a model.</summary>
public enum EInstantiateType
{
    ParticleSystem = 0,
    GPUInstancing = 1,
}
