namespace Vantor.Game.RenderInstantiate;

/// <summary>
/// One of many copies of a model: its visible parts, and the transforms of all its nodes. Has no scene object until
/// <see cref="CreateDummy"/> is called.
/// </summary>
public abstract partial class RenderRoot
{
    /// <summary>The visible parts.</summary>
    public List<RenderObject> renders { get; } = [];

    /// <summary>The transform of the whole copy. Its children are the transforms of the nodes.</summary>
    public TransformComponent trans { get; private set; } = null!;

    /// <summary>The template of the model, which all its copies share.</summary>
    public RenderRootRaw raw { get; private set; } = null!;

    /// <summary>The scene object with which this copy moves, from <see cref="CreateDummy"/>; null if there is none.</summary>
    public SceneObject? dummyObj { get; private set; }

    /// <summary>The component of <see cref="dummyObj"/> that moves this copy; null if there is no such object.</summary>
    public RenderRootDummy? dummy { get; private set; }

    /// <summary>Creates and destroys the parts.</summary>
    public RenderObjectFactory objectFactory => raw.processor.objectFactory;

    /// <summary>How the parts are drawn: as particles, or by the graphics card in one call for all copies.</summary>
    public abstract EInstantiateType instantiateType { get; }

    public virtual void Init(RenderRootRaw template)
    {
        raw = template;
        trans = template.CloneTransformComponent();
        foreach (var rawRender in template.rawRenders)
        {
            var render = objectFactory.CreateItem(instantiateType, rawRender);
            renders.Add(render);
            render.SetRoot(this);
            SetTransformToRender(render);
            render.NotifyCreate();
        }
    }

    public virtual void DestroySelf()
    {
        foreach (var render in renders)
        {
            render.NotifyDestroy();
            objectFactory.DestroyItem(render);
        }
        renders.Clear();
    }

    /// <summary>Creates a scene object that moves this copy, unless there is one already.</summary>
    public RenderRootDummy CreateDummy()
    {
        if (dummy != null)
        {
            return dummy;
        }
        dummyObj = raw.Clone();
        dummyObj.SetActive(raw.initActive);
        dummy = dummyObj.AddComponent<RenderRootDummy>();
        dummy.Init(this);
        return dummy;
    }

    private void SetTransformToRender(RenderObject render)
    {
        var transform = trans.GetChild(raw.PathOf(renders.IndexOf(render)))
            ?? throw new InvalidOperationException($"raw.transform:{raw.Name} can not find child by path");
        render.SetTransform(transform);
        render.SetActive(transform.active);
    }
}
