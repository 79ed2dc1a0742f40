using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.World;

/// <summary>The mini-map of the sea, and the list of servers.</summary>
public sealed class MiniMapPanel_Main : MiniMapBase
{
    /// <summary>Id of the sea in the table of mini-maps.</summary>
    private const int _mapId = 0;

    private HomeLayerLogic _layer = null!;
    private MiniMapServerList _servers = null!;

    public override void OnCreate()
    {
        base.OnCreate();
        _layer = Map.logic.homeLayerLogic;
        _servers = Controls.Get("GO_ChangeServer").AddComponent<MiniMapServerList>();
        _servers.Opened = () => curSelectNpcNode = null; // closes the flag's tip, which would cover the list
        CreateNpcFlag();
        CreateSiegeNpcFlag();
        CreateUnitFlags(EUnitType.TreasureNpc, MiniMapNodeType.Treasure); // despite its name, this type of unit is an island with a treasure
        CreateUnitFlags(EUnitType.TreasureMonster, MiniMapNodeType.TreasureMonster);
        CreateLordMonsterFlags();
        CreateUnitFlags(EUnitType.PrivateMonster, MiniMapNodeType.PrivateMonster); // monsters that only this player sees, for a quest or the tutorial
        ShowChart(isSiege: MainMapSys.GetInstance().siegeState == SiegeState.Opened);

        this.Hear(SysMessageTypes.SMT_MonsterSiege_Opened, () =>
        {
            ShowChart(isSiege: true);
            CreateSiegeNpcFlag();
        });
        this.Hear(SysMessageTypes.SMT_MonsterSiege_Ended, () =>
        {
            ShowChart(isSiege: false);
            DestroyFlag(MiniMapNodeType.SiegeNpc, id: 0);
        });
        this.Hear<MainMapSys.SimpleMonsterData>(SysMessageTypes.SMT_WorldMap_LordMonsterAppear, CreateLordMonsterFlag);
        this.Hear<ulong>(SysMessageTypes.SMT_WorldMap_LordMonsterDeath, lord =>
        {
            if (lord != 0) // 0 would remove the flags of all lords
            {
                DestroyFlag(MiniMapNodeType.LordMonster, lord);
            }
        });
        this.HearResult(SysMessageTypes.SMT_CrossDay, OnNewDay);
        _layer.onUnitLogicAdd += OnUnitAdded;
        _layer.onUnitLogicRemove += OnUnitRemoved;
    }

    public override void OnClosed()
    {
        base.OnClosed();
        _layer.onUnitLogicAdd -= OnUnitAdded;
        _layer.onUnitLogicRemove -= OnUnitRemoved;
    }

    /// <summary>
    /// Shows the flags of NPCs who are always on the map. The skin contains these flags, except that of the NPC who gives quests for treasures.
    /// </summary>
    private void CreateNpcFlag()
    {
        foreach (var unit in _layer.data.GetUnitDatas(EUnitType.NormalNpc))
        {
            if (FindNpc(unit) is not { Function: not 0 } npc || !SchemeMgr.singleton.GetMiniMapInfoMgr().ContainsNpc(_mapId, npc.Id))
            {
                continue;
            }
            if ((FunctionOpenType)npc.Function == Feature.TreasureMaps)
            {
                CreateFlag(MiniMapNodeType.TreasureNpc, npc, unit.worldPos, unit, id: 0);
            }
            else if (Chart.Find(npc.Function.ToString()) is var flag && flag != null) // the skin names flags after the number of the NPC's feature
            {
                flag.Owner.SetActive(true);
                AddNode(flag.Owner, MiniMapNodeType.Normal, npc, unit.worldPos, unit, id: 0);
            }
            else
            {
                Log.Warning($"npcId = {npc.Id}, function = {npc.Function}");
            }
        }
    }

    /// <summary>Creates the flags of NPCs whom monsters besiege, if there is a siege.</summary>
    private void CreateSiegeNpcFlag()
    {
        DestroyFlag(MiniMapNodeType.SiegeNpc, id: 0);
        if (MainMapSys.GetInstance().siegeState != SiegeState.Opened)
        {
            return;
        }
        foreach (var (id, node) in SchemeMgr.singleton.GetMiniMapInfoMgr().GetNpcNodes(_mapId) ?? [])
        {
            if (SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(id) is { Function: (int)Feature.MonsterSiege } npc)
            {
                CreateFlag(MiniMapNodeType.SiegeNpc, npc, Map.GetCellCenterClientWorldPosByCellPos(new Vector2Int(node.PointX, node.PointY)), unit: null, id: 0);
            }
        }
    }

    private void CreateUnitFlags(EUnitType kind, MiniMapNodeType type)
    {
        foreach (var unit in _layer.data.GetUnitDatas(kind))
        {
            CreateUnitFlag(type, unit);
        }
    }

    private void CreateUnitFlag(MiniMapNodeType type, UnitData unit)
    {
        if (FindNpc(unit) is { } npc)
        {
            CreateFlag(type, npc, unit.worldPos, unit, id: 0);
        }
    }

    private void CreateLordMonsterFlags()
    {
        if (MainMapSys.GetInstance().siegeState == SiegeState.Opened)
        {
            foreach (var lord in MainMapSys.GetInstance().siegeLordDic.Values)
            {
                CreateLordMonsterFlag(lord);
            }
        }
    }

    private void CreateLordMonsterFlag(MainMapSys.SimpleMonsterData lord)
    {
        if (SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(lord.npcId) is { } npc)
        {
            CreateFlag(MiniMapNodeType.LordMonster, npc, Map.GetCellCenterClientWorldPosByCellPos(new Vector2Int(lord.posX, lord.posY)), unit: null, lord.unitId);
        }
    }

    /// <summary>Creates the flag of a unit.</summary>
    /// <param name="unit">The unit; null if it isn't loaded.</param>
    /// <param name="id">Id of a unit that isn't loaded; 0 if unknown. The id of a loaded unit is taken from <paramref name="unit"/>.</param>
    private void CreateFlag(MiniMapNodeType type, NPCInfo npc, Vector3 point, UnitData? unit, ulong id)
    {
        var skins = ABResourcesFolder.GetInstance().UI.WorldMap.Prefab;
        var skin = type switch
        {
            MiniMapNodeType.PrivateMonster or MiniMapNodeType.LordMonster => skins.LordMonsterNode_prefab,
            MiniMapNodeType.TreasureNpc => skins.TreasureNPCNode_prefab,
            MiniMapNodeType.Treasure => skins.TreasureNode_prefab,
            MiniMapNodeType.TreasureMonster => skins.TreasureMonsterNode_prefab,
            _ => skins.MiniMapNode_prefab,
        };
        var flag = ResourcesManager.Instance.Instantiate(skin, Chart)!;
        if (type == MiniMapNodeType.PrivateMonster)
        {
            flag.Name = "PrivateMonsterNode"; // otherwise the flag would be named after its skin, LordMonsterNode
        }
        AddNode(flag, type, npc, point, unit, id);
    }

    /// <summary>Shows a flag, which the code also calls a node.</summary>
    private void AddNode(SceneObject flag, MiniMapNodeType type, NPCInfo npc, Vector3 point, UnitData? unit, ulong id)
    {
        var node = flag.GetOrAddComponent<MiniMapNode_NPC>();
        node.Init(_allNpcNode.Count, point, npc, ShowTip, type, unit, id);
        _allNpcNode.Add(node);
        RequestFlagPlacement();
    }

    private void ShowTip(MiniMapNode_NPC node)
    {
        _servers.CloseList(); // the tip would cover the list
        OnNodeClick(node);
    }

    /// <param name="id">Id of the unit; 0 for all flags of the type.</param>
    private void DestroyFlag(MiniMapNodeType type, ulong id)
    {
        foreach (var node in _allNpcNode.Where(node => node.type == type && (id == 0 || node.unitId == id)).ToArray())
        {
            if (curSelectNpcNode == node)
            {
                curSelectNpcNode = null;
                ClosedTipPause = ClickPause.Begin();
            }
            _allNpcNode.Remove(node);
            RequestFlagPlacement();
            ResourcesManager.Instance.Destroy(node.Owner);
        }
    }

    /// <summary>Creates the flag of a new treasure or its guard.</summary>
    private void OnUnitAdded(EUnitType kind, ulong id)
    {
        if (kind is EUnitType.TreasureNpc or EUnitType.TreasureMonster && _layer.data.GetUnitData(kind, id) is { } unit)
        {
            var type = kind == EUnitType.TreasureNpc ? MiniMapNodeType.Treasure : MiniMapNodeType.TreasureMonster;
            DestroyFlag(type, id); // the event is also raised when a unit changes
            CreateUnitFlag(type, unit);
        }
    }

    private void OnUnitRemoved(EUnitType kind, ulong id)
    {
        switch (kind)
        {
            case EUnitType.PrivateMonster:
                DestroyFlag(MiniMapNodeType.PrivateMonster, id);
                break;
            case EUnitType.TreasureMonster:
                DestroyFlag(MiniMapNodeType.TreasureMonster, id);
                break;
            case EUnitType.TreasureNpc:
                DestroyFlag(MiniMapNodeType.Treasure, id);
                break;
        }
    }

    /// <summary>Updates the tip, which shows today's progress, once the systems have loaded the data of a new day.</summary>
    /// <param name="result">The message's result: <see cref="SysMgr.NewDayBegins"/> or <see cref="SysMgr.NewDayIsLoaded"/>.</param>
    private void OnNewDay(int result)
    {
        if (result != SysMgr.NewDayBegins)
        {
            RefreshTip();
        }
    }

    private static NPCInfo? FindNpc(UnitData unit) => SchemeMgr.singleton.GetNpcInfoMgr().GetNPCInfo(UnitLayoutInfo.GetNpcId(unit));
}
