namespace Vantor.Game.WorldMap;

/// <summary>The logic of a unit: its state and its position on the map. Also works while the unit's models aren't loaded.</summary>
public abstract class UnitLogic
{
    public UnitData data { get; private set; } = null!;

    /// <summary>The object that shows the unit's models and labels. Can be null while the camera is far away.</summary>
    public UnitView? view { get; private set; }

    /// <summary>The unit's layer of the map. Territories of guilds have their own layer.</summary>
    public LayerLogic layerLogic { get; private set; } = null!;

    /// <summary>Creates the logic for a record; null if the record has no valid unit type.</summary>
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

    /// <summary>Prepares the unit. Called once, before it gets its record.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Sets the unit's record. If the unit already has one, copies the new values into it.</summary>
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
            WorldMapSystem.LogError("单位 Id:{0} Type:{1} 的位置:{2} 不合法", data.id, data.uType, data.cellPos); // "The unit's position is invalid." The unit then belongs to the nearest chunk
        }
        layerLogic.RequestChunkRefresh(data.worldPos);
    }

    /// <summary>Sets <see cref="view"/>, which is reset to null when the <see cref="UnitView"/> is freed.</summary>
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

    /// <summary>Moves the unit to a point of the scene.</summary>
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

    /// <summary>Updates the unit's state and models after a change of its record.</summary>
    public virtual void NotifyDataChanged()
    {
        SetState(data.state);
        RefreshView();
    }

    /// <summary>Changes the state. Derived classes return false if the unit is already in this state.</summary>
    public virtual bool SetState(EUnitState state)
    {
        data.state = state;
        return true;
    }

    /// <param name="deltaTime">Seconds since the last update.</param>
    public virtual void OnUpdate(float deltaTime)
    {
    }

    /// <summary>Releases the <see cref="UnitView"/> without destroying it, since the <see cref="LayerView"/> does that.</summary>
    public virtual void Free() => view = null;
}
