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
