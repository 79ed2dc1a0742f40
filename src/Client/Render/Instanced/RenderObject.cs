namespace Vantor.Game.RenderInstantiate;

/// <summary>One part of one copy. While it is switched on it has a place in a batch.</summary>
public abstract class RenderObject
{
    private Action<RenderObject>? m_onCreate;
    private Action<RenderObject>? m_onDestroy;

    /// <summary>The place in the batch; -1 for none.</summary>
    public int index { get; protected set; } = -1;

    public bool active { get; protected set; }

    public RenderRoot root { get; private set; } = null!;

    public TransformComponent trans { get; private set; } = null!;

    public RenderObjectRaw raw { get; private set; } = null!;

    public abstract REID GetRenderElementID();

    /// <summary>Changes a shader value of this copy alone. Names that copies don't differ in are ignored.</summary>
    public abstract void SetMaterialProperty<T>(string name, T value) where T : struct;

    public abstract bool GetMaterialProperty<T>(string name, out T value) where T : struct;

    /// <summary>Tells the batch where this part is now.</summary>
    public abstract void ApplyToBatch();

    public virtual void Init(RenderObjectRaw part) => raw = part;

    public virtual void SetTransform(TransformComponent place)
    {
        trans = place;
        place.SetRenderObject(this);
    }

    public virtual void DestroySelf() => SetActive(false);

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

    /// <summary>Something above was switched off.</summary>
    public void OnTransformComponentActiveChanged() => SetActive(trans.active);

    public void SetRoot(RenderRoot copy) => root = copy;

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

    /// <summary>False when there is no place to be had.</summary>
    protected abstract bool EnterBatch();

    protected abstract void LeaveBatch();
}
