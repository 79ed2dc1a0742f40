namespace Vantor.Battle.Animations;

/// <summary>How an actor is hit. The numbers are those of the animation table.</summary>
public enum HitModuleType
{
    Base,
    BuildingBase,
    OwnerCoreBuilding,
    HitEftBase,
}

public static class HitModuleTypeExtension
{
    /// <summary>For developers.</summary>
    public static string GetDescribe(this HitModuleType type) => type switch
    {
        HitModuleType.BuildingBase => "建筑基础Hit类型",
        HitModuleType.OwnerCoreBuilding => "核心建筑Hit类型",
        HitModuleType.HitEftBase => "受击效果基础类型",
        _ => "基础Hit类型",
    };
}
