namespace Vantor.Game.RenderInstantiate;

/// <summary>A copy of a model that is drawn as particles.</summary>
public sealed class PS_RenderRoot : RenderRoot
{
    public override EInstantiateType instantiateType => EInstantiateType.ParticleSystem;
}
