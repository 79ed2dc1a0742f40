namespace Vantor.Game.RenderInstantiate;

/// <summary>Draws copies of models as particles, for devices without GPU instancing. All model parts that look the same belong to one element.</summary>
public sealed class ProcessorForParticleSys : Processor
{
    /// <summary>The particles of each element, by its id.</summary>
    private readonly Dictionary<REID, ParticleSysRenderBatch> m_allBatches = [];

    protected override EInstantiateType Kind => EInstantiateType.ParticleSystem;

    public override void AddElementToAll(REID reid, RenderElement element)
    {
        var isNew = GetElement(reid) == null;
        base.AddElementToAll(reid, element);
        if (isNew)
        {
            OnElementAdd(element);
        }
    }

    /// <summary>Creates the particle system for a new element.</summary>
    public void OnElementAdd(RenderElement element) => m_allBatches[element.reid] = ParticleSysRenderBatch.Create(element);

    /// <summary>Adds a particle for a part. Returns false if the part's element is unknown.</summary>
    public bool AddRenderToBatch(PS_RenderObject renderObject)
    {
        var reid = renderObject.GetRenderElementID();
        if (!m_allBatches.TryGetValue(reid, out var batch))
        {
            Log.Warning($"m_allBatches don`t exist {reid}");
            return false;
        }
        batch.AddRender(renderObject);
        return true;
    }

    public override void Free()
    {
        base.Free();
        m_allBatches.Clear();
    }

    /// <summary>Returns the elements without visible parts. After their removal, their hidden parts can't be shown any more.</summary>
    protected override List<RenderElement> FindUnusedElements() => [.. Elements.Where(element => m_allBatches[element.reid].totalCount < 1)];

    protected override void FreeBatches(RenderElement element)
    {
        if (m_allBatches.Remove(element.reid, out var batch))
        {
            batch.Free();
        }
    }
}
