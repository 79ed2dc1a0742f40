namespace Vantor.Game.WorldMap;

/// <summary>Draws a unit: its models, labels and effects.</summary>
public abstract partial class UnitView : Component
{
    public ulong id { get; private set; }

    public EUnitType unitType { get; private set; }

    public LayerView layerView { get; private set; } = null!;

    /// <summary>Only then it has models.</summary>
    public bool visiable { get; private set; }

    /// <summary>It stays although its unit is gone, until what it plays has ended.</summary>
    public bool isFrozen { get; private set; }

    /// <summary>Once, when the view ends.</summary>
    public event Action? onFreeCallback;

    /// <summary>Null when the unit is gone already.</summary>
    protected UnitData? Record => layerView.logic.data.GetUnitData(unitType, id);

    /// <summary>What fingers and cameras tell apart.</summary>
    protected abstract int Layer { get; }

    public static T CreateView<T>(LayerView layerView, Transform parent, UnitData data) where T : UnitView, new()
    {
        var view = new SceneObject($"{data.uType}:{data.id}", new Transform(), parent).AddComponent<T>();
        view.layerView = layerView;
        view.Init(data);
        return view;
    }

    public virtual void Init(UnitData data)
    {
        id = data.id;
        unitType = data.uType;
        SetGoLayer(Layer);
        Transform.Position = data.worldPos;
    }

    public virtual void Free()
    {
        visiable = false; // it is there until this frame ends, and mustn't begin anything
        OnReset();
        TestHighlightUnitManager.GetInstance().Choose(this, false);
        Destroy(Owner);
        onFreeCallback?.Invoke();
        onFreeCallback = null;
    }

    public virtual void OnReset()
    {
        StopAllBehaviourChains();
        CleanRenderObj();
    }

    /// <summary>Loads the models.</summary>
    public virtual void SetupRenderObj(UnitData data)
    {
    }

    public virtual void Refresh(UnitData data) => Transform.Position = data.worldPos;

    public virtual void SetFreezeState(bool isOn) => isFrozen = isOn;

    public void SetVisiable(bool isOn)
    {
        if (visiable == isOn)
        {
            return;
        }
        visiable = isOn;
        OnSetVisiable();
    }

    private void OnSetVisiable()
    {
        if (!visiable)
        {
            CleanRenderObj();
        }
        else if (Record is { } record)
        {
            SetupRenderObj(record);
        }
    }
}
