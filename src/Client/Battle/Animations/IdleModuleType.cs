namespace Vantor.Battle.Animations;

/// <summary>How an idle entity is shown. The values are those of the animation table.</summary>
public enum IdleModuleType
{
    /// <summary>An entity that only plays its idle animation.</summary>
    Base,
    /// <summary>A tower that looks around between its attacks.</summary>
    AntiAirTower,
    /// <summary>A hero who drops onto the field at first.</summary>
    HeroBase,
    /// <summary>A building, which doesn't move.</summary>
    BuildingBase,
    /// <summary>A hero with an entrance animation of its own.</summary>
    HeroWithBorn,
}
