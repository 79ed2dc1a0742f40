namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the events on maps, with their triggers and the actions that follow.</summary>
[Table("EventList.txt")]
public sealed class MapEventInfoList
{
    public Dictionary<int, MapEventInfo> _List;
}

public sealed class MapEventInfo
{
    [RowId] public int Id;
    public int trigger;
    public int Value1;
    public int Value2;
    public int Value3;
    public int Value4;
    public int Value5;
    public List<MapEventBaseInfo> actions = [];
}

public sealed class MapEventBaseInfo
{
    public int ActionId;
    public int ActionType;
    public int Action1;
    public int Action2;
    public int Action3;
    public int Action4;
    public int Action5;
}
