namespace Vantor.Game.RenderInstantiate;

/// <summary>Draws copies by GPU instancing: up to 1,023 copies of a part in one call.</summary>
public sealed partial class ProcessorForGPU : Processor
{
    private readonly Dictionary<RenderElement, List<GPUInstancingBatch>> m_allBatches = [];

    protected override EInstantiateType Kind => EInstantiateType.GPUInstancing;

    public int BatchCount => m_allBatches.Values.Sum(static batches => batches.Count);

    /// <summary>
    /// Assigns a free slot to a part, in an additional batch if the existing ones are too few. Returns false if there is no
    /// slot for it.
    /// </summary>
    public bool AddRenderToBatch(GPU_RenderObject renderObject)
    {
        if (GetElement(renderObject.GetRenderElementID()) is not { } element)
        {
            return false;
        }
        if (!m_allBatches.TryGetValue(element, out var batches))
        {
            m_allBatches[element] = batches = [];
        }
        var needed = (int)MathF.Ceiling((element.refCount + 1f) / GPUInstancingBatch.MAXCOUNT_ONE_BATCH); // + 1 for the new part
        if (batches.Count < needed)
        {
            batches.Add(new GPUInstancingBatch(element));
        }
        foreach (var batch in batches)
        {
            if (batch.TryGetEmptyIndex(out var slot))
            {
                renderObject.SetBatchAndIndex(batch, slot);
                return true;
            }
        }
        return false;
    }

    public override void Free()
    {
        base.Free();
        m_allBatches.Clear();
    }

    /// <summary>Frees all empty batches. Returns the elements that no copy uses.</summary>
    protected override List<RenderElement> FindUnused()
    {
        foreach (var batches in m_allBatches.Values)
        {
            batches.RemoveAll(static batch =>
            {
                var isEmpty = batch.empty;
                if (isEmpty)
                {
                    batch.Free();
                }
                return isEmpty;
            });
        }
        return [.. Elements.Where(static element => element.refCount < 1)];
    }

    protected override void Forget(RenderElement element)
    {
        if (m_allBatches.Remove(element, out var batches))
        {
            batches.ForEach(static batch => batch.Free());
        }
    }
}
