namespace Vantor.Battle.Animations;

/// <summary>How an entity shows that it was hit. The values are those of the animation table.</summary>
public enum HitModuleType
{
    /// <summary>The model flinches.</summary>
    Base,
    /// <summary>The building looks more damaged the less health it has.</summary>
    BuildingBase,
    /// <summary>Like <see cref="BuildingBase"/>, and warns the player if it is the player's own core.</summary>
    OwnerCoreBuilding,
    /// <summary>The entity plays an effect of its own.</summary>
    HitEftBase,
}
