namespace Vantor.Game.WorldMap;

/// <summary>What is seen of a layer: the views of its units.</summary>
public abstract class LayerView : Component
{
    private readonly Dictionary<(EUnitType Type, ulong Id), UnitView> _units = [];

    public event Action<UnitView>? onCreateUnit;

    public event Action<UnitView>? onRemoveUnit;

    public LayerLogic logic { get; private set; } = null!;

    public virtual void Init(LayerLogic layerLogic) => logic = layerLogic;

    public virtual void Free()
    {
        _units.Clear();
        Destroy(Owner);
    }

    public virtual void OnEnter() => Owner.SetActive(true);

    public virtual void OnExit() => Owner.SetActive(false);

    /// <summary>The one that is there already, or a new one. Null for a kind that this layer doesn't show.</summary>
    public UnitView? CreateUnitView(UnitData data)
    {
        if (GetUnitView(data.uType, data.id) is var known && known != null)
        {
            return known;
        }
        var view = MakeView(data, ParentOf(data.uType));
        if (view != null)
        {
            _units[(data.uType, data.id)] = view;
            onCreateUnit?.Invoke(view);
        }
        return view;
    }

    public UnitView? GetUnitView(EUnitType type, ulong id) => _units.GetValueOrDefault((type, id));

    /// <returns>False when there is none, or it must stay for a while.</returns>
    public bool RemoveUnitView(EUnitType type, ulong id)
    {
        if (GetUnitView(type, id) is var view && (view == null || view.isFrozen))
        {
            return false;
        }
        _units.Remove((type, id));
        onRemoveUnit?.Invoke(view);
        view.Free();
        return true;
    }

    /// <summary>A view of the class for this kind.</summary>
    protected virtual UnitView? MakeView(UnitData data, Transform parent) => null;

    /// <summary>Below which object the views of a kind stand.</summary>
    protected virtual Transform ParentOf(EUnitType type) => Transform;
}
