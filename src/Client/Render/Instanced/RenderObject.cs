namespace Vantor.Game.RenderInstantiate;

/// <summary>A part of one copy of a model: a single mesh. While the part is active, it belongs to a batch.</summary>
public abstract partial class RenderObject
{
    private Action<RenderObject>? m_onCreate;
    private Action<RenderObject>? m_onDestroy;

    /// <summary>Index of the part in its batch; -1 if it is in none.</summary>
    public int index { get; protected set; } = -1;

    public bool active { get; protected set; }

    /// <summary>The copy to which this part belongs.</summary>
    public RenderRoot root { get; private set; } = null!;

    /// <summary>The transform of the part's node in this copy.</summary>
    public TransformComponent trans { get; private set; } = null!;

    /// <summary>The description of this part, which all copies of the model share.</summary>
    public RenderObjectRaw raw { get; private set; } = null!;

    /// <summary>Returns the id of the part's render element, which is its mesh with its material.</summary>
    public abstract REID GetRenderElementID();

    /// <summary>
    /// Sets a shader value for this copy only. Does nothing for properties that all copies share. With GPU instancing, the part must be active, and
    /// loses the value when it is hidden.
    /// </summary>
    public abstract void SetMaterialProperty<T>(string name, T value) where T : struct;

    /// <summary>Passes the current transform of the part to its batch.</summary>
    public abstract void ApplyToBatch();

    /// <param name="part">The description of this part, which all copies of the model share.</param>
    public virtual void Init(RenderObjectRaw part) => raw = part;

    public virtual void SetTransform(TransformComponent transform)
    {
        trans = transform;
        transform.SetRenderObject(this);
    }

    /// <summary>Removes the part from its batch, so that it is no longer drawn.</summary>
    public virtual void DestroySelf() => SetActive(false);

    /// <summary>
    /// Shows or hides the part. A part also hides itself when a parent is deactivated. It doesn't appear again with the parent: call this method to
    /// show it.
    /// </summary>
    public virtual void SetActive(bool isActive)
    {
        if (isActive == active)
        {
            return;
        }
        active = isActive;
        trans.SetSelfActive(isActive);
        if (!isActive)
        {
            trans.onApplyToMatrix -= ApplyToBatch;
            trans.onActiveChanged -= OnTransformComponentActiveChanged;
            LeaveBatch();
            return;
        }
        if (!EnterBatch())
        {
            active = false;
            return;
        }
        trans.onApplyToMatrix += ApplyToBatch;
        trans.onActiveChanged += OnTransformComponentActiveChanged;
        ApplyToBatch();
    }

    /// <summary>Hides the part if its node or a parent has been deactivated. Only called while the part is active.</summary>
    public void OnTransformComponentActiveChanged() => SetActive(trans.active);

    public void SetRoot(RenderRoot copy) => root = copy;

    /// <summary>Adds actions that are called when the part is created and destroyed.</summary>
    public void RegisterAction(Action<RenderObject> onCreate, Action<RenderObject> onDestroy)
    {
        m_onCreate += onCreate;
        m_onDestroy += onDestroy;
    }

    public void UnRegisterAction()
    {
        m_onCreate = null;
        m_onDestroy = null;
    }

    public void NotifyCreate() => m_onCreate?.Invoke(this);

    public void NotifyDestroy() => m_onDestroy?.Invoke(this);

    /// <summary>Adds the part to a batch; returns false if no batch can take it.</summary>
    protected abstract bool EnterBatch();

    protected abstract void LeaveBatch();
}
