namespace Vantor.Battle.Animations;

/// <summary>How an entity is hit. The values are those of the animation table.</summary>
public enum HitModuleType
{
    Base,
    BuildingBase,
    OwnerCoreBuilding,
    HitEftBase,
}
