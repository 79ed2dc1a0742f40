namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class GPUMaterialPropertyBatch
{
    /// <summary>Returns the type of the shader property's values, such as <see cref="float"/>.</summary>
    public abstract Type GetValueType();
}
