namespace Vantor.Game.RenderInstantiate;

/// <summary>
/// The base class of the two ways to draw many copies of models: by GPU instancing, or as particles. Keeps a template for each model, and its elements:
/// meshes with their materials. Unused ones stay for up to two seconds, so that new copies can reuse them.
/// </summary>
public abstract partial class Processor
{
    /// <summary>Seconds between two searches for unused elements.</summary>
    private const double m_cleanupInterval = 2;

    /// <summary>The elements by their ids.</summary>
    private readonly Dictionary<REID, RenderElement> m_allElements = [];

    /// <summary>The templates from which copies are created, by the id of their source object.</summary>
    private readonly Dictionary<int, RenderRootRaw> m_processedCache = [];

    private double m_nextCleanupTime;

    /// <summary>Creates the parts of each copy, called render objects.</summary>
    public RenderObjectFactory objectFactory { get; } = new();

    public RenderRootFactory rootFactory { get; } = new();

    public int TemplateCount => m_processedCache.Count;

    protected abstract EInstantiateType Kind { get; }

    protected IEnumerable<RenderElement> Elements => m_allElements.Values;

    public virtual void Init() => m_nextCleanupTime = Time.RealNow + m_cleanupInterval;

    public virtual void Free()
    {
        m_allElements.Clear();
        m_processedCache.Clear();
    }

    /// <summary>Creates a copy of a model.</summary>
    public virtual RenderRoot Create(SceneObject source)
    {
        if (!m_processedCache.TryGetValue(source.Id, out var template))
        {
            m_processedCache[source.Id] = template = new RenderRootRaw(this, source);
        }
        return rootFactory.CreateItem(Kind, template);
    }

    /// <summary>Returns a new element with the renderer's mesh and material; null if either is missing.</summary>
    public virtual RenderElement? GenerateElement(MeshRenderer? renderer) =>
        renderer == null || renderer.Mesh == null || renderer.SharedMaterial == null ? null : new RenderElement(renderer.Mesh, renderer.SharedMaterial, Kind);

    /// <summary>Adds an element, unless there is already one with this id.</summary>
    public virtual void AddElementToAll(REID reid, RenderElement element) => m_allElements.TryAdd(reid, element);

    public virtual RenderElement? GetElement(REID reid) => m_allElements.GetValueOrDefault(reid);

    /// <summary>Updates the processor. To be called every frame.</summary>
    public virtual void Refresh() => TryCleanup();

    /// <summary>Removes unused elements and their templates, if two seconds have passed since the last time.</summary>
    public void TryCleanup()
    {
        if (Time.RealNow < m_nextCleanupTime)
        {
            return;
        }
        m_nextCleanupTime = Time.RealNow + m_cleanupInterval;
        FreeEmptyBatches();
        foreach (var element in FindUnusedElements())
        {
            foreach (var (source, template) in m_processedCache.Where(pair => pair.Value.rawRenders.Exists(render => render.reid == element.reid)).ToArray())
            {
                template.Free();
                m_processedCache.Remove(source);
            }
            FreeBatches(element);
            m_allElements.Remove(element.reid);
            element.Free();
        }
    }

    protected virtual void FreeEmptyBatches()
    {
    }

    protected abstract List<RenderElement> FindUnusedElements();

    /// <summary>Frees all batches of an element.</summary>
    protected abstract void FreeBatches(RenderElement element);
}
