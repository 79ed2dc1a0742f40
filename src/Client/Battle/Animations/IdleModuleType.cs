namespace Vantor.Battle.Animations;

/// <summary>How an actor stands. The numbers are those of the animation table.</summary>
public enum IdleModuleType
{
    Base,
    AntiAirTower,
    HeroBase,
    BuildingBase,
    HeroWithBorn,
}

public static class IdleModuleTypeExtension
{
    /// <summary>For developers.</summary>
    public static string GetDescribe(this IdleModuleType type) => type switch
    {
        IdleModuleType.AntiAirTower => "对空塔Idle类型",
        IdleModuleType.HeroBase => "英雄基础类型",
        IdleModuleType.BuildingBase => "建筑基础类型",
        IdleModuleType.HeroWithBorn => "英雄带出生动作类型",
        _ => "基础Idle类型",
    };
}
