namespace Vantor.Game.RenderInstantiate;

/// <summary>A copy in instanced batches.</summary>
public sealed class GPU_RenderRoot : RenderRoot
{
    public override EInstantiateType instantiateType => EInstantiateType.GPUInstancing;
}
