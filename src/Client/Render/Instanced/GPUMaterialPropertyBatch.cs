namespace Vantor.Game.RenderInstantiate;

/// <summary>The values of one shader property for all meshes in a batch.</summary>
public abstract partial class GPUMaterialPropertyBatch(string name)
{
    public string name { get; } = name;
}
