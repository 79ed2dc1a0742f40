namespace Vantor.Battle.Animations;

/// <summary>How an actor attacks. The numbers are those of the animation table.</summary>
public enum SkillModuleType
{
    Base,
    MortarTower,
    ThreeStage,
    SpecialInThird,
    Laser,
}

public static class SkillModuleTypeExtension
{
    /// <summary>For developers.</summary>
    public static string GetDescribe(this SkillModuleType type) => type switch
    {
        SkillModuleType.MortarTower => "MortarTower",
        SkillModuleType.ThreeStage => "ThreeStage",
        SkillModuleType.SpecialInThird => "SpecialInThird",
        SkillModuleType.Laser => "Laser",
        _ => "基础Skill类型",
    };
}
