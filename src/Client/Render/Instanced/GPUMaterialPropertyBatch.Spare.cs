namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class GPUMaterialPropertyBatch
{
    /// <summary>Returns the type of the shader property's values, such as <see cref="float"/>.</summary>
    public abstract Type GetValueType();
}
