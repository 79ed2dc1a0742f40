namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ProcessorForGPU
{
    public void DestroyRoot(GPU_RenderRoot root) => rootFactory.DestroyItem(root);
}
