namespace Vantor.Game.RenderInstantiate;

/// <summary>Draws copies of models by GPU instancing. All model parts with the same mesh and material belong to one element.</summary>
public sealed partial class ProcessorForGPU : Processor
{
    /// <summary>The batches of each element. A batch has 1,023 slots for parts.</summary>
    private readonly Dictionary<RenderElement, List<GPUInstancingBatch>> m_allBatches = [];

    protected override EInstantiateType Kind => EInstantiateType.GPUInstancing;

    public int BatchCount => m_allBatches.Values.Sum(static batches => batches.Count);

    /// <summary>Assigns a free slot in a batch to a part. Returns false if the part's element is unknown.</summary>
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
        var partCount = element.refCount + 1f; // + 1 because a new part isn't counted yet
        var needed = (int)MathF.Ceiling(partCount / GPUInstancingBatch.MAXCOUNT_ONE_BATCH);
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

    protected override void FreeEmptyBatches()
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
    }

    protected override List<RenderElement> FindUnusedElements() => [.. Elements.Where(static element => element.refCount < 1)];

    protected override void FreeBatches(RenderElement element)
    {
        if (m_allBatches.Remove(element, out var batches))
        {
            batches.ForEach(static batch => batch.Free());
        }
    }
}
