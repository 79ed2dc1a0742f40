namespace Vantor.Game.RenderInstantiate;

/// <summary>Draws up to 1,023 copies (instances) of a mesh in one call, with one material. Each copy has a slot, which it keeps while it is visible.</summary>
public sealed partial class GPUInstancingBatch
{
    public const int MAXCOUNT_ONE_BATCH = 1023;

    /// <summary>Number of bits in an item of <see cref="data"/>.</summary>
    private const int bitsPerItem = 64;

    /// <summary>The bits in the last item of <see cref="data"/> that belong to slots.</summary>
    public const ulong lastItemUsageMask = (1ul << (MAXCOUNT_ONE_BATCH % bitsPerItem)) - 1;

    /// <summary>Which slots are in use, one bit each.</summary>
    private readonly ulong[] data = new ulong[(MAXCOUNT_ONE_BATCH / bitsPerItem) + 1];
    private readonly GPU_RenderObject?[] renderObjects = new GPU_RenderObject?[MAXCOUNT_ONE_BATCH];
    private readonly Dictionary<string, GPUMaterialPropertyBatch> properties = [];

    /// <summary>The copies that are drawn: one for each slot, up to the highest slot that was ever used.</summary>
    private readonly MeshCopies _copies;

    public GPUInstancingBatch(RenderElement element)
    {
        var owner = new SceneObject(name: element.reid.ToString(), new Transform(), RenderInstantiateSystem.Instance.Transform);
        _copies = owner.AddComponent<MeshCopies>();
        _copies.SharedMaterial = element.material;
        _copies.Mesh = element.mesh;
        foreach (var property in element.matProperties)
        {
            properties.Add(property.name, property is MaterialProperty<Vector4>
                ? new GPUMaterialPropertyBatch<Vector4>(property.name)
                : new GPUMaterialPropertyBatch<float>(property.name));
        }
    }

    /// <summary>Number of slots in use.</summary>
    public int usedCount
    {
        get
        {
            var count = CountBits(data[^1] & lastItemUsageMask);
            for (var i = 0; i < data.Length - 1; i++)
            {
                count += CountBits(data[i]);
            }
            return count;
        }
    }

    public bool empty => usedCount == 0;

    public static int CountBits(ulong word) => BitOperations.PopCount(word);

    /// <summary>Finds the lowest free slot. Returns false if the batch is full.</summary>
    public bool TryGetEmptyIndex(out int slot)
    {
        for (var i = 0; i < data.Length; i++)
        {
            slot = (i * bitsPerItem) + BitOperations.TrailingZeroCount(~data[i]);
            if (data[i] != ulong.MaxValue && slot < MAXCOUNT_ONE_BATCH)
            {
                return true;
            }
        }
        slot = -1;
        return false;
    }

    public void Add(int slot, GPU_RenderObject renderObject)
    {
        data[slot / bitsPerItem] |= 1ul << (slot % bitsPerItem);
        renderObjects[slot] = renderObject;
    }

    /// <summary>
    /// Frees a slot, but doesn't hide its copy. To hide the copy, first call <see cref="ApplyMatrix"/> with a scale of 0. Returns false if the slot
    /// is free already.
    /// </summary>
    public bool Remove(int slot)
    {
        if (!Contains(slot))
        {
            return false;
        }
        data[slot / bitsPerItem] &= ~(1ul << (slot % bitsPerItem));
        renderObjects[slot] = null;
        return true;
    }

    /// <summary>Whether a slot is in use.</summary>
    public bool Contains(int slot) => (data[slot / bitsPerItem] & (1ul << (slot % bitsPerItem))) != 0;

    /// <summary>Moves the copy in a slot.</summary>
    public void ApplyMatrix(int slot, in Matrix4x4 matrix)
    {
        if (slot >= _copies.Count)
        {
            _copies.Count = slot + 1;
        }
        _copies.SetPlace(slot, matrix);
    }

    /// <summary>Sets a shader value of the copy in a slot. Does nothing for values that all copies share.</summary>
    public void SetMaterialProperty<T>(int slot, string name, T value) where T : struct
    {
        if (!properties.TryGetValue(name, out var property))
        {
            return;
        }
        if (property is not GPUMaterialPropertyBatch<T> values)
        {
            Log.Error("设置材质属性失败"); // "Couldn't set the material's property."
            return;
        }
        values.SetValue(slot, value);
        ApplyMaterialProperty(slot, values);
    }

    public void Free()
    {
        Array.Clear(data);
        if (_copies != null)
        {
            EngineObject.Destroy(_copies.Owner);
        }
    }

    private void ApplyMaterialProperty<T>(int slot, GPUMaterialPropertyBatch<T> values) where T : struct
    {
        if (slot >= _copies.Count)
        {
            _copies.Count = slot + 1;
        }
        _copies.SetValue(slot, values.name, values.GetValue(slot) is Vector4 vector ? vector : new Vector4((float)(object)values.GetValue(slot), 0, 0, 0));
    }
}
