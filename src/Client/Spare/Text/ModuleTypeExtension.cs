namespace Vantor.Battle.Animations;

// These methods translate the names of enum values into Chinese. For a value without a translation, they return a text that means "basic type".

/// <summary>Describes each <see cref="DebuffModuleType"/> for developers.</summary>
public static class DebuffModuleTypeExtension
{
    public static string GetDescribe(this DebuffModuleType _) => "基础Buff类型";
}

/// <summary>Describes each <see cref="DieModuleType"/> for developers.</summary>
public static class DieModuleTypeExtension
{
    public static string GetDescribe(this DieModuleType type) => type switch
    {
        DieModuleType.BuildingBase => "建筑基础Die类型",
        DieModuleType.CoreBoss => "核心BOSS Die类型",
        DieModuleType.CoreBuilding => "核心建筑 Die类型",
        DieModuleType.HeroBase => "角色基础Die类型",
        _ => "基础Die类型",
    };
}

/// <summary>Describes each <see cref="HitModuleType"/> for developers.</summary>
public static class HitModuleTypeExtension
{
    public static string GetDescribe(this HitModuleType type) => type switch
    {
        HitModuleType.BuildingBase => "建筑基础Hit类型",
        HitModuleType.OwnerCoreBuilding => "核心建筑Hit类型",
        HitModuleType.HitEftBase => "受击效果基础类型",
        _ => "基础Hit类型",
    };
}

/// <summary>Describes each <see cref="IdleModuleType"/> for developers.</summary>
public static class IdleModuleTypeExtension
{
    public static string GetDescribe(this IdleModuleType type) => type switch
    {
        IdleModuleType.AntiAirTower => "对空塔Idle类型",
        IdleModuleType.HeroBase => "英雄基础类型",
        IdleModuleType.BuildingBase => "建筑基础类型",
        IdleModuleType.HeroWithBorn => "英雄带出生动作类型",
        _ => "基础Idle类型",
    };
}

/// <summary>Describes each <see cref="MoveModuleType"/> for developers.</summary>
public static class MoveModuleTypeExtension
{
    public static string GetDescribe(this MoveModuleType _) => "基础Move类型";
}

/// <summary>Describes each <see cref="SkillModuleType"/> for developers.</summary>
public static class SkillModuleTypeExtension
{
    public static string GetDescribe(this SkillModuleType type) => type switch
    {
        SkillModuleType.MortarTower => "MortarTower",
        SkillModuleType.ThreeStage => "ThreeStage",
        SkillModuleType.SpecialInThird => "SpecialInThird",
        SkillModuleType.Laser => "Laser",
        _ => "基础Skill类型",
    };
}
