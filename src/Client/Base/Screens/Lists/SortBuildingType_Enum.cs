namespace Vantor.UI.Build;

/// <summary>The values by which a list of buildings can be sorted.</summary>
public enum SortBuildingType_Enum
{
    /// <summary>The class of raids in the Sky Arena from which on players can get the building's cards.</summary>
    SortArenaLv = 0,

    /// <summary>The level of the building's card.</summary>
    SortLevel = 1,
    SortRace = 2,
}
