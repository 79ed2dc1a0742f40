namespace Vantor.Game.WorldMap;

/// <summary>The visible part of a layer of the map. It holds the <see cref="UnitView"/> of each unit that is loaded.</summary>
public abstract class LayerView : Component
{
    private readonly Dictionary<(EUnitType Type, ulong Id), UnitView> _units = [];

    /// <summary>Raised when a <see cref="UnitView"/> has been created. Its models are loaded later.</summary>
    public event Action<UnitView>? onCreateUnit;

    /// <summary>Raised before a <see cref="UnitView"/> is destroyed.</summary>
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

    /// <summary>Returns the <see cref="UnitView"/> of a unit, and creates it if necessary. Returns null if this layer doesn't show units of this kind.</summary>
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

    /// <summary>Adds what is left of removed units, such as a beaten monster that is still sinking, to a list.</summary>
    internal void GetFrozenViews(List<UnitView> into)
    {
        foreach (var view in _units.Values)
        {
            if (view != null && view.isFrozen)
            {
                into.Add(view);
            }
        }
    }

    /// <summary>Removes the <see cref="UnitView"/> of a unit. Returns false if there is none, or if it is frozen until an animation is over.</summary>
    public virtual bool RemoveUnitView(EUnitType type, ulong id)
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

    /// <summary>Creates the <see cref="UnitView"/> for a unit's kind; null if this layer doesn't show units of this kind.</summary>
    protected virtual UnitView? MakeView(UnitData data, Transform parent) => null;

    /// <summary>Returns the parent object for units of one kind.</summary>
    protected virtual Transform ParentOf(EUnitType type) => Transform;
}
