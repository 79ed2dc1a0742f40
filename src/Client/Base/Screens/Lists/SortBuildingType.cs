namespace Vantor.UI.Build;

/// <summary>The criteria by which a list of buildings is sorted.</summary>
public sealed class SortBuildingType
{
    /// <summary>Order by the arena tier that unlocks the building: 1 for the lowest first, 0 to ignore the tier, otherwise the highest first.</summary>
    public int SortArenaLv = 1;

    /// <summary>Order by the level of the kind of building: 1 for the highest first, 0 to ignore the level, otherwise the lowest first.</summary>
    public int SortLevel = 1;

    /// <summary>Order by the id of the building's race: 1 for the highest first, 0 to ignore the race, otherwise the lowest first.</summary>
    public int SortRace = 1;

    /// <summary>The selected race, whose buildings come first; less than 1 if none is selected.</summary>
    public int Race = -1;

    public SortBuildingType()
    {
        AddFunc(SortBuildingType_Enum.SortArenaLv, DoSortArenaLv);
        AddFunc(SortBuildingType_Enum.SortLevel, DoSortLevel);
        AddFunc(SortBuildingType_Enum.SortRace, DoSortRace);
    }

    /// <summary>The criteria, the most important one first.</summary>
    public List<SortBuildingType_Enum> TypeList { get; } = [];

    /// <summary>For each criterion, the function that returns a building's value. They have the order of <see cref="TypeList"/>.</summary>
    public List<Func<SortBuildingData, int>> FunctionList { get; } = [];

    /// <summary>Adds a criterion, which is less important than those before it.</summary>
    public void AddFunc(SortBuildingType_Enum type, Func<SortBuildingData, int> function)
    {
        TypeList.Add(type);
        FunctionList.Add(function);
    }

    /// <summary>Makes a criterion the most important one. The others keep their order.</summary>
    public void ResetSort(SortBuildingType_Enum type)
    {
        var index = TypeList.IndexOf(type);
        var function = FunctionList[index];
        TypeList.RemoveAt(index);
        FunctionList.RemoveAt(index);
        TypeList.Insert(0, type);
        FunctionList.Insert(0, function);
    }

    private int DoSortArenaLv(SortBuildingData data) => ApplyDirection(1000 - data.aInfo.ArenaLv, SortArenaLv); // inverted, so that the lowest tier comes first

    private int DoSortLevel(SortBuildingData data) => ApplyDirection(data.CardLevel, SortLevel);

    private int DoSortRace(SortBuildingData data) => ApplyDirection(data.aInfo.Race, SortRace);

    private static int ApplyDirection(int value, int direction) => direction switch
    {
        0 => 0,
        1 => value,
        _ => -value,
    };
}
