namespace Vantor.Game.RenderInstantiate;

/// <summary>A copy made of particles.</summary>
public sealed class PS_RenderRoot : RenderRoot
{
    public override EInstantiateType instantiateType => EInstantiateType.ParticleSystem;
}
