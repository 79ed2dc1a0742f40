namespace Vantor.UI.Build;

/// <summary>The criteria by which a list of buildings can be sorted.</summary>
public enum SortBuildingType_Enum
{
    /// <summary>The arena tier that unlocks the building.</summary>
    SortArenaLv = 0,

    SortLevel = 1,
    SortRace = 2,
}
