namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GPUInstancingBatch
{
    public bool full => usedCount == MAXCOUNT_ONE_BATCH;

    public GPU_RenderObject? GetRenderObject(int slot) => renderObjects[slot];

    /// <summary>Gets a shader value of the copy in a slot. Returns false for values that all copies share.</summary>
    public bool GetMaterialProperty<T>(int slot, string name, out T value) where T : struct
    {
        value = default;
        if (!properties.TryGetValue(name, out var property))
        {
            return false;
        }
        if (property is not GPUMaterialPropertyBatch<T> values)
        {
            Log.Error("获取材质属性失败"); // "Couldn't get the material's property"
            return false;
        }
        value = values.GetValue(slot);
        return true;
    }
}
