namespace Vantor.UI.Build;

/// <summary>The values by which a list of buildings can be sorted.</summary>
public enum SortBuildingType_Enum
{
    SortArenaLv = 0,
    SortLevel = 1,
    SortRace = 2,
}
