using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Creates an entity's animation modules, of the kinds set in the animation table.</summary>
public static class AnimModuleFactory
{
    /// <summary>Used for entities without a row in the animation table.</summary>
    private static readonly AnimConfig _defaultConfig = new();

    /// <summary>Creates an entity's module for one state.</summary>
    /// <param name="markId">The entity's id in the battle.</param>
    /// <param name="tableID">Id of the entity's row in the animation table.</param>
    /// <param name="skinID">Number of the entity's look; 0 for the usual one.</param>
    public static BaseAnimModule GetFsmModule(int markId, E_AnimState state, Animator? animator, int tableID, int skinID)
    {
        var config = SchemeMgr.singleton.GetAnimModuleResMgr().GetAnimConfigInfo(tableID.ToString(), skinID) ?? _defaultConfig;
        var effects = config.effectConfigs;
        return state switch
        {
            E_AnimState.Idle => GetIdleModule((IdleModuleType)config.idleType, markId, animator, effects),
            E_AnimState.Move => GetMoveModule(MoveModuleType.Base, markId, animator, effects),
            E_AnimState.Hit => GetHitModule((HitModuleType)config.hitType, markId, animator, effects),
            E_AnimState.Skill => GetSkillModule(SkillModuleType.Base, markId, animator, effects),
            E_AnimState.Die => GetDieModule((DieModuleType)config.dieType, markId, animator, effects),
            E_AnimState.Buff => GetDebuffModule(DebuffModuleType.Base, markId, animator, effects),
            _ => throw new ArgumentOutOfRangeException(nameof(state), state, "there is not property module can be found~"), // no animation module exists for this state
        };
    }

    public static BaseIdleModule GetIdleModule(IdleModuleType type, int markId, Animator? animator, Dictionary<string, EffectConfig> effects) => type switch
    {
        IdleModuleType.AntiAirTower => new IdleModule_AntiAirTower(markId, animator, effects),
        IdleModuleType.HeroBase => new IdleModule_HeroBase(markId, animator, effects),
        IdleModuleType.BuildingBase => new IdleModule_BuildingBase(markId, animator, effects),
        IdleModuleType.HeroWithBorn => new IdleModule_HeroWithBorn(markId, animator, effects),
        _ => new BaseIdleModule(markId, animator, effects),
    };

    public static BaseMoveModule GetMoveModule(MoveModuleType _, int markId, Animator? animator, Dictionary<string, EffectConfig> effects) => new(markId, animator, effects);

    public static BaseSkillModule GetSkillModule(SkillModuleType type, int markId, Animator? animator, Dictionary<string, EffectConfig> effects) => type switch
    {
        SkillModuleType.MortarTower => new MortarTowerSkillModule(markId, animator, effects),
        SkillModuleType.ThreeStage => new ThreeStageSkillModule(markId, animator, effects),
        SkillModuleType.SpecialInThird => new SpecialInThirdSkillModule(markId, animator, effects),
        SkillModuleType.Laser => new LaserAtkModule(markId, animator, effects),
        _ => new BaseSkillModule(markId, animator, effects),
    };

    public static BaseHitModule GetHitModule(HitModuleType type, int markId, Animator? animator, Dictionary<string, EffectConfig> effects) => type switch
    {
        HitModuleType.BuildingBase => new HitModule_BuildingBase(markId, animator, effects),
        HitModuleType.OwnerCoreBuilding => new HitModule_OwnerCoreBuilding(markId, animator, effects),
        HitModuleType.HitEftBase => new HitModule_HitEftBase(markId, animator, effects),
        _ => new BaseHitModule(markId, animator, effects),
    };

    public static BaseDieModule GetDieModule(DieModuleType type, int markId, Animator? animator, Dictionary<string, EffectConfig> effects) => type switch
    {
        DieModuleType.BuildingBase => new DieModule_BuildingBase(markId, animator, effects),
        DieModuleType.CoreBoss => new DieModule_CoreBoss(markId, animator, effects),
        DieModuleType.CoreBuilding => new DieModule_CoreBuilding(markId, animator, effects),
        DieModuleType.HeroBase => new DieModule_HeroBase(markId, animator, effects),
        _ => new BaseDieModule(markId, animator, effects),
    };

    public static BaseDebuffModule GetDebuffModule(DebuffModuleType _, int markId, Animator? animator, Dictionary<string, EffectConfig> effects) => new(markId, animator, effects);
}
