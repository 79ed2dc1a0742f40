namespace Vantor.Game.RenderInstantiate;

/// <summary>A copy of a model that is drawn by GPU instancing.</summary>
public sealed class GPU_RenderRoot : RenderRoot
{
    public override EInstantiateType instantiateType => EInstantiateType.GPUInstancing;
}
