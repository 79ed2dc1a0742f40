namespace Vantor.Game.WorldMap;

/// <summary>What a unit does: its state and its place on the map. It draws nothing, and works without a view.</summary>
public class UnitLogic
{
    public UnitData data { get; private set; } = null!;

    /// <summary>None while nobody sees the unit.</summary>
    public UnitView? view { get; private set; }

    public LayerLogic layerLogic { get; private set; } = null!;

    /// <summary>Null for what is no kind of unit.</summary>
    public static UnitLogic? CreateLogic(UnitData data, LayerLogic layerLogic)
    {
        UnitLogic? logic = data.uType switch
        {
            EUnitType.Home => new HomeLogic(),
            EUnitType.None => null,
            _ => new UnitLogic(),
        };
        if (logic != null)
        {
            logic.layerLogic = layerLogic;
            logic.Init();
            logic.SetupData(data);
        }
        return logic;
    }

    public virtual void Init()
    {
    }

    /// <summary>Takes over what is now known of the unit.</summary>
    public virtual void SetupData(UnitData record)
    {
        if (data == null)
        {
            data = record;
            return;
        }
        SetPosition(record.worldPos);
        data.CloneFrom(record);
        NotifyDataChanged();
    }

    public virtual void SetupView(UnitView? newView) => view = newView;

    public virtual void RefreshView()
    {
        if (view != null)
        {
            view.Refresh(data);
        }
    }

    public virtual void SetPosition(Vector3 point)
    {
        data.worldPos = point;
        data.cellPos = layerLogic.mapLogic.data.diamondLayoutGridData.GetCellPosByClientWorldPos(point);
        NotifyDataChanged();
    }

    /// <summary>The record has changed: state and view follow.</summary>
    public virtual void NotifyDataChanged()
    {
        SetState(data.state);
        RefreshView();
    }

    /// <returns>False when that changes nothing.</returns>
    public virtual bool SetState(EUnitState state)
    {
        data.state = state;
        return true;
    }

    /// <param name="deltaTime">Seconds.</param>
    public virtual void OnUpdate(float deltaTime)
    {
    }

    public virtual void OnFixedUpdate(float deltaTime)
    {
    }

    /// <summary>The view is not the logic's to destroy.</summary>
    public virtual void Free() => view = null;
}
