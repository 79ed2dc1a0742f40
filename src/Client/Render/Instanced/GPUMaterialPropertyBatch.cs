namespace Vantor.Game.RenderInstantiate;

/// <summary>One shader value of all copies in a batch.</summary>
public abstract class GPUMaterialPropertyBatch(string name)
{
    public string name { get; } = name;

    public abstract Type GetValueType();
}
