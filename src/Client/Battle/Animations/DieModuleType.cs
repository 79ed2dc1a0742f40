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
