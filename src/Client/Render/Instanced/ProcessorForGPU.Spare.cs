namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ProcessorForGPU
{
    /// <summary>Destroys a copy of a model, with all its visible parts.</summary>
    public void DestroyRoot(GPU_RenderRoot root) => rootFactory.DestroyItem(root);
}
