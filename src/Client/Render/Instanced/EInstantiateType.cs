namespace Vantor.Game.RenderInstantiate;

/// <summary>The two ways to draw many copies.</summary>
public enum EInstantiateType
{
    ParticleSystem = 0,
    GPUInstancing = 1,
}
