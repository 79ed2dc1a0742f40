namespace Vantor.Game.RenderInstantiate;

/// <summary>The values of one shader property, numbers or vectors, for all meshes in a batch. Each mesh has a slot.</summary>
public sealed partial class GPUMaterialPropertyBatch<T>(string name) : GPUMaterialPropertyBatch(name) where T : struct
{
    private readonly T[] values = new T[GPUInstancingBatch.MAXCOUNT_ONE_BATCH];

    public void SetValue(int slot, T value) => values[slot] = value;

    public T GetValue(int slot) => values[slot];
}
