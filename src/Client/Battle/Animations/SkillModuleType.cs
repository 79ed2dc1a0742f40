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
