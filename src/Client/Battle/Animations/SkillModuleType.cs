namespace Vantor.Battle.Animations;

/// <summary>How an entity attacks. The values are those of the animation table.</summary>
public enum SkillModuleType
{
    Base,
    MortarTower,
    ThreeStage,
    SpecialInThird,
    Laser,
}
