namespace Vantor.UI.Build;

public enum SortBuildingType_Enum
{
    SortArenaLv = 0,
    SortLevel = 1,
    SortRace = 2,
}
