namespace Vantor.UI.Build;

/// <summary>The values by which a list of buildings can be sorted.</summary>
public enum SortBuildingType_Enum
{
    /// <summary>The class of the raid arena in which players can first get the building's cards.</summary>
    SortArenaLv = 0,

    SortLevel = 1,
    SortRace = 2,
}
