namespace Vantor.Game.WorldMap;

/// <summary>The layer with players' islands, monsters and NPCs. Some units are residents, which stay loaded wherever the camera is.</summary>
public sealed partial class HomeLayerLogic : LayerLogic
{
    private HomeLayerView _view = null!;

    public override HomeLayerView view => _view;

    public override HomeLayerData data => mapLogic.data.homeLayerData;

    /// <summary>Which unit is in which cell, and where the player's island can stop beside a unit.</summary>
    public UnitLayoutInfo unitLayoutInfo { get; private set; } = null!;

    public override void Init(WorldMapLogic map)
    {
        base.Init(map);
        _view = map.view.AddLayer<HomeLayerView>("Home Layer", height: 0);
        _view.Init(this);
        unitLayoutInfo = new UnitLayoutInfo(this);
        foreach (var kind in HomeLayerData.Kinds)
        {
            AllowUnits(kind);
        }
        foreach (var npc in data.GetUnitDatas(EUnitType.NormalNpc))
        {
            AddUnitLogic(npc);
            AddToResidentRoleCache(EUnitType.NormalNpc, npc.id);
        }
    }

    public override UnitLogic? AddUnitLogic(UnitData record)
    {
        var unit = base.AddUnitLogic(record);
        if (unit == null)
        {
            return null;
        }
        if (record.uType == EUnitType.Home)
        {
            if (record.uType.IsOwnIsland(record.id))
            {
                AddToResidentRoleCache(EUnitType.Home, record.id);
            }
            TeamController.singleton.TryToAddUnitToTeam(record.id);
        }
        unitLayoutInfo.AddUnit(unit.data);
        return unit;
    }

    public override bool RemoveUnitLogic(EUnitType type, ulong id)
    {
        var record = data.GetUnitData(type, id);
        if (!base.RemoveUnitLogic(type, id))
        {
            return false;
        }
        if (record != null)
        {
            unitLayoutInfo.RemoveUnit(record);
        }
        return true;
    }

    public override void OnSetUnitPos(EUnitType type, ulong id, Vector3 lastPoint)
    {
        base.OnSetUnitPos(type, id, lastPoint);
        if (GetUnitBlock(type)?.GetUnit(id) is { } unit)
        {
            unitLayoutInfo.RefreshLayoutInfo(unit.data);
        }
    }

    /// <summary>Makes a resident a normal unit again, which can be unloaded and removed. The player's own island stays a resident.</summary>
    public override void RemoveFromResidentRoleCache(EUnitType type, ulong id)
    {
        if (!type.IsOwnIsland(id))
        {
            base.RemoveFromResidentRoleCache(type, id);
        }
    }

    /// <summary>Returns the first unit with this NPC id; null if there is none.</summary>
    public UnitData? GetUnitDataByNpcId(int npcId)
    {
        foreach (var kind in HomeLayerData.Kinds)
        {
            foreach (var unit in data.GetUnitDatas(kind))
            {
                if (unit is MonsterData monster && monster.npcId == npcId || unit is NormalNpcData npc && npc.npcId == npcId)
                {
                    return unit;
                }
            }
        }
        return null;
    }
}
