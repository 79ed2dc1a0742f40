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
        Add(GetSkillModule(0, markId, animator, effects)); // whatever his table says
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

    /// <param name="type">As in the table: 1 for mortars, 2 for skills of three stages, 4 for beams.</param>
    public static BaseSkillModule GetSkillModule(int type, int markId, Animator? animator, Dictionary<string, EffectConfig> effects) => type switch
    {
        1 => new MortarTowerSkillModule(markId, animator, effects),
        2 => new ThreeStageSkillModule(markId, animator, effects),
        4 => new LaserAtkModule(markId, animator, effects),
        _ => new BaseSkillModule(markId, animator, effects),
    };
}
