namespace Vantor.Battle.Components;

/// <summary>The kind, the side and the position of a hero, a soldier, a building, the plot below a building, or an island.</summary>
public sealed class Comp_BattleUnit : IAutoReset
{
    /// <summary>Whether the unit walks or flies.</summary>
    public E_MarchingType marchingType = E_MarchingType.Ground;

    /// <summary>Sub type of the hero or building in its table; 0 for none.</summary>
    public int eSubType;

    /// <summary>Race of a hero; -1 for none.</summary>
    public int eRace;

    /// <summary>The side of the field on which the unit's island stands. Nothing reads it yet. Not updated when the island changes sides.</summary>
    public E_Direction curDir = E_Direction.Middle;

    /// <summary>For a building or its plot: whether the player can put heroes there.</summary>
    public bool b_IsPlacable;

    /// <summary>Width of a building or its plot in cells; 0 for heroes and soldiers.</summary>
    public int size;

    /// <summary>Whether the unit is a core, or a hero who must be defeated like a core.</summary>
    public bool core;

    /// <summary>The cell on the field where the unit has appeared. Nothing reads it yet.</summary>
    public (int x, int y) gridPositon { get; set; }

    /// <summary>Whether the unit belongs to the local player, an ally or an enemy.</summary>
    public E_CampSide eCampSide { get; set; }

    /// <summary>
    /// Clears the values, except for <see cref="core"/>, which each new unit sets. Also called for new components, so the initial values above
    /// have no effect in battles.
    /// </summary>
    public void Reset()
    {
        marchingType = E_MarchingType.All;
        eSubType = -1; // each new unit replaces this value
        eRace = -1;
        curDir = E_Direction.None;
        b_IsPlacable = false;
        size = 0;
        gridPositon = default;
        eCampSide = E_CampSide.None;
    }
}
