namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GPUInstancingBatch
{
    public bool full => usedCount == MAXCOUNT_ONE_BATCH;

    public GPU_RenderObject? GetRenderObject(int slot) => renderObjects[slot];
}
