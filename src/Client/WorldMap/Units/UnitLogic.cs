namespace Vantor.Game.WorldMap;

/// <summary>What a unit does: its state and its place on the map. It draws nothing, and works without a view.</summary>
public abstract class UnitLogic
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
            EUnitType.Guild => new GuildLogic(),
            EUnitType.NormalMonster => new MonsterLogic(),
            EUnitType.LordMonster => new LordMonsterLogic(),
            EUnitType.LordGuardMonster => new LordGuardMonsterLogic(),
            EUnitType.PrivateMonster => new PrivateMonsterLogic(),
            EUnitType.SiegeMonster => new SiegeMonsterLogic(),
            EUnitType.TreasureMonster => new TreasureMonsterLogic(),
            EUnitType.NormalNpc => new NpcLogic(),
            EUnitType.SiegeNpc => new SiegeNpcLogic(),
            EUnitType.TreasureNpc => new TreasureNpcLogic(),
            _ => null,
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

    /// <summary>Takes over what is now known of the unit. The first record becomes its own.</summary>
    public virtual void SetupData(UnitData record)
    {
        if (data == null)
        {
            data = record;
        }
        else
        {
            SetPosition(record.worldPos);
            data.CloneFrom(record);
            NotifyDataChanged();
        }
        if (layerLogic.data.GetChunkDataUnClamped(layerLogic.data.GetChunkPosByWorldPos(data.worldPos)) == null)
        {
            WorldMapSystem.LogError("单位 Id:{0} Type:{1} 的位置:{2} 不合法", data.id, data.uType, data.cellPos); // it counts as at the edge of the map
        }
        layerLogic.AskForRefresh(data.worldPos);
    }

    /// <summary>A view that ends is forgotten.</summary>
    public virtual void SetupView(UnitView? newView)
    {
        view = newView;
        if (newView != null)
        {
            newView.onFreeCallback += () => SetupView(null);
        }
    }

    public virtual void RefreshView()
    {
        if (view != null)
        {
            view.Refresh(data);
        }
    }

    public virtual void SetPosition(Vector3 point)
    {
        var last = data.worldPos;
        data.worldPos = point;
        data.cellPos = layerLogic.mapLogic.data.diamondLayoutGridData.GetCellPosByClientWorldPos(point);
        if (point != last)
        {
            layerLogic.OnSetUnitPos(data.uType, data.id, last);
        }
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

    /// <summary>The view is not the logic's to destroy.</summary>
    public virtual void Free() => view = null;
}
