namespace Vantor.Battle.Components;

/// <summary>Someone or something that fights.</summary>
public sealed class Comp_BattleUnit : IAutoReset
{
    public E_MarchingType marchingType = E_MarchingType.Ground;

    /// <summary>A hero's or a building's kind, by its table; -1 for none.</summary>
    public int eSubType;
    public int eRace;

    /// <summary>Where a building looks.</summary>
    public E_Direction curDir = E_Direction.Middle;
    public bool b_IsPlacable;

    /// <summary>In cells.</summary>
    public int size;

    /// <summary>The player's core: with it he falls.</summary>
    public bool core;

    public (int x, int y) gridPositon { get; set; }

    public E_CampSide eCampSide { get; set; }

    public void Reset()
    {
        marchingType = E_MarchingType.All;
        eSubType = -1;
        eRace = -1;
        curDir = E_Direction.None;
        b_IsPlacable = false;
        size = 0;
        gridPositon = default;
        eCampSide = E_CampSide.None;
    }
}
