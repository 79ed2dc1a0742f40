namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GPUMaterialPropertyBatch<T>
{
    public override Type GetValueType() => typeof(T);
}
