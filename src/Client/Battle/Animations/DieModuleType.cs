namespace Vantor.Battle.Animations;

/// <summary>How an entity dies. The values are those of the animation table.</summary>
public enum DieModuleType
{
    Base,
    BuildingBase,
    CoreBoss,
    CoreBuilding,
    HeroBase,
}
