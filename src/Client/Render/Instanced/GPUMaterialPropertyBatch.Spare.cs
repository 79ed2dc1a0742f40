namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class GPUMaterialPropertyBatch
{
    public abstract Type GetValueType();
}
