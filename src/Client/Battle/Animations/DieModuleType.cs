namespace Vantor.Battle.Animations;

/// <summary>How an entity dies. The values are those of the animation table.</summary>
public enum DieModuleType
{
    /// <summary>An entity that plays its own death behaviour or, without one, the common death behaviour.</summary>
    Base,
    /// <summary>A building, which leaves ruins.</summary>
    BuildingBase,
    /// <summary>A boss, whom the attacker has to defeat like a core. The camera moves to the boss.</summary>
    CoreBoss,
    /// <summary>A core. The camera moves to it.</summary>
    CoreBuilding,
    /// <summary>A hero whose death is shown only by a behaviour of its own. Without one, the hero's model stays.</summary>
    HeroBase,
}
