namespace Vantor.Game.WorldMap;

/// <summary>What is seen of a layer.</summary>
public abstract class LayerView : Component
{
    public event Action<UnitView>? onCreateUnit;

    public event Action<UnitView>? onRemoveUnit;

    public LayerLogic logic { get; private set; } = null!;

    public virtual void Init(LayerLogic layerLogic) => logic = layerLogic;

    public virtual void Free() => Destroy(Owner);

    public virtual void OnEnter() => Owner.SetActive(true);

    public virtual void OnExit() => Owner.SetActive(false);

    /// <summary>The one that is there already, or a new one. Null for a kind that this layer doesn't show.</summary>
    public virtual UnitView? CreateUnitView(UnitData data) => null;

    public virtual UnitView? GetUnitView(EUnitType type, ulong id) => null;

    /// <returns>False when there is none, or it must stay for a while.</returns>
    public virtual bool RemoveUnitView(EUnitType type, ulong id) => false;

    protected void TellCreateUnit(UnitView view) => onCreateUnit?.Invoke(view);

    protected void TellRemoveUnit(UnitView view) => onRemoveUnit?.Invoke(view);
}
