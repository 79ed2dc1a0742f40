using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Battle;

/// <content>
/// What a battle is going to show is made while it loads, so that nothing holds up the game when a hero lands or strikes for the first
/// time.
/// </content>
public sealed partial class BattleScheduler
{
    private const int _ofEachEffect = 2;
    private const int _numbers = 10;

    /// <summary>What hangs on a hero, or on his card.</summary>
    private static readonly int[] _ornaments =
    [
        BevID.HpBar_Hero_Owner, BevID.HpBar_Hero_Enemy, BevID.HpBar_Soldier_Owner, BevID.HpBar_Soldier_Enemy, BevID.Player_Camp_Ring, BevID.Enemy_Camp_Ring,
        BevID.Hero_Drag_Eft, BevID.Full_Energy_Eft, BevID.Card_Resurrection_Eft, BevID.Card_SkillBurst_Eft,
    ];

    /// <returns>What can't be made is told, and holds up nobody.</returns>
    private static List<Task> Preload(Comp_DataMgr data, IEnumerable<RoleData> roles, Dictionary<PreloadItem, int> plan)
    {
        foreach (var role in roles)
        {
            PreloadPlayerRes(role, data.SkinOf(role), plan);
        }
        var loads = Sys_ActorPoolMgr.PreLoad(plan);
        loads.ForEach(static load => load.Forget());
        return loads;
    }

    /// <summary>What can be seen whoever fights.</summary>
    private static Dictionary<PreloadItem, int> PlanForAll()
    {
        var plan = _ornaments.ToDictionary(static ornament => new PreloadItem(E_Entity.Actor, ornament), static _ => _ofEachEffect);
        plan[new(E_Entity.Actor, BevID.Universal_Num)] = _numbers;
        ForeachPreloadBevFile(BevID.COMMON, plan);
        ForeachPreloadBevFile(BevID.RUNE, plan);
        return plan;
    }

    /// <summary>His heroes with those who fight beside them, and what all of them can do. His buildings are made at once.</summary>
    private static void PreloadPlayerRes(RoleData role, int skin, Dictionary<PreloadItem, int> plan)
    {
        foreach (var unit in role.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero).SelectMany(static army => army.UnitDatas))
        {
            var figure = new PreloadItem(E_Entity.Hero, unit.tableId, skin);
            plan[figure] = plan.GetValueOrDefault(figure) + 1;
            ForeachPreloadItem(unit.tableId, plan);
        }
    }

    private static void ForeachPreloadItem(int tableId, Dictionary<PreloadItem, int> plan)
    {
        foreach (var (_, effect) in SchemeMgr.singleton.GetAnimModuleResMgr().GetAnimConfigInfo($"{tableId}", 0)?.effectConfigs ?? [])
        {
            PreloadBevChain(SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(effect.Catagory, effect.SkillBevID)?.nodes.Values, plan);
        }
    }

    private static void ForeachPreloadBevFile(string category, Dictionary<PreloadItem, int> plan) =>
        PreloadBevChain(SchemeMgr.singleton.GetBevListMgr().m_bevFiles.BevActions.GetValueOrDefault(category)?.NodeList.Values, plan);

    /// <summary>The effects that these nodes bring onto the field.</summary>
    private static void PreloadBevChain(IEnumerable<ActionNode>? nodes, Dictionary<PreloadItem, int> plan)
    {
        foreach (var node in nodes ?? [])
        {
            if (node.Action == (int)E_NodeType.Create && node.RefList.Find(static said => said.Name == "tblID")?.Value.ToInt(0) is > 0 and var effect)
            {
                plan.TryAdd(new(E_Entity.Actor, effect), _ofEachEffect);
            }
        }
    }
}
