namespace Vantor.UI.Build;

/// <summary>By what a list of buildings is sorted.</summary>
public sealed class SortBuildingType
{
    /// <summary>0 leaves a key out, 1 sorts downwards by its value, anything else upwards.</summary>
    public int SortArenaLv = 1;
    public int SortLevel = 1;
    public int SortRace = 1;

    /// <summary>Below 1 for all races.</summary>
    public int Race = -1;

    public SortBuildingType()
    {
        AddFunc(SortBuildingType_Enum.SortArenaLv, DoSortArenaLv);
        AddFunc(SortBuildingType_Enum.SortLevel, DoSortLevel);
        AddFunc(SortBuildingType_Enum.SortRace, DoSortRace);
    }

    /// <summary>The keys, the most important first.</summary>
    public List<SortBuildingType_Enum> TypeList { get; } = [];

    /// <summary>What belongs to them.</summary>
    public List<Func<SortBuildingData, int>> FunctionList { get; } = [];

    public void AddFunc(SortBuildingType_Enum type, Func<SortBuildingData, int> function)
    {
        TypeList.Add(type);
        FunctionList.Add(function);
    }

    /// <summary>This key comes first, the others stay in order.</summary>
    public void ResetSort(SortBuildingType_Enum type)
    {
        var place = TypeList.IndexOf(type);
        var function = FunctionList[place];
        TypeList.RemoveAt(place);
        FunctionList.RemoveAt(place);
        TypeList.Insert(0, type);
        FunctionList.Insert(0, function);
    }

    private int DoSortArenaLv(SortBuildingData data) => Turn(1000 - data.aInfo.ArenaLv, SortArenaLv);

    private int DoSortLevel(SortBuildingData data) => Turn(data.CardLevel, SortLevel);

    private int DoSortRace(SortBuildingData data) => Turn(data.aInfo.Race, SortRace);

    private static int Turn(int value, int direction) => direction switch
    {
        0 => 0,
        1 => value,
        _ => -value,
    };
}
