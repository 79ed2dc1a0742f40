namespace Vantor.Battle.Animations;

/// <summary>How an actor dies. The numbers are those of the animation table.</summary>
public enum DieModuleType
{
    Base,
    BuildingBase,
    CoreBoss,
    CoreBuilding,
    HeroBase,
}

public static class DieModuleTypeExtension
{
    /// <summary>For developers.</summary>
    public static string GetDescribe(this DieModuleType type) => type switch
    {
        DieModuleType.BuildingBase => "建筑基础Die类型",
        DieModuleType.CoreBoss => "核心BOSS Die类型",
        DieModuleType.CoreBuilding => "核心建筑 Die类型",
        DieModuleType.HeroBase => "角色基础Die类型",
        _ => "基础Die类型",
    };
}
