namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GPUMaterialPropertyBatch<T>
{
    public override Type GetValueType() => typeof(T);
}
