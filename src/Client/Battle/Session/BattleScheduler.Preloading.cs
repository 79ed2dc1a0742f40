using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle;

/// <content>The part that creates models in advance, so that the game doesn't stall when a hero lands or attacks for the first time.</content>
public sealed partial class BattleScheduler
{
    private const int _modelsPerUnit = 3;
    private const int _modelsPerEffect = 4;

    /// <summary>Models for the numbers that rise from a unit when it is hit or healed.</summary>
    private const int _modelsForNumbers = 10;

    /// <summary>Table ids of the health bars, rings and effects on units and on heroes' cards.</summary>
    private static readonly int[] _ornaments =
    [
        BevID.HpBar_Hero_Owner, BevID.HpBar_Hero_Enemy, BevID.HpBar_Soldier_Owner, BevID.HpBar_Soldier_Enemy, BevID.Player_Camp_Ring, BevID.Enemy_Camp_Ring,
        BevID.Hero_Drag_Eft, BevID.Full_Energy_Eft, BevID.Card_Resurrection_Eft, BevID.Card_SkillBurst_Eft,
    ];

    /// <summary>Creates the models for these players in advance. Errors are only logged.</summary>
    /// <param name="includesCommonModels">Whether to include what can appear in every battle.</param>
    /// <param name="isAsync">Whether to create only one model of each kind per frame.</param>
    private static void Preload(Comp_DataMgr data, IEnumerable<RoleData> roles, bool includesCommonModels, bool isAsync = false)
    {
        var plan = new Dictionary<int, PreloadItem>(); // the models to create, by table id; the methods below only add to it
        foreach (var role in roles)
        {
            PreloadPlayerRes(role, data.LookOf(role), plan);
        }
        if (includesCommonModels)
        {
            ForeachPreloadBevFile(BevID.COMMON, plan);
            ForeachPreloadBevFile(BevID.RUNE, plan); // despite the name, these are the behaviours of players' spells
            foreach (var ornament in _ornaments)
            {
                plan[ornament] = new(E_Entity.Actor, level: 0, skinID: 0, _modelsPerEffect);
            }
            plan[BevID.Universal_Num] = new(E_Entity.Actor, level: 0, skinID: 0, _modelsForNumbers);
        }
        Sys_ActorPoolMgr.PreLoad(plan, isAsync).ForEach(static load => load.Forget());
    }

    /// <summary>Adds the player's units, and the effects of everything that they can do.</summary>
    private static void PreloadPlayerRes(RoleData role, int skin, Dictionary<int, PreloadItem> plan)
    {
        foreach (var army in role.Armies.Values)
        {
            foreach (var unit in army.UnitDatas)
            {
                if (plan.TryAdd(unit.tableId, new(army.eEntity, unit.level, skin, _modelsPerUnit)))
                {
                    ForeachPreloadItem(unit.tableId, plan);
                }
            }
        }
    }

    /// <summary>Adds the effects of everything that a kind of unit can do.</summary>
    private static void ForeachPreloadItem(int tableId, Dictionary<int, PreloadItem> plan)
    {
        const int usualLook = 0; // the table has no other looks yet
        var effects = SchemeMgr.singleton.GetAnimModuleResMgr().GetAnimConfigInfo($"{tableId}", sort: usualLook)?.effectConfigs.Values
            .DistinctBy(static effect => (effect.Catagory, effect.SkillBevID));
        foreach (var effect in effects ?? [])
        {
            PreloadBevChain(SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(effect.Catagory, effect.SkillBevID)?.nodes.Values, plan);
        }
    }

    /// <summary>Adds the effects of a category of behaviours, such as those that all units have in common.</summary>
    private static void ForeachPreloadBevFile(string category, Dictionary<int, PreloadItem> plan) =>
        PreloadBevChain(SchemeMgr.singleton.GetBevListMgr().m_bevFiles.BevActions.GetValueOrDefault(category)?.NodeList.Values, plan);

    /// <summary>Adds the effects that these nodes of behaviours create.</summary>
    private static void PreloadBevChain(IEnumerable<ActionNode>? nodes, Dictionary<int, PreloadItem> plan)
    {
        foreach (var node in nodes ?? [])
        {
            if (node.Action == (int)E_NodeType.Create && node.RefList.Find(static parameter => parameter.Name == "tblID")?.Value.ToInt(0) is > 0 and var effect)
            {
                plan[effect] = plan.TryGetValue(effect, out var planned) ? planned with { preloadCnt = planned.preloadCnt + 1 } : new(E_Entity.Actor, level: 0, skinID: 0, _modelsPerEffect);
            }
        }
    }
}
