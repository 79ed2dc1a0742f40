namespace Vantor.Game.RenderInstantiate;

/// <summary>A part of one copy of a model, drawn by GPU instancing.</summary>
public sealed partial class GPU_RenderObject : RenderObject
{
    /// <summary>The matrix of a free slot. Its scale is 0, so that nothing is visible.</summary>
    private static readonly Matrix4x4 INACTIVE_MATRIX = Matrix4x4.CreateScale(0);

    private GPUInstancingBatch? batch;

    /// <summary>Returns the id of the part's mesh with its material.</summary>
    public override REID GetRenderElementID() => raw.reid; // raw: this part in the model's template

    /// <summary>Gives the part a slot in a batch. <see cref="RenderObject.index"/> is the number of the slot.</summary>
    public void SetBatchAndIndex(GPUInstancingBatch newBatch, int slot)
    {
        batch = newBatch;
        index = slot;
        newBatch.Add(slot, this);
    }

    public override void SetMaterialProperty<T>(string name, T value)
    {
        if (batch == null)
        {
            return;
        }
        if (value is int integer)
        {
            batch.SetMaterialProperty(index, name, (float)integer); // batches only store float and Vector4
            return;
        }
        batch.SetMaterialProperty(index, name, value);
    }

    public override void ApplyToBatch() => batch?.ApplyMatrix(index, trans.matrix);

    /// <summary>Sets the shader values to the defaults of the mesh and material.</summary>
    public void InitRenderObjectMaterialProperties(RenderElement element)
    {
        foreach (var property in element.matProperties)
        {
            if (property is MaterialProperty<Vector4> vector)
            {
                SetMaterialProperty(property.name, vector.value);
            }
            else if (property is MaterialProperty<float> number)
            {
                SetMaterialProperty(property.name, number.value);
            }
        }
    }

    protected override bool EnterBatch()
    {
        var processor = root.raw.processor; // root.raw: the template of the whole model. The processor draws all its copies
        if (processor is not ProcessorForGPU gpu || !gpu.AddRenderToBatch(this))
        {
            return false;
        }
        InitRenderObjectMaterialProperties(processor.GetElement(GetRenderElementID())!);
        return true;
    }

    protected override void LeaveBatch()
    {
        if (batch != null)
        {
            batch.ApplyMatrix(index, INACTIVE_MATRIX);
            batch.Remove(index);
            batch = null;
            index = -1;
        }
    }
}
