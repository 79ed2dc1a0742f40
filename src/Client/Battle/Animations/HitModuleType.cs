namespace Vantor.Battle.Animations;

/// <summary>How an actor is hit. The numbers are those of the animation table.</summary>
public enum HitModuleType
{
    Base,
    BuildingBase,
    OwnerCoreBuilding,
    HitEftBase,
}
