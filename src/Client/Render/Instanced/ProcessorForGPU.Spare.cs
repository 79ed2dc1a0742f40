namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ProcessorForGPU
{
    /// <summary>Destroys a copy of a model, with all its visible parts.</summary>
    public void DestroyRoot(GPU_RenderRoot root) => rootFactory.DestroyItem(root);
}
