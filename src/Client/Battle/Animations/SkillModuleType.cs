namespace Vantor.Battle.Animations;

/// <summary>How an entity attacks. At present, all entities in battles use <see cref="Base"/>.</summary>
public enum SkillModuleType
{
    Base,
    /// <summary>A tower that is ready to fire from the start.</summary>
    MortarTower,
    /// <summary>An entity whose attacks aren't shown. Despite the name, there are no stages.</summary>
    ThreeStage,
    /// <summary>An entity with a second kind of attack. Despite the name, there is no third.</summary>
    SpecialInThird,
    /// <summary>A tower whose beam disappears as soon as the attack ends.</summary>
    Laser,
}
