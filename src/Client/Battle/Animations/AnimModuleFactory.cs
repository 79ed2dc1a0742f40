using Vantor.Battle.Components;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Makes an actor's modules, of the kinds that his table says.</summary>
public static class AnimModuleFactory
{
    private static readonly AnimConfig _plain = new();

    public static void AddModules(int markId, Comp_Animation actor)
    {
        var config = SchemeMgr.singleton.GetAnimModuleResMgr().GetAnimConfigInfo(actor.animTblId.ToString(), actor.skinId) ?? _plain;
        var animator = actor.m_Animator;
        var effects = config.effectConfigs;
        Add(config.idleType switch
        {
            1 => new IdleModule_AntiAirTower(markId, animator, effects),
            2 => new IdleModule_HeroBase(markId, animator, effects),
            4 => new IdleModule_HeroWithBorn(markId, animator, effects),
            _ => new BaseIdleModule(markId, animator, effects),
        });
        Add(new BaseSkillModule(markId, animator, effects));
        Add(new BaseMoveModule(markId, animator, effects));
        Add(new BaseDebuffModule(markId, animator, effects));
        Add(config.dieType switch
        {
            1 => new DieModule_BuildingBase(markId, animator, effects),
            2 => new DieModule_CoreBoss(markId, animator, effects),
            3 => new DieModule_CoreBuilding(markId, animator, effects),
            4 => new DieModule_HeroBase(markId, animator, effects),
            _ => new BaseDieModule(markId, animator, effects),
        });
        Add(config.hitType switch
        {
            1 => new HitModule_BuildingBase(markId, animator, effects),
            2 => new HitModule_OwnerCoreBuilding(markId, animator, effects),
            3 => new HitModule_HitEftBase(markId, animator, effects),
            _ => new BaseHitModule(markId, animator, effects),
        });

        void Add(BaseAnimModule module) => actor.animModules[(short)module.state] = module;
    }
}
