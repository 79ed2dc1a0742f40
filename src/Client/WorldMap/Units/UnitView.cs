namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a unit: its models, labels and effects. Most units have this object only while the camera is near.</summary>
public abstract partial class UnitView : Component
{
    public ulong id { get; private set; }

    public EUnitType unitType { get; private set; }

    /// <summary>The unit's layer of the map. Not related to <see cref="Layer"/>.</summary>
    public LayerView layerView { get; private set; } = null!;

    /// <summary>Whether the camera is near the unit. Only then does the unit have models.</summary>
    public bool visiable { get; private set; }

    /// <summary>Whether the models stay although the unit has been removed, until an animation such as its death is over.</summary>
    public bool isFrozen { get; private set; }

    /// <summary>Raised once, when this object is freed.</summary>
    public event Action? onFreeCallback;

    /// <summary>The unit's record; null if the unit has been removed.</summary>
    protected UnitData? Record => layerView.logic.data.GetUnitData(unitType, id);

    /// <summary>Layer of the unit's objects, by which taps and cameras distinguish types of units.</summary>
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
        visiable = false; // the object still exists until the end of this frame, and mustn't load models again
        OnReset();
        TestHighlightUnitManager.GetInstance().SetOutlined(this, isOutlined: false);
        Destroy(Owner);
        onFreeCallback?.Invoke();
        onFreeCallback = null;
    }

    /// <summary>Stops the behaviours, and removes the models and labels.</summary>
    public virtual void OnReset()
    {
        StopAllBehaviourChains();
        CleanRenderObj();
    }

    /// <summary>Loads the models.</summary>
    public virtual void SetupRenderObj(UnitData data)
    {
    }

    /// <summary>Updates the object after a change of the unit's record.</summary>
    public virtual void Refresh(UnitData data) => Transform.Position = data.worldPos;

    /// <summary>Sets whether the models stay when the unit is removed.</summary>
    public virtual void SetFreezeState(bool isOn) => isFrozen = isOn;

    /// <summary>Loads the models when the camera comes near, and removes them when it leaves.</summary>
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
