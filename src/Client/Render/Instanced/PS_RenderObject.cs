namespace Vantor.Game.RenderInstantiate;

/// <summary>A part of one copy of a model, drawn as a particle. All parts with the same mesh, material and shader values belong to one element.</summary>
public sealed partial class PS_RenderObject : RenderObject
{
    /// <summary>The part's own shader values. At first, they are the default ones of its element.</summary>
    private readonly List<MaterialProperty> m_matrialProprties = [];

    /// <summary>The particle system that draws the part; null while the part is inactive.</summary>
    private ParticleSysRenderBatch? batch;

    /// <summary>Id of the element to which the part belongs. It changes with the part's shader values.</summary>
    private REID reid;

    /// <summary>Draws all parts, and stores their elements.</summary>
    private Processor Processor => root.raw.processor; // root.raw: the template of the whole model

    public override REID GetRenderElementID() => reid;

    public override void Init(RenderObjectRaw part)
    {
        base.Init(part);
        reid = part.reid;
    }

    /// <summary>Sets the transform of the part, and copies the default shader values of its element.</summary>
    public override void SetTransform(TransformComponent transform)
    {
        base.SetTransform(transform);
        if (Processor.GetElement(raw.reid) is { } defaultElement) // raw: this part in the model's template
        {
            m_matrialProprties.AddRange(defaultElement.matProperties.Select(static property => property.Clone()));
            SetREID();
        }
    }

    public override void SetMaterialProperty<T>(string name, T value)
    {
        if (m_matrialProprties.Find(property => property.name == name) is not MaterialProperty<T> existing || EqualityComparer<T>.Default.Equals(existing.value, value))
        {
            return;
        }
        existing.value = value;
        // The part leaves its element, and joins the element with the new values.
        var wasActive = active;
        SetActive(false);
        Processor.GetElement(reid)?.Remove_RefCount();
        SetREID();
        Processor.GetElement(reid)?.Add_RefCount();
        SetActive(wasActive);
    }

    public override void ApplyToBatch() => batch?.UpdateRender(this);

    /// <summary>
    /// Assigns the part to the element for the part's present shader values. Creates this element if necessary. Does nothing if the element with the
    /// default values is gone.
    /// </summary>
    public void SetREID()
    {
        var defaultElement = Processor.GetElement(raw.reid);
        if (defaultElement == null || defaultElement.mesh == null || defaultElement.material == null)
        {
            return;
        }
        reid = new REID(RenderElement.GenerateRenderElementStr(defaultElement.mesh, defaultElement.material, m_matrialProprties));
        if (Processor.GetElement(reid) == null)
        {
            Processor.AddElementToAll(reid, new RenderElement(defaultElement.mesh, defaultElement.material, EInstantiateType.ParticleSystem, m_matrialProprties));
        }
    }

    /// <summary>Sets the part's index in its batch; -1 if it is in none.</summary>
    public void SetIndex(int newIndex) => index = newIndex;

    public void SetBatch(ParticleSysRenderBatch? newBatch) => batch = newBatch;

    protected override bool EnterBatch() => Processor is ProcessorForParticleSys particles && particles.AddRenderToBatch(this);

    protected override void LeaveBatch()
    {
        batch?.RemoveRender(this);
        batch = null;
    }
}
