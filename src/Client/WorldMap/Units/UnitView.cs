namespace Vantor.Game.WorldMap;

/// <summary>Draws a unit: its models, labels and effects.</summary>
public class UnitView : Component
{
    public ulong id { get; private set; }

    public EUnitType unitType { get; private set; }

    public LayerView layerView { get; private set; } = null!;

    public bool visiable { get; private set; } = true;

    /// <summary>It stays although its unit is gone, until what it plays has ended.</summary>
    public bool isFrozen { get; private set; }

    /// <summary>Once, when the view ends.</summary>
    public event Action? onFreeCallback;

    public static T CreateView<T>(LayerView layerView, Transform parent, UnitData data) where T : UnitView, new()
    {
        var view = new SceneObject($"{data.uType}:{data.id}", new Transform(), parent).AddComponent<T>();
        view.layerView = layerView;
        view.Init(data);
        return view;
    }

    public virtual void Init(UnitData data)
    {
        (id, unitType) = (data.id, data.uType);
        Transform.Position = data.worldPos;
        SetupRenderObj(data);
    }

    public virtual void Free()
    {
        OnReset();
        Destroy(Owner);
        onFreeCallback?.Invoke();
        onFreeCallback = null;
    }

    public virtual void OnReset()
    {
    }

    /// <summary>Loads the models.</summary>
    public virtual void SetupRenderObj(UnitData data)
    {
    }

    public virtual void CleanRenderObj()
    {
    }

    public virtual void Refresh(UnitData data) => Transform.Position = data.worldPos;

    public virtual void SetFreezeState(bool isOn) => isFrozen = isOn;

    public void SetVisiable(bool isOn)
    {
        if (visiable != isOn)
        {
            visiable = isOn;
            OnSetVisiable();
        }
    }

    protected virtual void OnSetVisiable()
    {
    }

    /// <summary>For this object and all below it.</summary>
    public void SetGoLayer(int layer) => Owner.SetLayerRecursively(layer);

    public SceneObject? GetViewGo(EViewGo kind) => null;

    /// <summary>An outline around the unit.</summary>
    public void SetHighlightState(bool isOn)
    {
    }

    /// <summary>The middle of its island.</summary>
    public Vector3 GetCenterPoint() => Transform.Position;

    /// <summary>Above its island.</summary>
    public Vector3 GetTopPoint() => Transform.Position;

    /// <summary>A label; null when there is none of this kind.</summary>
    public HUD_Base? CreateHUD(HUDType kind, UnitData data, HUD_UIType uiType, object? param = null) => null;

    public void DestroyHUD(HUDType kind)
    {
    }

    public HUD_Base? GetHUD(HUDType kind) => null;

    /// <summary>Plays what is drawn for a behaviour: shots, a death. Null when there is nothing.</summary>
    /// <param name="parameters">By the names that its graph reads.</param>
    public BehavioursChain? StartBehavioursChain(int bevId, Dictionary<string, object>? parameters = null, Action? onStart = null, Action? onFinish = null) => null;

    public BehavioursChain? GetChain(int bevId) => null;

    public void StopBehaviourChain(int bevId)
    {
    }
}
