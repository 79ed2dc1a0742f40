namespace Vantor.Battle.Animations;

/// <summary>How an idle entity is shown. The values are those of the animation table.</summary>
public enum IdleModuleType
{
    Base,
    AntiAirTower,
    HeroBase,
    BuildingBase,
    HeroWithBorn,
}
